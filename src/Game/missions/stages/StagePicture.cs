using Felthaven.Core.Rules.Stages;
using Felthaven.Core.Strategy;

namespace Felthaven.Game.Missions.Stages;

/// <summary>A small map of a stage's first wave: where its balls lie, and a path that solves it.</summary>
sealed class StagePicture : Widget
{
    const float LineWide = 3.5f, Sight = 15f;

    static readonly string[] balls = ["UI_BALL_00", "ball_yellow", "ball_red", "ball_red"];

    readonly List<Vector2> way = [];
    IReadOnlyList<StageBall> places = [];

    public StagePicture(int width, int height) => Size = (width, height);

    float Scale => Width / (float)BallPoolDef.TABLE_L;

    public void Show(StageFile stage)
    {
        StageWave wave = stage.waves[0];
        places = wave.initballs ?? [];
        way.Clear();
        if (wave.nohintpopup || wave.Answer is not { } answer) return;
        StageTrial table = new(stage.gamemode == GameMode.Mode4Ball);
        table.LayOut(wave);
        way.AddRange(table.WayOf(answer).Select(PlaceOf));
    }

    protected override void Paint(Canvas canvas)
    {
        for (int i = 1; i < way.Count; i++) canvas.Line(way[i - 1], way[i], LineWide, Palette.Chalk);
        for (int i = 1; i < way.Count - 1; i++) canvas.Sprite("sight", Rect.Centred(way[i], Sight, Sight), Palette.Chalk);
        float side = (float)BallPoolDef.BALL_CUSHION3_D * Scale * 1.5f;
        foreach (StageBall ball in places)
            canvas.Sprite(balls[ball.Index], Rect.Centred(PlaceOf(new Vect(ball.X, ball.Y, 0)), side, side), Colour);
    }

    /// <summary>The table's long side runs from left to right, as in a match.</summary>
    Vector2 PlaceOf(Vect point) => new((float)point.y * Scale, (float)-point.x * Height / (float)BallPoolDef.TABLE_W);
}
