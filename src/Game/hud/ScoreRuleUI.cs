namespace Felthaven.Game.Hud;

/// <summary>The number of tries left, with a button for a hint. Hidden until other code switches it on.</summary>
public sealed class ScoreRuleUI : Component
{
    const float Above = 308f;

    readonly TriesLeft tries = new();

    public ScoreRuleUI()
    {
        Name = "ScoreRuleUI";
        At = new(0f, Above);
        Children =
        [
            tries,
            new IconButton("icon_help") { Name = "ScoreRuleHint", At = new(74f, 0f), Clicked = OnClickHint },
        ];
    }

    /// <summary>Null outside a match.</summary>
    public static ScoreRuleUI? Instant { get; private set; }

    public void SetRemainTryCount(int count) => tries.Count = count;

    public void SetShowRemainTryCount(bool visible) => tries.On = visible;

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    protected override void OnStart() => On = false;

    static void OnClickHint() => ReferenceManager.ShowHintPopup();
}
