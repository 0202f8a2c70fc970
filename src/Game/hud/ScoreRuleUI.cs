using System.Globalization;

namespace Felthaven.Game.Hud;

/// <summary>
/// How many tries are left where points are collected against a rule, and the way to a hint. It stays away until whoever leads such a
/// game switches it on.
/// </summary>
public sealed class ScoreRuleUI : Component
{
    const int DigitWide = 40, DigitHigh = 51;
    const float Above = 308f, Beside = 15f;

    readonly Sprite uiSpriteRemainTryCount1 = new("", DigitWide, DigitHigh) { Name = "RemainTryCount1", At = new(-Beside, 14f) };
    readonly Sprite uiSpriteRemainTryCount2 = new("", DigitWide, DigitHigh) { Name = "RemainTryCount2", At = new(Beside, 14f) };

    public ScoreRuleUI()
    {
        Name = "ScoreRuleUI";
        At = new(0f, Above);
        Children =
        [
            uiSpriteRemainTryCount1, uiSpriteRemainTryCount2, new Label("", Letters.Caption) { Key = Say.TriesLeft, At = new(0f, -24f) },
            new IconButton("icon_help") { Name = "ScoreRuleHint", At = new(74f, 0f), Clicked = OnClickHint },
        ];
    }

    /// <summary>None outside a match.</summary>
    public static ScoreRuleUI? Instant { get; private set; }

    /// <param name="count">Two digits at most.</param>
    public void SetRemainTryCount(int count)
    {
        uiSpriteRemainTryCount1.Picture = Digit(count / 10);
        uiSpriteRemainTryCount2.Picture = Digit(count % 10);
    }

    public void SetShowRemainTryCount(bool visible) => uiSpriteRemainTryCount1.On = uiSpriteRemainTryCount2.On = visible;

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    protected override void OnStart() => On = false;

    static string Digit(int digit) => "InGame_Combo_" + digit.ToString(CultureInfo.InvariantCulture);

    static void OnClickHint() => ReferenceManager.ShowHintPopup();
}
