/*
 * Offers ready-made states of the match display, each as a place that can be opened by its name. A
 * place is little more than a call of `Open`, which builds the table's scene, fills in the room
 * and account data, and adds a `ShownMatch.Driver`. The driver deals the match and, 0.1 s after
 * its start, runs the callback `then`. The callbacks can therefore count on seated players, dealt
 * balls and a running turn, and change only what their state needs. Room, fee, prize and account
 * live in shared singletons, which `Open` writes anew for each place, apart from the fee, which it
 * sets only for races.
 */
using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Core.Data.Records.BS_DATA.EGAME_ROOM_RULE1;
using static Felthaven.Game.Hud.Notices.NotifyDisplayUI;

namespace Felthaven.Game.Places.Hud;

/// <summary>The match's display in all its states, over a table without rules. The power bar can be pulled.</summary>
static class HudPlace
{
    /// <summary>
    /// Index of the room for races. `Open` puts it in place of the room that it looks up by rule.
    /// </summary>
    const int NineRace = 4201;

    /// <summary>
    /// Without a callback the match stays as the driver leaves it: the first player's turn, with 8
    /// of 30 seconds used and 22 left.
    /// </summary>
    [Place("hud", "the display around the table in a match of 8-ball; the power bar can be pulled")]
    public static SceneObject Match() => Open();

    [Place("hud-pull", "a match with the power bar pulled")]
    public static SceneObject Pull() => Open(then: static _ => CuePowerUI.Instant!.VideoReplayOffsetY(-130, 1));

    [Place("hud-notices", "a match with several notices, shown one after the other")]
    public static SceneObject Notices() => Open(then: static _ =>
    {
        // The notices are requested in this order and without a pause between them, so the waiting
        // is left to `NotifyDisplayUI`.
        PlayNotifyType[] types = [PlayNotifyType.CueBallPocket, PlayNotifyType.FreeBall, PlayNotifyType.Turn, PlayNotifyType.ShotOtherBall];
        foreach (PlayNotifyType type in types) NotifyDisplayUI.Instant!.PlayNotifyText(type);
    });

    [Place("hud-group", "a match in which the player learns which balls to pot")]
    public static SceneObject Group() => Open(then: static _ => NotifyDisplayUI.Instant!.DecideBallGroup(PlayBallType.StripeBall));

    [Place("hud-hint-cue", "a match with a hint that the cue can be changed")]
    public static SceneObject HintAtCues() => Open(then: static _ => Hint(0));

    [Place("hud-hint-strength", "a match with the same hint as hud-hint-cue and another picture")]
    public static SceneObject HintAtStrength() => Open(then: static _ => Hint(1));

    [Place("hud-hint-aim", "a match with a hint about fine aiming")]
    public static SceneObject HintAtAim() => Open(then: static _ => Hint(2));

    [Place("hud-hint-shots", "a match with a hint that shots can be saved")]
    public static SceneObject HintAtShots() => Open(then: static _ => Hint(3));

    /// <summary>
    /// No turns are counted here: the warning's text is handed straight to the display.
    /// </summary>
    [Place("hud-idle", "a match with a warning after two turns without a shot")]
    public static SceneObject Idle() => Open(then: static _ => InGameUI.Instant!.Explain(Say.ThreeTurnsWithoutAShotLose, "ingame_ex_11"));

    [Place("hud-away", "a match whose opponent has lost the connection")]
    public static SceneObject Away() => Open(then: static match =>
    {
        // The turn goes to the opponent, in seat 1, before the notice appears. With 12 of 30
        // seconds used, 18 are left.
        match.GiveTurn(1, 12f);
        NotifyDisplayUI.Instant!.PlayNotifyTextDisconnect(25);
    });

    [Place("hud-warned", "a match with a warning to the player, who had lost the connection")]
    public static SceneObject Warned() => Open(then: static _ => NotifyDisplayUI.Instant!.PlayNotifyTextDisconnectWarning());

    [Place("hud-chat", "a match in which both players say something")]
    public static SceneObject Chat() => Open(then: static _ =>
    {
        // The display's components are numbered like the seats: 0 is the player and 1 the
        // opponent.
        InGameUI.Instant!.GetPlayerUIComponent(0).ShowChatMsg(100002);
        InGameUI.Instant.GetPlayerUIComponent(1).ShowChatMsg(100011);
    });

    [Place("hud-club-chat", "a match during which a member of the player's club writes")]
    public static SceneObject ClubChat() => Open(then: static _ =>
    {
        // The account gets a guild number before the line arrives, because the place shows a
        // player who belongs to a club.
        NetData.Instant.AccountProfile.account.guildSerial = 1;
        ReferenceManager.ReceivedClubChatLine(new GuildChatMessageStruct(
            1, "", "Zola", 58, "Palm House is open, and everybody is there already. Who is in?", ServerTime.Clock()));
    });

    [Place("hud-say", "a match in which the player chooses a message")]
    public static SceneObject Speak() => Open(then: static _ =>
    {
        // The message packs arrive as a server's answer, before the chat window opens and needs
        // them. The two lists run in parallel: pack 1 has index 100000, and pack 2 has index
        // 100010.
        NetworkSession.Instant.NetworkEvent.Call_rs_message_pack_load(
            new rs_message_pack_load { packSerial = [1, 2], packIndex = [100000, 100010] });
        InGameUI.Instant!.Object.Find("InGameChatUI")!.Get<InGameChatUI>()!.Show();
    });

    [Place("hud-late", "a match in which the shooter's time runs out")]
    public static SceneObject Late() => Open(then: static match =>
    {
        // Takes away the five balls that `Deal` gave to the first player.
        match.GetPlayer(0)!.HaveBalls.Clear();
        // With 20 of 30 seconds used, the place opens with 10 seconds left.
        match.GiveTurn(0, 20f);
    });

    /// <summary>
    /// The rule makes `Open` look up a betting room, and `Bet` then fills in the coins and a pot of
    /// 1200.
    /// </summary>
    [Place("hud-bets", "a match in a room where players bet")]
    public static SceneObject Bets() => Open(then: static match => match.Bet(1200), rule: _8BALL_BETTING);

    [Place("hud-money", "a match in which the shooter wins money from the opponent")]
    public static SceneObject Money() => Open(then: static match =>
    {
        // Gives both players their coins while the pot is empty, so that the display has amounts
        // before the win is shown.
        match.Bet(0);
        // Score and money go to a serial ID, not to a seat; for seat 0 it is 1.
        match.AnnounceScore(match.GetPlayer(0)!.serialID);
        NotifyDisplayUI.Instant!.ShowCushion3TakeMoneyEffect2(match.GetPlayer(0)!.serialID, 12300, tableMoneyReset: false);
    }, rule: _8BALL_BETTING);

    [Place("hud-luck", "a match in which the player's characters use their skills")]
    public static SceneObject Luck() => Open(then: static match =>
    {
        // The maximum comes before the gauges that are measured against it: 100 is a full gauge,
        // and 40 is two fifths.
        NetData.Instant.MaxLuckyGauge = 100;
        NetData.Instant.MatchEntryFee = 1000;
        (match.GetPlayer(0)!.luckyGauge, match.GetPlayer(1)!.luckyGauge) = (100, 40);
        InGameUI.Instant!.ActiveSkill([3102, 0, 3105, 3202], [5, 1, 3, 4]);
        InGameUI.Instant.GetPlayerUIComponent(0).ActiveSkill();
    });

    [Place("hud-luck-away", "a match in which a character's skill fails")]
    public static SceneObject LuckAway() => Open(then: static match =>
    {
        // One number serves as both serial and index, so the equipment below, which names a
        // character by its serial, refers to the one just loaded.
        const int AuntOdile = 3105;
        // Sets the maximum and the player's gauge to the same 100, so the gauge is full.
        NetData.Instant.MaxLuckyGauge = match.GetPlayer(0)!.luckyGauge = 100;
        NetworkEvent server = NetworkSession.Instant.NetworkEvent;
        // The order matters: first the character is loaded, then it is equipped, then the player's
        // panel takes over the data, and only then does the skill fail.
        server.Call_rs_char_load(new rs_char_load { charSerial = [AuntOdile], charIndex = [AuntOdile], charLevel = [5], pieceCount = [0] });
        server.Call_rs_equip_info(new rs_equip_info { charSerial = [AuntOdile, 0, 0] });
        InGameUI.Instant!.GetPlayerUIComponent(0).SetUserData();
        InGameUI.Instant.ActiveSkillFail();
    });

    [Place("hud-bonus", "a match with rewards at the pockets, one of them just won")]
    public static SceneObject Bonus() => Open(GameMode.Mode9Ball, static _ =>
    {
        HoleBonusUI.Instant!.CreateHoleBonusData([1, 2, 3, 4, 5, 6], [1, 2, 3, 4, 5, 6], delayTime: 0f);
        // Waits a second, so that the rewards can be seen at the pockets before one of them is
        // won. `Box` does without the wait.
        HoleBonusUI.Instant.CallLater(static () => HoleBonusUI.Instant!.CheckHoleInBonus(2), 1f);
    });

    [Place("hud-box", "a match in which a reward at a pocket was a box, which opens")]
    public static SceneObject Box() => Open(GameMode.Mode9Ball, static _ =>
    {
        HoleBonusUI.Instant!.CreateHoleBonusData([2], [6], delayTime: 0f);
        HoleBonusUI.Instant.CheckHoleInBonus(1);
    });

    [Place("hud-comment", "a match with a comment on a potted ball")]
    public static SceneObject Comment() => Open(then: static _ =>
    {
        CommentaryBubble.Instant!.Show(PoolCommentary.NarrationType.PowerBallPocket, 5);
        NotifyDisplayUI.Instant!.ShowComboUI(4);
    });

    /// <summary>
    /// The text is put together here from three phrases, whereas `Comment` leaves the choice of
    /// words to a narration type.
    /// </summary>
    [Place("hud-comment-carom", "a match with a comment on a narrow miss at 3-cushion")]
    public static SceneObject CommentCarom() => Open(GameMode.Mode3Cushion, static _ =>
        CommentaryBubble.Instant!.Show(
            CommentaryFace.Sorry,
            $"{Texts.Get(Say.NotFarOff)}{Texts.Get(Say.But)}\n{Say.ThatLeavesSomebodyAHardShot("ChocolateHedgehog")}"));

    [Place("hud-legend", "a match in which a legendary cue earns an extra point")]
    public static SceneObject Legend() => Open(GameMode.Mode3Cushion, static _ =>
    {
        // The effect takes no argument, so the cue has to be set before it is shown.
        CueModel.MyCue.ThisCueData = new CueData { Index = 1406, Grade = 4, CurrLvl = 36 };
        NotifyDisplayUI.Instant!.ShowLegendCueAddScoreEffect();
    });

    [Place("hud-extra", "a match of 3-cushion that goes into extra time")]
    public static SceneObject Extra() => Open(GameMode.Mode3Cushion, static _ =>
    {
        NotifyDisplayUI.Instant!.ShowExtraTimeNotify(NotifyDisplayUI.ExtraTimeType.WinFirst, 30f);
        NotifyDisplayUI.Instant.ShowEmojiNotify(NotifyDisplayUI.ShotEmoType.Brilliant);
    });

    [Place("hud-intro", "the introduction before a match of 3-cushion")]
    public static SceneObject Intro() => Open(GameMode.Mode3Cushion, static _ => InGameUI.Instant!.ShowGameIntroUI(0f));

    /// <summary>
    /// The hands arrive as a server's answer. Each player has seven cards in all: four left and
    /// three dropped for the player, five and two for the opponent. No card number occurs twice.
    /// </summary>
    [Place("hud-cards", "a match in a room where cards name the balls to pot")]
    public static SceneObject Cards() =>
        Open(then: static _ => NetworkSession.Instant.NetworkEvent.Call_rs_pvp_card_list(new rs_pvp_card_list
        {
            myRemainCard = [18, 3, 50, 26],
            myDropedCardIndex = [5, 14, 38],
            otherRemainCard = [7, 20, 33, 46, 13],
            otherDropedCardIndex = [1, 25],
        }), rule: _8BALL_CARD);

    [Place("hud-9ball", "the display in a match of 9-ball")]
    public static SceneObject NineBall() => Open(GameMode.Mode9Ball);

    [Place("hud-carom", "the display in a match of 3-cushion")]
    public static SceneObject Carom() => Open(GameMode.Mode3Cushion);

    /// <summary>
    /// `Deal` has already set this player's score to 7, so the two points should bring it to 9.
    /// </summary>
    [Place("hud-points", "a match of 3-cushion with a shot that scored two points")]
    public static SceneObject Points() => Open(GameMode.Mode3Cushion, static match => match.GetPlayer(0)!.AddCushionScore(2));

    [Place("hud-tries", "a match with a limited number of tries, and hints")]
    public static SceneObject Tries() => Open(GameMode.Mode3Cushion, static _ =>
    {
        // The prize makes way for the score rules, which are switched on before they get their
        // number of tries.
        InGameWinPrize.Instant!.On = false;
        ScoreRuleUI.Instant!.On = true;
        ScoreRuleUI.Instant.SetRemainTryCount(7);
    });

    [Place("hud-pause", "a match with its menu open")]
    public static SceneObject Pause() => Open(then: static _ =>
    {
        // Without a cue the menu's button for changing it would be locked.
        NetworkSession.Instant.NetworkEvent.Call_rs_cue_create(new rs_cue_create { cueSerial = 1, cueIndex = 1101, grade = 1, level = 1 });
        PauseUI.Instant!.Show();
    });

    [Place("hud-charge", "a match with a cue that has to be charged")]
    public static SceneObject Charge() => Open(then: static _ =>
    {
        InGameChargeMsgUI message = new();
        // The message is put into the display's tree before it is told to show itself.
        InGameUI.Instant!.Children = [message];
        message.Show();
    });

    [Place("hud-options", "a match with the options open")]
    public static SceneObject Options() => Open(then: static _ => Ui.Navigation.ReferenceManager.ShowOptionMenu());

    [Place("hud-quit", "a match with the question whether to leave")]
    public static SceneObject Quit() => Open(then: static _ => PauseUI.Instant!.OnClickQuit());

    [Place("hud-won", "the end of a won match")]
    public static SceneObject Won() => Open(then: static _ => InGameUI.Instant!.ShowGameNormalResult(true, 1));

    [Place("hud-lost", "the end of a lost match, with the reason")]
    public static SceneObject Lost() => Open(then: static _ => InGameUI.Instant!.ShowGameNormalResult(false, 3));

    [Place("hud-race", "a race; the last player scores after a second")]
    public static SceneObject Race() => Open(GameMode.Mode9Ball, static match =>
    {
        match.Race(left: 150f);
        // The last player has serial ID 4 and starts with 3 points, so this new score of 4 is one
        // point more. The delay lets the old standing be seen first.
        InGameRaceUI.Instant!.CallLater(() => match.SetScore(4, 4), 1f);
        InGameRaceUI.Instant.ShowChatMsg(3, 100002);
    }, type: MatchType.Race);

    [Place("hud-race-late", "the last seconds of a race, after a foul")]
    public static SceneObject LateRace() => Open(GameMode.Mode9Ball, static match =>
    {
        match.Race(left: 24f);
        CuePowerUI.Instant!.TurnOff();
        NotifyDisplayUI.Instant!.ShowPanaltyNotify(7.26f);
    }, type: MatchType.Race);

    [Place("hud-race-winner", "a race that has just been won")]
    public static SceneObject RaceWinner() => Open(GameMode.Mode9Ball, static match =>
    {
        match.Race(left: 60f);
        InGameRaceUI.Instant!.ShowWinner(3);
    }, type: MatchType.Race);

    [Place("hud-race-result", "the result of a race of four")]
    public static SceneObject RaceResult() => Open(GameMode.Mode9Ball, static match =>
    {
        match.Race(left: 0f);
        match.FinishRace(2, 1);
        // The rewards must be stored before the result is shown, as `ShowRaceResult` gets only the
        // players. Entries at the same position belong together: 2 of `RoseGold` and 1 of
        // `BattleCoin`.
        Matching1v1Model.Instant.SetRewardResult(new()
        {
            itemType = [(int)ServerRewardItemType.Money, (int)ServerRewardItemType.Money],
            itemIndex = [(int)ServerMoneyType.RoseGold, (int)ServerMoneyType.BattleCoin],
            itemAmount = [2, 1],
            param1 = [0, 0],
            param2 = [0, 0],
        });
        InGameUI.Instant!.ShowRaceResult(match.RacePlayers);
    }, type: MatchType.Race);

    [Place("hud-race-result-two", "the result of a race of two")]
    public static SceneObject ShortRaceResult() => Open(GameMode.Mode9Ball, static match =>
    {
        match.Race(left: 0f);
        match.FinishRace(2, 1);
        // `Race` puts four players into the list. The two that it makes itself have `arrayIndex` 2
        // and 3 and are left out here.
        InGameUI.Instant!.ShowRaceResult(match.RacePlayers.FindAll(static racer => racer.arrayIndex < 2));
    }, type: MatchType.Race);

    /// <summary>
    /// The display is searched for below the in-game UI, so this works only once the scene stands.
    /// The places above use the kinds 0 to 3.
    /// </summary>
    static void Hint(int kind) => InGameUI.Instant!.Object.GetInChildren<HintDisplayUI>()!.Show(kind);

    /// <summary>
    /// Builds the scene for a place. `then` may be null, and the match is then shown as dealt.
    /// `rule` chooses the room, but has no effect at 3-cushion or in a race, which bring their own.
    /// </summary>
    static SceneObject Open(
        GameMode mode = GameMode.Mode8Ball, Action<ShownMatch>? then = null, EGAME_ROOM_RULE1? rule = null,
        MatchType type = MatchType.OneVSOne)
    {
        SceneObject scene = MatchScene.Build(mode, type);
        if (mode == GameMode.Mode3Cushion) rule = _3CUSHION_STANDARD;
        // Takes the first room in the table with this rule. If there is none, the index becomes 0.
        GlobalGameData.Instant.CurrentRoomIndex = TableUtil.All<BS_GAMETABLE>()
            .FirstOrDefault(room => room.game_RoomRule1 == rule)?.index ?? 0;
        // Has to come after the lookup, which would otherwise overwrite the room for races.
        if (type == MatchType.Race) (GlobalGameData.Instant.CurrentRoomIndex, NetData.Instant.MatchEntryFee) = (NineRace, 500);
        NetData.Instant.MatchPrizeMoney = "1900";
        NetData.Instant.AccountProfile.account.grade = 103;
        // Nothing of the match runs yet: the driver enters and deals it when the component starts.
        scene.Children = [new ShownMatch.Driver { Name = "Shown match", Then = then }];
        return scene;
    }
}
