// Dormant until something can't be used again for a while after each use.
namespace Felthaven.Game.Dormant;

/// <summary>Shows its object's sprite while something can't be used again yet.</summary>
public sealed class SpriteCoolTime : Component
{
    public void SetActiveSprite(bool isResting) => Object.Get<Sprite>()!.On = isResting;
}
