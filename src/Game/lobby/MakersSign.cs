namespace Felthaven.Game.Lobby;

/// <summary>Name and logo of the game's maker, shown where the moon will rise.</summary>
sealed class MakersSign : Component
{
    const float FadeTime = 0.14f;

    public MakersSign()
    {
        With = [new Panel()];
        Children =
        [
            new Sprite("quellmoor", 72, 72) { At = new(334, -148) },
            new Label("Quellmoor", TextStyles.Title) { At = new(334, -218) },
        ];
    }

    public void Fade() => Tween<float>.Begin<AlphaTween>(Object, FadeTime, 0f);
}
