using System.Globalization;

namespace Felthaven.Game.Hud.Notices;

/// <summary>
/// Shows the seconds that a racer has to wait after a foul. They take the power bar's place, so that the table stays visible.
/// </summary>
public sealed partial class NotifyDisplayUI
{
    const int PenaltyWide = 92;

    readonly Label penaltyTime = new("", TextStyles.SmallCard with { EvenDigits = true }) { Name = "PenaltyTime", At = new(0f, 36f) };
    SceneObject penalty = null!;

    public void ShowPanaltyNotify(float time)
    {
        penalty.On = true;
        penalty.RestartTweens();
        UpdatePanaltyNotify(time);
    }

    public void UpdatePanaltyNotify(float time) => penaltyTime.Text = time.ToString("0.00", CultureInfo.InvariantCulture);

    public void HidePanaltyNotify() => penalty.On = false;

    SceneObject NewPenalty() => penalty = new Slab(Planes.Panel, PenaltyWide, 136)
    {
        Name = "Penalty",
        At = new(-590f, -40f),
        On = false,
        With = [new AlphaTween { From = 0f, Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false }],
        Children =
        [
            penaltyTime,
            new Label("", TextStyles.Caption)
            {
                Name = "PenaltyText",
                Key = Say.FoulWaitAMoment,
                At = new(0f, -20f),
                LineWidth = PenaltyWide - 14,
            },
        ],
    };
}
