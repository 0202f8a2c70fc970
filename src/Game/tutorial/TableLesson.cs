using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Tutorial;

/// <summary>
/// Teaches at the table how to aim, choose spin and strike. Each hint follows when the player has done what the last one says.
/// </summary>
/// <param name="overlay">Shows the hints.</param>
/// <param name="struck">Called after the first shot.</param>
sealed class TableLesson(TutorialOverlay overlay, Action struck)
{
    /// <summary>Seconds before each new hint.</summary>
    const float Breath = 0.3f;

    /// <summary>Place of the hints: to the right of the player's name and balls.</summary>
    const float BesidePlayer = 140f;

    /// <summary>Degrees by which the player's aim may be off: the cue then turns to the ball by itself.</summary>
    const double Help = 4;

    MatchTutorialStep? seen;
    float waited;
    bool isShown;
    bool hasStruck;
    double lastAngle;

    /// <summary>Called when the player is about to go to the table.</summary>
    public void Begin()
    {
        MatchHelper.SetTutorialStep(MatchTutorialStep.CueRotate);
        (seen, hasStruck) = (null, false);
    }

    public void Update()
    {
        bool aims = MatchHelper.GetMatchState() == MatchState.ShotWait;
        // The back key may have closed the large ball on which the player chooses spin.
        if (MatchHelper.GetTutorialStep() == MatchTutorialStep.SpinControl && BallSpinUI.Instant is { isActive: false })
            MatchHelper.SetTutorialStep(MatchTutorialStep.Spin);
        MatchTutorialStep step = MatchHelper.GetTutorialStep();
        if (step == MatchTutorialStep.EndPopup) AfterShot(aims);
        if (step != seen)
        {
            (seen, waited, isShown) = (step, 0f, false);
            overlay.Clear();
        }

        waited += Clock.Delta;
        if (!aims || waited < Breath) return;
        if (!isShown) Show(step);
        isShown = true;
        if (step == MatchTutorialStep.CueRotate) WatchAim();
    }

    /// <summary>
    /// Reports the first shot. After a miss, only the hint on how to strike comes again: the cue points at the ball already.
    /// </summary>
    void AfterShot(bool aims)
    {
        if (MatchHelper.GetMatchState() == MatchState.ShotResultWait && !hasStruck)
        {
            hasStruck = true;
            struck();
        }

        if (aims) MatchHelper.SetTutorialStep(MatchTutorialStep.Power);
    }

    void Show(MatchTutorialStep step)
    {
        switch (step)
        {
            case MatchTutorialStep.CueRotate:
                overlay.ShowMessageTop(Texts.Get(Say.AimAtTheYellow), BesidePlayer);
                overlay.ShowArrow(overlay.Mark(BPUIHelper.BallToUIPosition(FirstTable.Ball)), "left", "-62", "0");
                break;
            case MatchTutorialStep.Spin when BallSpinButtonUI.Instant is { } button:
                overlay.EnableBlackBG(true);
                overlay.MoveTarget(button);
                overlay.ShowArrow(button, "left");
                overlay.ShowTouchBox("left", Texts.Get(Say.ClickTheBall));
                overlay.ShowMessageTop(Texts.Get(Say.ChooseTheCueBallsSpin), BesidePlayer);
                overlay.ShowPopupTexture("details_spin");
                break;
            case MatchTutorialStep.SpinControl when BallSpinUI.Instant is { } picker:
                overlay.ShowArrow(picker.Ball, "left");
                overlay.ShowTouchBox("left", Texts.Get(Say.MoveTheMark));
                overlay.ShowMessageTop(Texts.Get(Say.TheCueHitsThere), BesidePlayer);
                break;
            case MatchTutorialStep.Power when CuePowerUI.Instant is { } bar:
                overlay.EnableBlackBG(true);
                overlay.MoveTarget(bar);
                bar.ShowHow();
                overlay.ShowArrow(bar, "right", "150", "165");
                overlay.ShowTouchBox("right", Texts.Get(Say.PullDownHere));
                overlay.ShowMessageTop(Texts.Get(hasStruck ? Say.AlmostPullFurtherThenLetGo : Say.PullThenLetGo), BesidePlayer);
                overlay.ShowPopupTexture("details_power");
                break;
        }
    }

    /// <summary>Goes on to the next hint once the player has let go of the cue, and it points at the ball.</summary>
    void WatchAim()
    {
        if (CueController.Instant is not { } cue) return;
        double angle = cue.GetCurrentCueAngle(), best = MatchHelper.GetBestCueAngle();
        bool rests = !cue.isCueDrag() && angle == lastAngle;
        lastAngle = angle;
        if (!rests || Math.Abs(Math.IEEERemainder(best - angle, 360)) > Help) return;
        cue.SetCueAngle(best);
        MatchHelper.SetTutorialStep(MatchTutorialStep.Spin);
    }
}
