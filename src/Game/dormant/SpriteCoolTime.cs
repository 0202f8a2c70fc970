// Dormant until something has to rest before it can be used again.
namespace Felthaven.Game.Dormant;

/// <summary>Its sprite shows that something has to rest.</summary>
public sealed class SpriteCoolTime : Component
{
    public void SetActiveSprite(bool isResting) => Object.Get<Sprite>()!.On = isResting;
}
