namespace Felthaven.Game.Hud.Look;

/// <summary>Says whether the player has to pot the solids or the stripes, and shows these balls.</summary>
public sealed class BallGroupBanner : TopBanner
{
    const int Balls = 7;
    const float Step = 31f;

    readonly Sprite[] balls = new Sprite[Balls];

    public BallGroupBanner(Action gone)
        : base("BallGroupText", gone)
    {
        Text.At = new Vector2(0f, 23f);
        Text.FontSize = 18f;
        Text.Size = (252, 24);
        for (int i = 0; i < Balls; i++) Children = [balls[i] = new Sprite("", 27, 27) { At = new((i - 3) * Step, -10f) }];
    }

    public void Show(string text, int firstBall)
    {
        for (int i = 0; i < Balls; i++) balls[i].Picture = $"UI_BALL_{firstBall + i:00}";
        Show(text);
    }
}
