namespace Felthaven.Game.Rewards.Levels;

/// <summary>A ball with a level on it. Its colour is that of the level's last digit.</summary>
sealed class LevelBall : Widget
{
    /// <summary>
    /// Size of the number's disc relative to the ball, of the digits relative to the disc, and how much three digits are scaled down.
    /// </summary>
    const float Disc = 0.5f, Digits = 0.56f, ThreeDigits = 0.8f;

    readonly Sprite ball;
    readonly Label number;

    public LevelBall(int side)
    {
        Size = (side, side);
        int disc = (int)(side * Disc);
        // Slightly off the middle, like the number on a ball that has rolled.
        Vector2 place = new(side * 0.05f, -side * 0.07f);
        Children =
        [
            ball = new Sprite("ball_level_01", side, side),
            new Slab(Planes.White, disc, disc) { At = place, Colour = Palette.BallWhite },
            number = new Label("", new TextStyle(disc * Digits, Weight.Bold, Palette.Ink1)) { At = place },
        ];
        number.Object.Angles = new(0f, 0f, 8f);
    }

    public int Level
    {
        set
        {
            int digit = value % 10;
            ball.Picture = $"ball_level_{(digit == 0 ? 10 : digit):00}";
            number.Text = $"{value}";
            number.Object.Scale = new(value > 99 ? ThreeDigits : 1f);
        }
    }

    protected override void Paint(Canvas canvas) { }
}
