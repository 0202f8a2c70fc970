// Dormant until a bar has to follow an amount that changes again and again.
namespace Felthaven.Game.Dormant;

/// <summary>
/// Moves its object's progress bar to a new amount. The last steps are small and, if the bar was empty, the first ones, too.
/// </summary>
public sealed class AnimSlideBar : Component
{
    /// <summary>The amount that fills the whole bar.</summary>
    public int MaxValue { get; init; } = 100;

    public int TargetValue { get; set; }

    public int CurrentValue { get; private set; }

    protected override void OnFixedStep()
    {
        int way = TargetValue - CurrentValue;
        if (way == 0) return;
        float share = way > 0 ? CurrentValue / (float)TargetValue : 1f - TargetValue / (float)CurrentValue;
        CurrentValue += Math.Sign(way) + (int)(way * share * 0.1f);
        Object.Get<ProgressBar>()!.Value = CurrentValue / (float)MaxValue;
    }
}
