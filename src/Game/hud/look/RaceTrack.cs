namespace Felthaven.Game.Hud.Look;

/// <summary>The rail that shows a race. Each racer is a ball, which rolls from 0 points towards the number that wins.</summary>
public sealed class RaceTrack : Widget
{
    const float Start = 132f, Length = 358f;

    const float Ball = 24f;
    const float SlideTime = 0.6f;
    const float BobTime = 0.3f, BobHeight = 3f;

    readonly (float Place, float From, float Goal, float Time)[] marks;
    readonly float beside;

    /// <summary>Show the points of the best other racer and of the player, above their balls.</summary>
    readonly Badge[] balloons =
        [Balloon("LeaderScore", Palette.Ink4, TextStyles.Badge), Balloon("OwnScore", Palette.One, TextStyles.Badge.OnChalk())];
    readonly (int Mark, int Score)[] shown = [(-1, -1), (-1, -1)];
    readonly bool[] isThere;

    /// <param name="most">The largest number of racers.</param>
    /// <param name="beside">Distance between the balls of racers with equal points.</param>
    public RaceTrack(int most, float beside)
    {
        (marks, isThere, this.beside) = (new (float, float, float, float)[most], new bool[most], beside);
        Name = "Track";
        Children = [.. balloons];
    }

    /// <summary>Number of the ball that stands for the player or the player's club. It is drawn over the others.</summary>
    public int Own { get; set; }

    /// <summary>Points that win.</summary>
    public int Goal { get; private set; } = 1;

    /// <summary>Empties the rail, and sets how many points win.</summary>
    public void Prepare(int goal)
    {
        Goal = Math.Max(1, goal);
        Array.Fill(isThere, false);
        Array.Fill(marks, (Start, Start, Start, SlideTime));
    }

    public bool IsSliding(int mark) => marks[mark].Time < SlideTime;

    /// <summary>Where the middle of a racer's ball is.</summary>
    public float PlaceOf(int mark) => marks[mark].Place;

    /// <param name="mark">Number of the racer's ball.</param>
    /// <param name="score">The racer's points.</param>
    /// <param name="same">How many racers with equal points stand before this one.</param>
    public void Put(int mark, int score, int same)
    {
        isThere[mark] = true;
        if (!IsSliding(mark)) marks[mark].Place = Spot(score) + (beside * same);
    }

    public void Slide(int mark, int score) => marks[mark] = (marks[mark].Place, marks[mark].Place, Spot(score), 0f);

    /// <summary>Shows a racer's points above the ball, if there are any. Balloon 0 is for the best other racer, 1 for the player.</summary>
    public void ShowScore(int balloon, int mark, int score)
    {
        if (shown[balloon] == (mark, score)) return;
        shown[balloon] = (mark, score);
        balloons[balloon].On = mark >= 0 && score > 0;
        balloons[balloon].Text = $"{score}";
    }

    /// <summary>Where the ball of a racer with this many points belongs. The last shot may bring more points than are needed.</summary>
    public float Spot(int score) => Start + (Math.Min(score, Goal) * (Length / Goal));

    protected override void OnMotion()
    {
        for (int mark = 0; mark < marks.Length; mark++)
        {
            if (!IsSliding(mark)) continue;
            float time = MathF.Min(marks[mark].Time + Clock.Delta, SlideTime);
            marks[mark].Time = time;
            marks[mark].Place = float.Lerp(marks[mark].From, marks[mark].Goal, Curve.EaseInOut.At(time / SlideTime));
        }

        for (int i = 0; i < balloons.Length; i++)
        {
            if (shown[i].Mark < 0) continue;
            float bob = BobHeight * MathF.Abs(MathF.Sin(Clock.Game * MathF.PI / (2 * BobTime)));
            balloons[i].At = new Vector2(PlaceOf(shown[i].Mark), Ball + 1f + bob);
        }
    }

    protected override void Paint(Canvas canvas)
    {
        const float Half = 4f;
        canvas.Plane(Planes.Rail, Rect.Between(Start - Half, -Half, Start + Length + Half, Half), Colour);
        PaintSight(canvas, 0);
        PaintSight(canvas, Goal / 2);
        PaintSight(canvas, Goal);
        for (int mark = marks.Length - 1; mark >= 0; mark--)
            if (mark != Own) PaintBall(canvas, mark, "UI_4ball_rank_user");
        PaintBall(canvas, Own, "UI_4ball_rank_player");
    }

    void PaintBall(Canvas canvas, int mark, string ball)
    {
        if (isThere[mark]) canvas.Sprite(ball, Rect.Centred(new Vector2(PlaceOf(mark), 0f), Ball, Ball), Colour);
    }

    void PaintSight(Canvas canvas, int score) =>
        canvas.Sprite("sight", Rect.Centred(new Vector2(Spot(score), 0f), 7f, 7f), Palette.QuietOnInk.Faded(Colour.Alpha));

    static Badge Balloon(string name, Colour face, TextStyle letters)
    {
        Badge balloon = new() { Name = name, Face = face, Beneath = Palette.Ink1, Height = 20, Sides = 10, On = false };
        balloon.Label.Style = letters;
        return balloon;
    }
}
