// Dormant until a bar has to follow an amount that changes again and again.
namespace Felthaven.Game.Dormant;

/// <summary>Leads the bar of its object to another amount. Its last steps are the smallest, and upwards its first ones are small, too.</summary>
public sealed class AnimSlideBar : Component
{
    /// <summary>What a full bar stands for.</summary>
    public int MaxValue { get; init; } = 100;

    public int TargetValue { get; set; }

    /// <summary>Where it is on its way.</summary>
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
