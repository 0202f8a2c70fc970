namespace Felthaven.Game.Hud.Notices;

/// <summary>Shows for a moment how many shots in a row have potted a ball.</summary>
public sealed partial class NotifyDisplayUI
{
    readonly Sprite comboNumber = new("", 40, 51) { Name = "ComboNumber" };
    readonly Sprite combo;

    /// <param name="count">The shooter's turns in a row, including the one that begins now.</param>
    public void ShowComboUI(int count)
    {
        const int Most = 99;
        if (count < 2) return;
        comboNumber.Picture = $"InGame_Combo_{Math.Min(count - 1, Most)}";
        comboNumber.Width = count > 10 ? 62 : 40;
        combo.On = true;
        combo.Object.RestartTweens();
        JukeBox.Instant.Play("POOL_SLOT_CUE_EXP", false);
    }

    Sprite NewCombo() => new("ball_stroke", 92, 92)
    {
        Name = "Combo",
        At = new(0f, 160f),
        Colour = Palette.One,
        On = false,
        With =
        [
            new ScaleTween { From = new Vector3(1.3f, 1.3f, 1f), Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { From = 1f, To = 0f, Delay = 1f, Duration = 0.2f, WhenFinished = HideComboUI, Enabled = false },
        ],
        Children = [comboNumber, new Label("", TextStyles.Name) { Key = Say.Combo, At = new(0f, -62f) }],
    };

    void HideComboUI() => combo.On = false;
}
