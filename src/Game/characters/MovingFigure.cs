namespace Felthaven.Game.Characters;

/// <summary>A character's portrait that sways a little, and can jump.</summary>
sealed class MovingFigure : Widget
{
    const float Lean = 1.6f, Breath = 2.6f;
    const float JumpTime = 0.5f, JumpHeight = 0.16f;

    float age, jump = 1f;

    public MovingFigure(int side)
    {
        Size = (side, side);
        Pivot = Pivot.Bottom;
    }

    /// <summary>Sprite of a portrait without a background.</summary>
    public string Figure { get; set; } = "";

    /// <param name="delay">Seconds until the jump.</param>
    public void Jump(float delay = 0f) => jump = -delay / JumpTime;

    protected override void OnMotion()
    {
        age += Clock.RealDelta;
        Object.Angles = new Vector3(0f, 0f, Lean * MathF.Sin(age / Breath * MathF.Tau));
        if (jump < 1f) jump = MathF.Min(1f, jump + Clock.RealDelta / JumpTime);
    }

    protected override void Paint(Canvas canvas)
    {
        float above = jump is > 0f and < 1f ? JumpHeight * 4f * jump * (1f - jump) : 0f;
        canvas.Sprite(Figure, Area with { Y = Area.Y + above * Height }, Colour);
    }
}
