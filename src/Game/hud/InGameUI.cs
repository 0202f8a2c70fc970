using Felthaven.Game.Cues.Detail;
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Hud;

/// <summary>
/// What lies around the table during a match: both players, what is at stake, the power bar, the match's words, its menu
/// and its end. Rules and scenes reach the parts through it or through their own <c>Instant</c>.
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
            .. players, new InGameWinPrize(), new InGameSingleMissionUI(), new ScoreRuleUI(), new HoleBonusUI(), turn, new InGameRaceUI { At = new(RaceBoard.Aside, Above + 8f) },
            new InGameClubRaceUI { At = new(RaceBoard.Aside, Above + 8f) }, new InGameClubUI { At = new(-590f, 256f) },
            new CuePowerUI(), chat, new PauseUI(), new PauseButtonUI(), new ChatStrip { At = new(-250f, -322f) },
        ];
        Children =
        [
            new Panel { Name = "Notices", Depth = 300, Children = [intro, replay, new CommentaryBubble(), new BonusBoxUI(), usage, new FirstTimes(usage), new NotifyDisplayUI(), luck] },
            new Panel { Name = "Result", Depth = 500, Children = [result] },
            options, hint, new MatchMenus(new MyCuesPopupController(), new CueDetailPopupController(), new CueInfoPopupController(), new ProfilePopupController(), new GlobalChattingController()),
        ];
    }

    /// <summary>None outside a match. Set last, so parts of the display can't use it while they are made.</summary>
    public static InGameUI? Instant { get; private set; }

    /// <summary>A rule that has just mattered.</summary>
    public void Explain(string text, string picture) => usage.Explain(text, picture);

    [Hears(nameof(ReferenceManager.OpenOptionMenu))] public void ShowOptions() => options.Show();

    [Hears(nameof(ReferenceManager.OpenHintPopup))] void ShowHint() => hint.Show();

    [Hears]
    void OnCards(rs_pvp_card_list message)
    {
        foreach (PlayerUI player in players) player.CardManager.RefreshCardList();
    }

    /// <summary>The player reads a menu or a question instead of playing.</summary>
    public bool HasOpenMenu =>
        options.On || hint.On || chat.IsShown || PauseUI.Instant is { IsShown: true } || BackButtonManager.Instant is { GlobalPopups.Count: > 0 } or { ActivePopups.Count: > 0 };

    /// <summary>Closes what was opened last; where nothing is open, the match's menu comes.</summary>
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

    /// <summary>0 is the left one.</summary>
    public PlayerUI GetPlayerUIComponent(int index) => players[index == 0 ? 0 : 1];

    /// <param name="delayTime">Seconds until the players read what they play for.</param>
    public void ShowGameIntroUI(float delayTime)
    {
        if (!MatchHelper.isVideoReplay()) intro.CallLater(intro.ShowGameIntroUI, delayTime);
    }

    /// <param name="win">This client's player has won.</param>
    /// <param name="reason">As the server counts it.</param>
    /// <param name="winner">Where two sit at this client, the one who has won.</param>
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

    /// <summary>Whatever the player has left open would lie over it until the lobby comes.</summary>
    void UncoverResult()
    {
        if (options.On) options.Hide();
        if (hint.On) hint.Hide();
        if (chat.IsShown) chat.Hide();
        BackButtonManager.Instant.CloseMenus();
        result.On = true;
    }

    /// <summary>Whose stored shot is about to be played again.</summary>
    public void ShowVideoShotEffect(int charIndex, string nickName) => replay.Show(charIndex, nickName);

    /// <summary>The shooter's characters help him.</summary>
    public void ActiveSkill(List<int> charIndexList, List<int> charLevelList) => luck.Show(charIndexList, charLevelList);

    /// <summary>One of them has saved him from a foul.</summary>
    public void ShowFoulGuard(FoulGuard guard) => luck.ShowFoulGuard(guard);

    /// <summary>None of them does.</summary>
    public void ActiveSkillFail() => luck.ShowLuckyFail();

    /// <summary>Chat has its limits: so many messages a turn, and a pause between them.</summary>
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
        // The sentences lie over the power bar.
        if (MatchHelper.isMyTurn()) chat.Hide();
        turn.NextTurn();
    }

    /// <summary>Keeps the shot that was just played, or before the next one the one before.</summary>
    public void ShotRecordProc()
    {
        bool isCurrShotRecord = MatchHelper.isMyTurn() && MatchHelper.GetMatchState() > MatchState.ShotWait;
        int most = PAM.Instant.ShotRecordMaxCount;
        ShotRecordManager records = ShotRecordManager.Instant;
        string? text = records.MakeJsonRecord(isCurrShotRecord) switch
        {
            ShotRecordManager.ShotRecordResult.Success =>
                Texts.Format(isCurrShotRecord ? Say.Form.ThisShotIsSaved : Say.Form.YourLastShotIsSaved, records.ShotRecordCurrentCount, most),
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
        // The table was opened by itself and nobody said what is played.
        if (settings is { localGamePlay: true, matchType: MatchType.Lobby } && NetworkSession.Verify && !NetworkSession.isConnected)
        {
            settings.gameMode = GameMode.Mode4Ball;
            settings.matchType = MatchType.MissionStage;
        }

        float apart = Discipline.Current.Score == ScoreKind.SharedBalls ? PlayerUI.LongRowX : 0f;
        players[0].At = new Vector2(-apart, Above);
        players[1].At = new Vector2(apart, Above);
        // Who learns to play is alone, and reads only what he is told.
        bool learns = MatchHelper.isTutorialMode();
        players[1].On = !learns && settings.matchType is not (MatchType.Race or MatchType.MissionStage or MatchType.ClubRace);
        chat.On = turn.On = !learns;
        Listen();
        // The back key opens the match's menu.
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
