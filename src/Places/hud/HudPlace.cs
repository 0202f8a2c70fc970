using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Core.Data.Records.BS_DATA.EGAME_ROOM_RULE1;
using static Felthaven.Game.Hud.Notices.NotifyDisplayUI;

namespace Felthaven.Game.Places.Hud;

/// <summary>The match's display in all its states, over a table without rules. The power bar can be pulled.</summary>
static class HudPlace
{
    const int NineRace = 4201;

    [Place("hud", "the display around a match, on the second player's last balls; the power bar can be pulled")]
    public static SceneObject Match() => Open();

    [Place("hud-pull", "... with the power bar pulled")]
    public static SceneObject Pull() => Open(then: static _ => CuePowerUI.Instant!.VideoReplayOffsetY(-130, 1));

    [Place("hud-notices", "... notices that wait for each other")]
    public static SceneObject Notices() => Open(then: static _ =>
    {
        PlayNotifyType[] types = [PlayNotifyType.CueBallPocket, PlayNotifyType.FreeBall, PlayNotifyType.Turn, PlayNotifyType.ShotOtherBall];
        foreach (PlayNotifyType type in types) NotifyDisplayUI.Instant!.PlayNotifyText(type);
    });

    [Place("hud-group", "... the player learns which balls are his")]
    public static SceneObject Group() => Open(then: static _ => NotifyDisplayUI.Instant!.DecideBallGroup(PlayBallType.StripeBall));

    [Place("hud-hint-cue", "... a hint at the start says where cues are chosen")]
    public static SceneObject HintAtCues() => Open(then: static _ => Hint(0));

    [Place("hud-hint-strength", "... the same with another picture")]
    public static SceneObject HintAtStrength() => Open(then: static _ => Hint(1));

    [Place("hud-hint-aim", "... where one aims more finely")]
    public static SceneObject HintAtAim() => Open(then: static _ => Hint(2));

    [Place("hud-hint-shots", "... where shots are saved")]
    public static SceneObject HintAtShots() => Open(then: static _ => Hint(3));

    [Place("hud-idle", "... after two turns without a shot")]
    public static SceneObject Idle() => Open(then: static _ => InGameUI.Instant!.Explain(Say.ThreeTurnsWithoutAShotLose, "ingame_ex_11"));

    [Place("hud-away", "... the opponent has lost the connection")]
    public static SceneObject Away() => Open(then: static match =>
    {
        match.GiveTurn(1, 12f);
        NotifyDisplayUI.Instant!.PlayNotifyTextDisconnect(25);
    });

    [Place("hud-warned", "... the player himself had lost it")]
    public static SceneObject Warned() => Open(then: static _ => NotifyDisplayUI.Instant!.PlayNotifyTextDisconnectWarning());

    [Place("hud-chat", "... both players say something")]
    public static SceneObject Chat() => Open(then: static _ =>
    {
        InGameUI.Instant!.GetPlayerUIComponent(0).ShowChatMsg(100002);
        InGameUI.Instant.GetPlayerUIComponent(1).ShowChatMsg(100011);
    });

    [Place("hud-club-chat", "... somebody from the player's club says something")]
    public static SceneObject ClubChat() => Open(then: static _ =>
    {
        NetData.Instant.AccountProfile.account.guildSerial = 1;
        ReferenceManager.ReceivedClubChatLine(new GuildChatMessageStruct(1, "", "Zola", 58, "Palm House is open, and everybody is there already. Who is in?", ServerTime.Clock()));
    });

    [Place("hud-say", "... the player chooses what to say")]
    public static SceneObject Speak() => Open(then: static _ =>
    {
        NetworkSession.Instant.NetworkEvent.Call_rs_message_pack_load(new rs_message_pack_load { packSerial = [1, 2], packIndex = [100000, 100010] });
        InGameUI.Instant!.Object.Named("InGameChatUI")!.Get<InGameChatUI>()!.Show();
    });

    [Place("hud-late", "... the shooter's time runs out, on his last ball")]
    public static SceneObject Late() => Open(then: static match =>
    {
        match.GetPlayer(0)!.HaveBalls.Clear();
        match.GiveTurn(0, 20f);
    });

    [Place("hud-bets", "... in a room where players bet")]
    public static SceneObject Bets() => Open(then: static match => match.Bet(1200), rule: _8BALL_BETTING);

    [Place("hud-money", "... and the shooter takes money from the other one")]
    public static SceneObject Money() => Open(then: static match =>
    {
        match.Bet(0);
        match.TellScore(match.GetPlayer(0)!.serialID);
        NotifyDisplayUI.Instant!.ShowCushion3TakeMoneyEffect2(match.GetPlayer(0)!.serialID, 12300, tableMoneyReset: false);
    }, rule: _8BALL_BETTING);

    [Place("hud-luck", "... and the shooter's characters help him")]
    public static SceneObject Luck() => Open(then: static match =>
    {
        NetData.Instant.MaxLuckyGauge = 100;
        NetData.Instant.MatchEntryFee = 1000;
        (match.GetPlayer(0)!.luckyGauge, match.GetPlayer(1)!.luckyGauge) = (100, 40);
        InGameUI.Instant!.ActiveSkill([3102, 0, 3105, 3202], [5, 1, 3, 4]);
        InGameUI.Instant.GetPlayerUIComponent(0).ActiveSkill();
    });

    [Place("hud-luck-away", "... or look away")]
    public static SceneObject LuckAway() => Open(then: static match =>
    {
        const int AuntOdile = 3105;
        NetData.Instant.MaxLuckyGauge = match.GetPlayer(0)!.luckyGauge = 100;
        NetworkEvent server = NetworkSession.Instant.NetworkEvent;
        server.Call_rs_char_load(new rs_char_load { charSerial = [AuntOdile], charIndex = [AuntOdile], charLevel = [5], pieceCount = [0] });
        server.Call_rs_equip_info(new rs_equip_info { charSerial = [AuntOdile, 0, 0] });
        InGameUI.Instant!.GetPlayerUIComponent(0).SetUserData();
        InGameUI.Instant.ActiveSkillFail();
    });

    [Place("hud-bonus", "... rewards wait at the pockets, and one has been won")]
    public static SceneObject Bonus() => Open(GameMode.Mode9Ball, static _ =>
    {
        HoleBonusUI.Instant!.CreateHoleBonusData([1, 2, 3, 4, 5, 6], [1, 2, 3, 4, 5, 6], delayTime: 0f);
        HoleBonusUI.Instant.CallLater(static () => HoleBonusUI.Instant!.CheckHoleInBonus(2), 1f);
    });

    [Place("hud-box", "... and a box opens that was one of them")]
    public static SceneObject Box() => Open(GameMode.Mode9Ball, static _ =>
    {
        HoleBonusUI.Instant!.CreateHoleBonusData([2], [6], delayTime: 0f);
        HoleBonusUI.Instant.CheckHoleInBonus(1);
    });

    [Place("hud-comment", "... and a word about a ball that has dropped")]
    public static SceneObject Comment() => Open(then: static _ =>
    {
        CommentaryBubble.Instant!.Show(PoolCommentary.NarrationType.PowerBallPocket, 5);
        NotifyDisplayUI.Instant!.ShowComboUI(4);
    });

    [Place("hud-comment-carom", "... about a carom ball that has just missed")]
    public static SceneObject CommentCarom() => Open(GameMode.Mode3Cushion, static _ =>
        CommentaryBubble.Instant!.Show(CommentaryFace.Sorry, $"{Texts.Get(Say.NotFarOff)}{Texts.Get(Say.But)}\n{Say.ThatLeavesSomebodyAHardShot("ChocolateHedgehog")}"));

    [Place("hud-legend", "... whose rare cue earns a point more")]
    public static SceneObject Legend() => Open(GameMode.Mode3Cushion, static _ =>
    {
        CueModel.MyCue.ThisCueData = new CueData { Index = 1406, Grade = 4, CurrLvl = 36 };
        NotifyDisplayUI.Instant!.ShowLegendCueAddScoreEffect();
    });

    [Place("hud-extra", "... which is level and goes on, after a fine shot")]
    public static SceneObject Extra() => Open(GameMode.Mode3Cushion, static _ =>
    {
        NotifyDisplayUI.Instant!.ShowExtraTimeNotify(NotifyDisplayUI.ExtraTimeType.WinFirst, 30f);
        NotifyDisplayUI.Instant.ShowEmojiNotify(NotifyDisplayUI.ShotEmoType.Brilliant);
    });

    [Place("hud-intro", "... before the first shot of 3-cushion")]
    public static SceneObject Intro() => Open(GameMode.Mode3Cushion, static _ => InGameUI.Instant!.ShowGameIntroUI(0f));

    [Place("hud-cards", "... in a room where cards say what is to be potted")]
    public static SceneObject Cards() => Open(then: static _ => NetworkSession.Instant.NetworkEvent.Call_rs_pvp_card_list(new rs_pvp_card_list
    {
        myRemainCard = [18, 3, 50, 26],
        myDropedCardIndex = [5, 14, 38],
        otherRemainCard = [7, 20, 33, 46, 13],
        otherDropedCardIndex = [1, 25],
    }), rule: _8BALL_CARD);

    [Place("hud-9ball", "... of 9-ball")]
    public static SceneObject NineBall() => Open(GameMode.Mode9Ball);

    [Place("hud-carom", "... of 3-cushion")]
    public static SceneObject Carom() => Open(GameMode.Mode3Cushion);

    [Place("hud-points", "... and a shot that made two points at once")]
    public static SceneObject Points() => Open(GameMode.Mode3Cushion, static match => match.GetPlayer(0)!.AddCushionScore(2));

    [Place("hud-tries", "... that allows so many tries, and gives hints")]
    public static SceneObject Tries() => Open(GameMode.Mode3Cushion, static _ =>
    {
        InGameWinPrize.Instant!.On = false;
        ScoreRuleUI.Instant!.On = true;
        ScoreRuleUI.Instant.SetRemainTryCount(7);
    });

    [Place("hud-pause", "... with the match's menu")]
    public static SceneObject Pause() => Open(then: static _ =>
    {
        // Without a cue the menu's button for changing it would be locked.
        NetworkSession.Instant.NetworkEvent.Call_rs_cue_create(new rs_cue_create { cueSerial = 1, cueIndex = 1101, grade = 1, level = 1 });
        PauseUI.Instant!.Show();
    });

    [Place("hud-charge", "... with a cue that has to be charged")]
    public static SceneObject Charge() => Open(then: static _ =>
    {
        InGameChargeMsgUI message = new();
        InGameUI.Instant!.Children = [message];
        message.Show();
    });

    [Place("hud-options", "... with the options")]
    public static SceneObject Options() => Open(then: static _ => Ui.Navigation.ReferenceManager.ShowOptionMenu());

    [Place("hud-quit", "... and the question whether to leave")]
    public static SceneObject Quit() => Open(then: static _ => PauseUI.Instant!.OnClickQuit());

    [Place("hud-won", "... after a match that was won")]
    public static SceneObject Won() => Open(then: static _ => InGameUI.Instant!.ShowGameNormalResult(true, 1));

    [Place("hud-lost", "... and one that was lost, for a reason")]
    public static SceneObject Lost() => Open(then: static _ => InGameUI.Instant!.ShowGameNormalResult(false, 3));

    [Place("hud-race", "... of a race; the last one but one makes a point after a second")]
    public static SceneObject Race() => Open(GameMode.Mode9Ball, static match =>
    {
        match.Race(left: 150f);
        InGameRaceUI.Instant!.CallLater(() => match.SetScore(4, 4), 1f);
        InGameRaceUI.Instant.ShowChatMsg(3, 100002);
    }, type: MatchType.Race);

    [Place("hud-race-late", "... in its last seconds, after a foul")]
    public static SceneObject LateRace() => Open(GameMode.Mode9Ball, static match =>
    {
        match.Race(left: 24f);
        CuePowerUI.Instant!.TurnOff();
        NotifyDisplayUI.Instant!.ShowPanaltyNotify(7.26f);
    }, type: MatchType.Race);

    [Place("hud-race-winner", "... somebody has won it")]
    public static SceneObject RaceWinner() => Open(GameMode.Mode9Ball, static match =>
    {
        match.Race(left: 60f);
        InGameRaceUI.Instant!.ShowWinner(3);
    }, type: MatchType.Race);

    [Place("hud-race-result", "... and its result")]
    public static SceneObject RaceResult() => Open(GameMode.Mode9Ball, static match =>
    {
        match.Race(left: 0f);
        match.FinishRace(2, 1);
        InGameUI.Instant!.ShowRaceResult(match.RacePlayers);
    }, type: MatchType.Race);

    [Place("hud-race-result-two", "... where only two have raced")]
    public static SceneObject ShortRaceResult() => Open(GameMode.Mode9Ball, static match =>
    {
        match.Race(left: 0f);
        match.FinishRace(2, 1);
        InGameUI.Instant!.ShowRaceResult(match.RacePlayers.FindAll(static racer => racer.arrayIndex < 2));
    }, type: MatchType.Race);

    static void Hint(int kind) => InGameUI.Instant!.Object.Below<HintDisplayUI>()!.Show(kind);

    static SceneObject Open(
        GameMode mode = GameMode.Mode8Ball, Action<ShownMatch>? then = null, EGAME_ROOM_RULE1? rule = null, MatchType type = MatchType.OneVSOne)
    {
        SceneObject scene = MatchScene.Build(mode, type);
        if (mode == GameMode.Mode3Cushion) rule = _3CUSHION_STANDARD;
        GlobalGameData.Instant.CurrentRoomIndex = TableUtil.All<BS_GAMETABLE>().FirstOrDefault(room => room.game_RoomRule1 == rule)?.index ?? 0;
        if (type == MatchType.Race) GlobalGameData.Instant.CurrentRoomIndex = NineRace;
        NetData.Instant.MatchPrizeMoney = "2000";
        NetData.Instant.AccountProfile.account.grade = 103;
        scene.Children = [new ShownMatch.Driver { Name = "Shown match", Then = then }];
        return scene;
    }
}
