// Dormant until a match can take place in a thunderstorm.
namespace Felthaven.Game.Dormant;

/// <summary>Lightning over the table: every 0.9 seconds, plays a random one of its child animations, slightly tilted.</summary>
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
