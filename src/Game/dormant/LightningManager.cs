// Dormant until a table has a thunderstorm.
namespace Felthaven.Game.Dormant;

/// <summary>Flashes over the table: every now and then one of the animations below, a little askew each time.</summary>
public sealed class LightningManager : Component
{
    public const float TimeLimit = 0.9f;

    ClipPlayer[] Animations = [];
    float timer;

    protected override void OnCreated() => Animations = [.. Children.Select(static child => child.Get<ClipPlayer>()!)];

    protected override void OnFrame()
    {
        timer += Clock.Delta;
        if (timer <= TimeLimit || Animations.Length == 0) return;
        timer = 0;
        ClipPlayer flash = Animations[Stage.Random.Whole(0, Animations.Length)];
        flash.On = true;
        flash.Play(flash.Clips[0].Name);
        flash.Object.Angles = new Vector3(0, 0, Stage.Random.Whole(-5, 5));
    }
}
