namespace Felthaven.Core.Physics;

/// <summary>
/// Predicts where the cue ball will go, before it is struck. The stroke that is being prepared is played at once, on copies of
/// the balls and by a simulation of its own: the table itself doesn't change, and a preview may be asked for at any time.
/// <para>
/// A carom player sees the cue ball's way after its first contact as a row of points: one for each step of the simulation, and
/// more points for better players and cues. Once the cue ball has met a ball, the others are taken away, unless kisses are shown.
/// </para>
/// The row stays as long as nothing changes. Each question is compared with the last one, places of the balls included, so
/// nobody has to tell the preview that the cue was turned or a ball moved.
/// </summary>
public sealed class ShotPreview(PhysicGameType game)
{
    /// <summary>What the preview depends on, besides the places of the balls.</summary>
    /// <param name="CueBall">Its index.</param>
    /// <param name="Stroke">What the cue will give the cue ball.</param>
    /// <param name="Cut">Cut value of the shot.</param>
    /// <param name="Points">How many points the player sees.</param>
    /// <param name="ExtraPoints">How many more points a character adds at the end.</param>
    /// <param name="Kisses">Whether the other balls stay on the table, so that the cue ball may meet them again.</param>
    public readonly record struct Question(int CueBall, Stroke Stroke, double Cut, int Points, int ExtraPoints, bool Kisses);

    readonly BallPhysic physic = CreatePhysic(game);
    readonly BallsType balls = new() { gametype = game };
    readonly ObstaclesType obstacles = new();
    readonly List<Vect> places = [];
    readonly List<SimulBallData> way = [];
    Question answered;

    /// <summary>Only the first <see cref="Count"/> points are valid; the rest is left from longer ways.</summary>
    public IReadOnlyList<SimulBallData> Way => way;

    public int Count { get; private set; }

    /// <summary>How many of the <see cref="Count"/> points come from a character. They are the last ones of the way.</summary>
    public int ExtraCount { get; private set; }

    /// <param name="widestGap">Between two points, in metres.</param>
    public void Foresee(BallsType live, BordersType walls, ObstaclesType around, Question question, float widestGap)
    {
        bool isKnown = question == answered;
        isKnown &= NotePlaces(live, around);
        if (isKnown) return;
        answered = question;
        LayOut(live, around);
        BallType cueBall = balls.ball[question.CueBall];
        Strike(cueBall, question.Stroke, question.Cut);
        Count = 0;
        int most = question.Points + question.ExtraPoints + 1, cushions = 0;
        bool hasTouched = false;
        for (int step = 0; Count < most && (hasTouched || cueBall.v != default); step++)
        {
            physic.proceed_dt(balls, walls, obstacles, TableWorld.StepTime, step);
            bool hasMetBall = physic.first_collision_ball_id() >= 0;
            if (hasMetBall && !question.Kisses) TakeAwayAllBut(cueBall);
            hasTouched = hasMetBall || physic.is_queball_first_wall_collision();
            if (!hasTouched) continue;
            if (Count == way.Count) way.Add(new SimulBallData());
            SimulBallData point = way[Count++];
            (point.r, point.wall_colli) = (cueBall.r with { z = 0 }, cueBall.wallcnt != cushions);
            cushions = cueBall.wallcnt;
        }

        DrawTogether(widestGap);
        ExtraCount = Math.Max(Count - question.Points - 1, 0);
    }

    /// <summary>The direction in which a lone ball leaves the first cushion or obstacle; zero if it meets none soon.</summary>
    public Vect ForeseeRebound(BallType ball, BordersType walls, ObstaclesType around, Stroke stroke, double cut)
    {
        const int MostSteps = 100;
        LayOut(new BallsType { nr = 1, ball = [ball] }, around);
        places.Clear();
        BallType alone = balls.ball[0];
        Strike(alone, stroke, cut);
        for (int step = 0; step < MostSteps; step++)
        {
            physic.proceed_dt(balls, walls, obstacles, TableWorld.StepTime, step);
            if (alone.wallcnt > 0 || alone.obscollicnt > 0) return Vect.vec_unit(alone.v);
        }

        return default;
    }

    static BallPhysic CreatePhysic(PhysicGameType game)
    {
        BallPhysic physic = new() { RecordsEvents = false };
        physic.set_physic_mode((physic_mode)game);
        return physic;
    }

    /// <summary>Notes where everything lies, and returns whether that is the same as at the last question.</summary>
    bool NotePlaces(BallsType live, ObstaclesType around)
    {
        int count = live.nr + around.obs.Count;
        bool isSame = count == places.Count;
        while (places.Count < count) places.Add(default);
        if (places.Count > count) places.RemoveRange(count, places.Count - count);
        for (int i = 0; i < count; i++)
        {
            Vect place = i < live.nr ? live.ball[i].r : around.obs[i - live.nr].r;
            isSame &= place == places[i];
            places[i] = place;
        }

        return isSame;
    }

    void LayOut(BallsType live, ObstaclesType around)
    {
        if (balls.ball.Length < live.nr) balls.ball = [.. Enumerable.Range(0, live.nr).Select(static _ => new BallType())];
        balls.nr = live.nr;
        for (int i = 0; i < live.nr; i++)
        {
            balls.ball[i].Copy(live.ball[i]);
            balls.ball[i].ForgetContacts();
        }

        while (obstacles.obs.Count < around.obs.Count) obstacles.obs.Add(new ObstacleType());
        if (obstacles.obs.Count > around.obs.Count) obstacles.obs.RemoveRange(around.obs.Count, obstacles.obs.Count - around.obs.Count);
        for (int i = 0; i < around.obs.Count; i++) obstacles.obs[i].Copy(around.obs[i]);
    }

    void Strike(BallType ball, Stroke stroke, double cut)
    {
        physic.reset_first_collision_ball_id();
        physic.reset_queball_first_wall_collision();
        physic.set_cueball_index(ball.nr);
        physic.set_cutshot_value(cut);
        ball.Strike(stroke);
    }

    void TakeAwayAllBut(BallType cueBall)
    {
        for (int i = 0; i < balls.nr; i++) balls.ball[i].in_game = balls.ball[i] == cueBall;
    }

    /// <summary>Moves the points of a fast ball closer together: far apart they wouldn't read as one way.</summary>
    void DrawTogether(float widestGap)
    {
        Vect course = default;
        for (int i = 1; i < Count; i++)
        {
            SimulBallData from = way[i - 1], to = way[i];
            Vect along = Vect.vec_unit((to.r - from.r) with { z = 0 });
            float distance = (float)Vect.Distance(from.r, to.r);
            if (!to.wall_colli)
            {
                if (distance > widestGap) to.r = from.r + along * widestGap;
                if (along != default) course = along;
            }
            else if (i >= 2 && distance > widestGap + 0.01f)
            {
                // Inserts a point on the way to the cushion. The last point of the row drops out for it.
                for (int k = Count - 1; k > i; k--) way[k].Copy(way[k - 1]);
                to.wall_colli = false;
                to.r = from.r + (course != default ? course : along) * widestGap;
            }
        }
    }
}
