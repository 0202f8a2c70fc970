using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud;

/// <summary>Shows new players how to pull the power bar, until they have shot three times.</summary>
public sealed partial class CuePowerUI
{
    const string POWER_BEGINNER_COUNT_KEY = "POWER_BEGINNER_COUNT";
    const int POWER_BEGINNER_COUNT = 3;
    const float ArrowTime = 0.15f;
    const float HoldTime = 0.3f;

    /// <summary>How fast the guide pulls the ball down, in units a second.</summary>
    const float ShownPull = 180f;

    enum GuideStep
    {
        Begin,
        Wait,
        Arrows,
        Hold,
    }

    readonly PowerGuide guide = new();
    readonly ElapsedTimer tutorialTimer = new();
    GuideStep tutorialStep;
    int showArrowIndex;

    public bool isPowerBeginner { get; private set; }

    /// <summary>Whether the tutorial hasn't come to the power bar yet.</summary>
    static bool IsTooEarly => MatchHelper.isTutorialMode() && MatchHelper.GetTutorialStep() < MatchTutorialStep.Power;

    bool IsShownHow => MatchHelper.isTutorialMode() ? MatchHelper.GetTutorialStep() == MatchTutorialStep.Power : isPowerBeginner;

    void AddGuide()
    {
        rail.Children = [guide];
        // Draws the arrows first, so that the ball moves over them.
        guide.Object.Place = rail.Cue.Parent!.Place;
    }

    void BeginGuide() => isPowerBeginner = PrefsX.GetInt(POWER_BEGINNER_COUNT_KEY) < POWER_BEGINNER_COUNT;

    /// <summary>Moves the ball down again and again, until the player pulls it.</summary>
    public void ShowHow() => guide.On = true;

    void ShowShotText(bool show)
    {
        if (show && !IsShownHow) return;
        if (show) guide.On = true;
        rail.Hints = show;
    }

    void RecordCountBeginnerGuide()
    {
        int count = PrefsX.GetInt(POWER_BEGINNER_COUNT_KEY);
        if (count >= POWER_BEGINNER_COUNT) return;
        PrefsX.SetInt(POWER_BEGINNER_COUNT_KEY, count + 1);
        isPowerBeginner = count + 1 < POWER_BEGINNER_COUNT;
        guide.On = false;
    }

    void UpdateGuide()
    {
        // Once the player has pulled the ball, the guide is off and must not move it.
        if (!IsShownHow || (tutorialStep >= GuideStep.Arrows && !guide.On)) return;
        tutorialTimer.UpdateFrame(Clock.Delta);
        switch (tutorialStep)
        {
            case GuideStep.Begin:
                Go(GuideStep.Wait, 0.5f);
                break;
            case GuideStep.Wait when tutorialTimer.isFinish:
                Go(GuideStep.Arrows, ArrowTime);
                break;
            case GuideStep.Arrows:
                if (tutorialTimer.isFinish)
                {
                    showArrowIndex++;
                    if (showArrowIndex >= PowerGuide.Arrows) Go(GuideStep.Hold, HoldTime);
                    else tutorialTimer.Reset();
                }

                guide.Spread(PowerRail.RestY, PowerRail.EndY(GetMaxSlideValue()));
                for (int i = 0; i < PowerGuide.Arrows; i++) guide.TutorialArrows[i].On = showArrowIndex >= i;
                currOffsetY = Math.Max(currOffsetY - ShownPull * Clock.Delta, -GetMaxSlideValue());
                PlaceCue(CalcCuePower());
                break;
            case GuideStep.Hold when tutorialTimer.isFinish:
                showArrowIndex = 0;
                currOffsetY = 0;
                Go(GuideStep.Arrows, ArrowTime);
                break;
        }
    }

    void Go(GuideStep step, float time)
    {
        tutorialStep = step;
        tutorialTimer.StartTimer(time);
    }
}
