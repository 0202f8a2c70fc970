using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Table.Effects;

/// <summary>
/// A light around a pocket. Switched on, it swells, fades and switches itself off. It is drawn below the balls on the table.
/// </summary>
sealed class PocketLight : Visual
{
    const float Rise = 0.12f, Life = 0.62f, Strongest = 0.7f;

    static readonly Colour lamp = 0xFFE9A8;

    readonly Rect area;
    float age;

    public PocketLight(TableShape.Hole pocket)
    {
        Queue = TableQueue.Raised + 1;
        On = false;
        // The pocket's opening takes up half of the picture's width.
        float side = 4f * (float)pocket.Radius;
        area = Rect.Centred(side, side);
        Object.Position = new Vector3((float)pocket.X, (float)-pocket.Y, 0f);
        // Turned so that most of the light falls on the cloth, and none beside the table.
        Object.Angles = new Vector3(0f, 0f, float.RadiansToDegrees(MathF.Atan2(Math.Sign(pocket.Y), -Math.Sign(pocket.X))));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        age = 0f;
    }

    protected override void OnMotion()
    {
        age += Clock.Delta;
        if (age >= Life) On = false;
    }

    protected override void Paint(Canvas canvas) =>
        canvas.Sprite("pocket_light", area, lamp.Faded(Strongest * MathF.Min(age / Rise, (Life - age) / (Life - Rise))));
}
