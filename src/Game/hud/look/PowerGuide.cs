namespace Felthaven.Game.Hud.Look;

/// <summary>Shows beginners how to use the power bar, with arrows that light up one after the other on its rail.</summary>
public sealed class PowerGuide : Component
{
    public const int Arrows = 7;

    public PowerGuide()
    {
        Name = "PowerTutorial";
        On = false;
        TutorialArrows = new SceneObject[Arrows];
        for (int i = 0; i < Arrows; i++)
        {
            TutorialArrows[i] = new Sprite("icon_down", 26, 26) { Name = $"TutorialArrow{i}", Colour = Palette.One };
        }

        Children = TutorialArrows;
    }

    public SceneObject[] TutorialArrows { get; }

    /// <summary>Spreads the arrows along the ball's way. Each lights up before the ball reaches it.</summary>
    public void Spread(float from, float to)
    {
        for (int i = 0; i < Arrows; i++) TutorialArrows[i].Position = new Vector3(0f, float.Lerp(from, to, (i + 2f) / (Arrows + 1)), 0f);
    }
}
