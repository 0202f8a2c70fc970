using Felthaven.Game.Cues.Detail;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Hud;

/// <summary>
/// Everything around the table during a match: both players, the stake, the power bar, notices, the menu and the result. Other code reaches
/// the parts through this class or through their own <c>Instant</c>.
/// </summary>
public sealed partial class InGameUI : Component
{
    const float Above = 300f;

    readonly PlayerUI[] players;
    readonly InGameResultUI result = new() { On = false };
    readonly MatchOptions options = new();
    readonly HintPopup hint = new();
    readonly HintDisplayUI usage = new();
    readonly InGameChatUI chat = new();
    readonly TurnBoard turn = new();
    readonly InGameLuckyEffectController luck = new();
    readonly InGameIntroUI intro = new();
    readonly Look.ReplayBanner replay = new();
    int msgSendTurnCount;
    float msgSendTime;

    public InGameUI()
    {
        Name = "InGameUI";
        With = [new Panel()];
        players = [Look.PlayerPanel.Build(1), Look.PlayerPanel.Build(2)];
        Children =
        [
            .. players, new InGameWinPrize(), new InGameSingleMissionUI(), new ScoreRuleUI(), new HoleBonusUI(), turn,
            new InGameRaceUI { At = new(RaceBoard.Aside, Above + 8f) }, new InGameClubRaceUI { At = new(RaceBoard.Aside, Above + 8f) },
            new InGameClubUI { At = new(-590f, 256f) }, new CuePowerUI(), chat, new PauseUI(), new PauseButtonUI(),
            new ChatStrip { At = new(-250f, -322f) },
        ];
        Children =
        [
            new Panel
            {
                Name = "Notices",
                Depth = 300,
                Children =
                [
                    intro, replay, new CommentaryBubble(), new BonusBoxUI(), usage, new FirstTimes(usage), new NotifyDisplayUI(), luck,
                ],
            },
            new Panel { Name = "Result", Depth = 500, Children = [result] },
            options, hint, new MatchMenus(
                new MyCuesPopupController(), new CueDetailPopupController(), new CueInfoPopupController(),
                new ProfilePopupController(), new GlobalChattingController()),
        ];
    }

    /// <summary>Null outside a match. Set last, so parts of the display can't use it while they are made.</summary>
    public static InGameUI? Instant { get; private set; }

    /// <summary>Shows a rule of the game that has just mattered.</summary>
    public void Explain(string text, string picture) => usage.Explain(text, picture);

    [Hears(nameof(ReferenceManager.OpenOptionMenu))] public void ShowOptions() => options.Show();

    [Hears(nameof(ReferenceManager.OpenHintPopup))] void ShowHint() => hint.Show();

    [Hears]
    void OnCards(rs_pvp_card_list message)
    {
        foreach (PlayerUI player in players) player.CardManager.RefreshCardList();
    }

    /// <summary>Whether a menu or a question is open over the table.</summary>
    public bool HasOpenMenu =>
        options.On || hint.On || chat.IsShown || PauseUI.Instant is { IsShown: true }
        || BackButtonManager.Instant is { GlobalPopups.Count: > 0 } or { ActivePopups.Count: > 0 };

    /// <summary>For the back key: cancels a pull of the cue or closes an open menu. With neither, it opens the match's menu.</summary>
    public void GoBack()
    {
        if (CuePowerUI.Instant?.TakeBack() == true) return;
        if (options.On) options.Hide();
        else if (hint.On) hint.Hide();
        else if (chat.IsShown) chat.Hide();
        else if (BallSpinUI.Instant is { isActive: true } spin) spin.Hide();
        else if (CueMasseUI.Instant is { HasOpenPanel: true } panels) panels.HideControl();
        else PauseUI.Instant?.ToggleShow();
    }

    /// <summary>0 returns the left player's panel, any other number the right one's.</summary>
    public PlayerUI GetPlayerUIComponent(int index) => players[index == 0 ? 0 : 1];

    /// <param name="delayTime">Seconds until the card with rules and stake appears.</param>
    public void ShowGameIntroUI(float delayTime)
    {
        if (!MatchHelper.isVideoReplay()) intro.CallLater(intro.ShowGameIntroUI, delayTime);
    }

    /// <param name="win">Whether this client's player has won.</param>
    /// <param name="reason">The server's number for why the match has ended.</param>
    /// <param name="winner">The winner of a practice, where both players sit at this client; otherwise null.</param>
    public void ShowGameNormalResult(bool win, int reason, Player? winner = null)
    {
        UncoverResult();
        result.ShowNormalResult(win, (InGameResultUI.ResultReason)reason, winner);
    }

    /// <param name="racers">From the last place to the first.</param>
    public void ShowRaceResult(IReadOnlyList<Player> racers)
    {
        UncoverResult();
        result.ShowRaceResult([.. racers.Reverse()]);
    }

    /// <summary>Closes all menus, which would otherwise cover the result until the lobby opens.</summary>
    void UncoverResult()
    {
        if (options.On) options.Hide();
        if (hint.On) hint.Hide();
        if (chat.IsShown) chat.Hide();
        BackButtonManager.Instant.CloseMenus();
        result.On = true;
    }

    /// <summary>Shows whose shot is about to be replayed.</summary>
    public void ShowVideoShotEffect(int charIndex, string nickName) => replay.Show(charIndex, nickName);

    /// <summary>Shows the characters that help the shooter.</summary>
    public void ActiveSkill(List<int> charIndexList, List<int> charLevelList) => luck.Show(charIndexList, charLevelList);

    /// <summary>Shows the character that has just saved the shooter from a foul.</summary>
    public void ShowFoulGuard(FoulGuard guard) => luck.ShowFoulGuard(guard);

    /// <summary>Shows that the shooter's luck ring was full, but no character helps.</summary>
    public void ActiveSkillFail() => luck.ShowLuckyFail();

    /// <summary>Whether the player may send a message now: only a few are allowed in a turn, with a pause between them.</summary>
    public bool isMsgSendPossible() =>
        msgSendTurnCount < PAM.Instant.MsgSendTurnCount && msgSendTime > PAM.Instant.MsgSendWaitTime;

    public void SendMsg()
    {
        msgSendTurnCount++;
        msgSendTime = 0f;
    }

    public void NextTurn()
    {
        msgSendTurnCount = 0;
        // The chat list covers the power bar, which the player needs now.
        if (MatchHelper.isMyTurn()) chat.Hide();
        turn.NextTurn();
    }

    /// <summary>Saves the player's shot in progress, or else the latest one.</summary>
    public void ShotRecordProc()
    {
        bool isCurrShotRecord = MatchHelper.isMyTurn() && MatchHelper.GetMatchState() > MatchState.ShotWait;
        int most = PAM.Instant.ShotRecordMaxCount;
        ShotRecordManager records = ShotRecordManager.Instant;
        string? text = records.MakeJsonRecord(isCurrShotRecord) switch
        {
            ShotRecordManager.ShotRecordResult.Success =>
                Texts.Format(
                    isCurrShotRecord ? Say.Form.ThisShotIsSaved : Say.Form.YourLastShotIsSaved, records.ShotRecordCurrentCount, most),
            ShotRecordManager.ShotRecordResult.SlotFull => Say.YouCanKeepShotsPleaseDelete(most),
            ShotRecordManager.ShotRecordResult.AlreadyMaked => Texts.Get(Say.YourLastShotIsSavedAlready),
            ShotRecordManager.ShotRecordResult.NotFound => Texts.Get(Say.ThereIsNoShotToSave),
            _ => null,
        };
        if (text != null) PopupManager.Instant.AddToastMsg(null, text);
    }

    protected override void OnCreated()
    {
        GlobalGameData settings = GlobalGameData.Instant;
        // The table was opened directly, without the lobby, so nobody has chosen what is played.
        if (settings is { localGamePlay: true, matchType: MatchType.Lobby } && NetworkSession.Verify && !NetworkSession.isConnected)
        {
            settings.gameMode = GameMode.Mode4Ball;
            settings.matchType = MatchType.MissionStage;
        }

        float apart = Discipline.Current.Score == ScoreKind.SharedBalls ? PlayerUI.LongRowX : 0f;
        players[0].At = new Vector2(-apart, Above);
        players[1].At = new Vector2(apart, Above);
        // The tutorial has no opponent, no chat, and no texts but its own.
        bool learns = MatchHelper.isTutorialMode();
        players[1].On = !learns && settings.matchType is not (MatchType.Race or MatchType.MissionStage or MatchType.ClubRace);
        chat.On = turn.On = !learns;
        Listen();
        // Creates the manager, without which the back key wouldn't open the match's menu.
        _ = BackButtonManager.Instant;
        Instant = this;
    }

    protected override void OnStart() => usage.ShowHintUI();

    protected override void OnDestroyed()
    {
        StopListening();
        if (Instant == this) Instant = null;
    }

    protected override void OnFrame() => msgSendTime += Clock.Delta;
}
