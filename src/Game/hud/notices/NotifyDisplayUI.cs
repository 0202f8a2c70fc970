using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Notices;

/// <summary>
/// All messages of the match to its players: notices that wait for each other, and large banners for the end of a match, a wave or a
/// try.
/// </summary>
public sealed partial class NotifyDisplayUI : Component
{
    public enum DisplayState
    {
        Idle = 0,
        DecideBallGrop = 1,
        Success = 2,
        Fail = 3,

        // From here on the match is over, and ChangeState does nothing any more.
        WinLose = 4,
        MissionEnd = 5,
        WinLoseFinish = 6,
    }

    const float WaveTime = 1.5f;
    const float WinLoseTime = 4f;
    const float MissionEndTime = 2f;
    const string Impact = "IMPACT";

    readonly ElapsedTimer timer = new();
    readonly BallGroupBanner ballGroup;
    readonly TopBanner playNotifyWarning;
    readonly LegendCueBanner legendCueAddScore = new();
    readonly Label win;
    readonly Label lose;
    readonly Label success;
    readonly Label fail;

    public NotifyDisplayUI()
    {
        Name = "NotifyDisplayUI";
        playNotify = new NoticeBanner(PlayNotifyFinish);
        Children =
        [
            // First, so that the coins fly behind the notices.
            moneyEffectUI,
            playNotify,
            ballGroup = new BallGroupBanner(BallGroupDisplayFinish),
            playNotifyWarning = new TopBanner("PlayNotifyWarning", HideWarning),
            combo = NewCombo(),
            NewPenalty(),
            legendCueAddScore,
            extra,
            praise,
        ];
        win = Banners.AddLarge(Object, "WinText", Planes.PopUp, TextStyles.LeadCard.OnChalk());
        lose = Banners.AddLarge(Object, "LoseText", Planes.Panel, TextStyles.LeadCard);
        success = Banners.AddLarge(Object, "SuccessText", Planes.PopUp, TextStyles.LeadCard.OnChalk());
        fail = Banners.AddLarge(Object, "FailText", Planes.Panel, TextStyles.LeadCard);
    }

    /// <summary>Null outside a match.</summary>
    public static NotifyDisplayUI? Instant { get; private set; }

    public DisplayState displayState { get; private set; }

    /// <summary>Whether a notice covers the display between the players.</summary>
    public bool ShowsNotice => playNotify.On;

    public bool isGameOutState() => displayState > DisplayState.Fail;

    /// <summary>Whether the final banner has been shown long enough to leave the table.</summary>
    public bool isGameOutReady() => displayState == DisplayState.WinLoseFinish;

    public bool isTimerRunning() => timer is { isActive: true, isFinish: false };

    public void ChangeState(DisplayState state)
    {
        if (isGameOutState()) return;
        float? time = state switch
        {
            DisplayState.Success or DisplayState.Fail => WaveTime,
            DisplayState.WinLose => WinLoseTime,
            DisplayState.MissionEnd => MissionEndTime,
            _ => null,
        };
        if (time is { } seconds) timer.StartTimer(seconds);
        displayState = state;
    }

    /// <summary>Shows whether the player has to pot the solids or the stripes.</summary>
    public void DecideBallGroup(PlayBallType playBallType)
    {
        bool solids = playBallType == PlayBallType.SolidBall;
        ballGroup.Show(Texts.Get(solids ? Say.YouPlayTheSolids : Say.YouPlayTheStripes), solids ? 1 : 9);
        ChangeState(DisplayState.DecideBallGrop);
    }

    public void BallGroupDisplayFinish()
    {
        ChangeState(DisplayState.Idle);
        ballGroup.On = false;
        // Notices have waited until the banner made room for them.
        if (!playNotify.On) ShowPlayText();
    }

    /// <summary>Warns a player whose connection was lost that the next time may cost the match.</summary>
    public void PlayNotifyTextDisconnectWarning()
    {
        if (!playNotifyWarning.On) playNotifyWarning.Show(Texts.Get(Say.YourConnectionWasLostNextTime));
    }

    void HideWarning() => playNotifyWarning.On = false;

    /// <summary>Shows that the shooter's legendary cue has earned an extra point.</summary>
    public void ShowLegendCueAddScoreEffect() => legendCueAddScore.Show(MatchHelper.GetCurrCue());

    public void WinLose(bool win) => End(win, win ? Say.YouWin : Say.YouLose, DisplayState.WinLose);

    public void MissionComplete(bool success) => End(success, success ? Say.MissionComplete : Say.MissionFailed, DisplayState.MissionEnd);

    public void SuccessFail(bool result, int nextwave)
    {
        if (result) SingleNextWave(nextwave);
        else SingleFail();
    }

    public void SingleNextWave(int nextwave)
    {
        JukeBox.Instant.Play(Impact, false);
        Show(success, $"{Texts.Get(Say.Wave)} {nextwave}");
        ChangeState(DisplayState.Success);
    }

    /// <summary>Called when a try has failed and the player has another one.</summary>
    public void SingleFail()
    {
        Show(fail, Texts.Get(Say.TryAgain));
        ChangeState(DisplayState.Fail);
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    protected override void OnFrame()
    {
        AdvanceState();
        UpdateWaitingNotice();
        UpdateMoneyEffect();
        UpdatePraise();
    }

    void AdvanceState()
    {
        if (displayState is DisplayState.Idle or DisplayState.DecideBallGrop or DisplayState.WinLoseFinish) return;
        timer.UpdateFrame(Clock.Delta);
        if (!timer.isFinish) return;
        if (isGameOutState())
        {
            displayState = DisplayState.WinLoseFinish;
            return;
        }

        Banner(displayState == DisplayState.Success ? success : fail).On = false;
        displayState = DisplayState.Idle;
    }

    void End(bool good, string text, DisplayState state)
    {
        if (good) JukeBox.Instant.Play(Impact, false);
        Show(good ? win : lose, Say.Cheer(Texts.Get(text)));
        ChangeState(state);
    }

    static void Show(Label label, string text)
    {
        label.Text = text;
        SceneObject banner = Banner(label);
        banner.On = true;
        banner.RestartTweens();
    }

    static SceneObject Banner(Label label) => label.Object.Parent!;
}
