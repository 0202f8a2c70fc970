using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Server.Matches;

/// <summary>A table of the server's own, on which it checks what clients report.</summary>
static class ServerTable
{
    /// <summary>The pace at which players see the balls roll.</summary>
    const double StepsASecond = 50;

    const double Blur = 1e-3;

    /// <summary>An empty table, which knows where balls may lie.</summary>
    static readonly TableWorld bare = MakeBare();

    /// <summary>Returns a table with all balls where both players see them now.</summary>
    public static TableWorld Set(Match match)
    {
        TableWorld table = new() { MasseSpinWeight = match.Context.Data.Parameters.MasseSpinWeight };
        table.Enter(GameOf(match), match.Seed, randomRoll: false);
        table.RackByHand(match.Seed);
        if (match.Layout is { } layout) Place(table, layout);
        if (match.CueBall is { } cueBall)
            table.SetCueBallPos(ShotBytes.Unpack<double>(cueBall.ballPosX), ShotBytes.Unpack<double>(cueBall.ballPosY));
        if (table.IsCarom) table.SetCueBallIndex(match.CueBallOf(match.Shooter));
        return table;
    }

    static PhysicGameType GameOf(Match match) => (GameJudge.Of(match.Rule) ?? ThreeCushionJudge.Standard).Table;

    /// <summary>Where carom balls lie for the first shot, after the opening roll if the game has one.</summary>
    public static Layout OpenCarom(Match match)
    {
        PhysicGameType game = GameOf(match);
        PAM parameters = match.Context.Data.Parameters;
        bool rolls = match.IsRace ? parameters.isRaceRandomRoll : game == PhysicGameType.GAME_3CUSHION || parameters.isBall4RandomRoll;
        TableWorld table = new();
        table.Enter(game, match.Seed, rolls);
        if (rolls)
        {
            table.BeginRandomRoll(match.Seed);
            table.PlayOut([]);
        }

        BallType[] balls = table.GetBallsType().ball;
        return new(
            ShotBytes.PackList(balls.Select(ball => ball.r with { z = ball.nr }).ToList()),
            ShotBytes.PackList(balls.SelectMany(ball => ball.b).ToList()));
    }

    /// <summary>
    /// Prepares the current shot. The returned function plays it, on any thread, and returns what an honest client will report and how long
    /// the balls roll. The match may have changed by then, so the function uses nothing of it.
    /// </summary>
    public static Func<(rq_pvp_shot_result_b Report, TimeSpan Length)> Prepare(Match match)
    {
        TableWorld table = Set(match);
        Strike(table, match.Shot!, match.Pool.IsBreak);
        (CaromJudge? judge, bool isRace, bool isGuarded) = (CaromJudge.For(match.Rule), match.IsRace, match.IsGuarded == true);
        return () =>
        {
            List<int> dropped = [];
            int steps = table.PlayOut(dropped);
            table.MakeRoom(onlyLost: true);
            PoolReport report = PoolReport.Of(table, dropped);
            BallType[] listed = [.. table.GetBallsType().ball.Where(ball => ball.in_game || ball.nr == PoolBalls.CueBall)];
            rq_pvp_shot_result_b seen = new()
            {
                contectBall = report.ContactBits,
                cushionBall = judge != null ? (int)ResultOf(table, judge, isRace, isGuarded) : report.CushionBits,
                ballInfo = report.PocketBits,
                tableInfo = ShotBytes.PackList(listed.Select(ball => ball.in_game ? ball.r with { z = ball.nr } : default).ToList()),
                ballDirInfo = ShotBytes.PackList(listed.SelectMany(ball => ball.in_game ? ball.b : new Vect[3]).ToList()),
            };
            return (seen, TimeOf(steps));
        };
    }

    /// <summary>The balls begin to roll with the next step.</summary>
    public static void Strike(TableWorld table, rs_pvp_shot_b shot, bool isBreak)
    {
        if (shot.cueBallPosX.Count > 0) table.SetCueBallPos(Number(shot.cueBallPosX), Number(shot.cueBallPosY));
        table.CueAngle(Number(shot.cueDir));
        table.SetSpinStrength(Number(shot.hitPointX), Number(shot.hitPointY));
        table.SetCuePower(Number(shot.cuePower));
        table.SetWhiteBallFCV(ShotBytes.Unpack<Vect>(shot.lineParam));
        table.SetCutShotValue(Number(shot.additionalParam1));
        table.CueMasseAngle(Number(shot.additionalParam2));
        table.QueueShot(isBreak, Number(shot.shotParam));
    }

    /// <summary>How long this many steps take on the players' screens.</summary>
    public static TimeSpan TimeOf(int steps) => TimeSpan.FromSeconds(steps / StepsASecond);

    static Rule3CushionType ResultOf(TableWorld table, CaromJudge judge, bool isRace, bool isGuarded)
    {
        int cueBall = table.GetCueBallIndex();
        CaromReport shot = CaromReport.Read(table.Physic.get_3Cushion_events(), cueBall);
        Rule3CushionType result = judge.ResultOf(shot, rival: 1 - cueBall, isOver: true);
        if (isRace && judge is ThreeCushionJudge && shot.FirstBall < 0) result = Rule3CushionType.RuleFoul;
        return isGuarded && result == Rule3CushionType.RuleFoul ? Rule3CushionType.RuleNone : result;
    }

    /// <summary>
    /// Whether the shooter may put the cue ball there: only with ball in hand, and for a break only behind the head string.
    /// </summary>
    public static bool MayPlace(Match match, Vect place) =>
        match.Pool is { IsBreak: true } or { BallInHand: true } && bare.isPtInFreeBallArea(place, -Blur)
        && (!match.Pool.IsBreak || place.y <= BallPoolDef.QUEUE_BALL_INIT_Y + Blur);

    /// <summary>Puts the cue ball back if the shot had no right to move it.</summary>
    public static void KeepCueBall(Match match, TableWorld table, rq_pvp_shot_b shot)
    {
        if (shot.cueBallPosX.Count == 0) return;
        Vect place = table.GetCueBallPos(), told = PlaceOf(shot.cueBallPosX, shot.cueBallPosY);
        if (!MayPlace(match, told) && Vect.Distance(place, told) >= Blur)
            (shot.cueBallPosX, shot.cueBallPosY) = (ShotBytes.Pack(place.x), ShotBytes.Pack(place.y));
    }

    /// <summary>Makes the first ball that is hit go where the aim line shows it, not wherever a client would like it to go.</summary>
    public static void KeepAim(Match match, TableWorld table, rq_pvp_shot_b shot)
    {
        // Clients let a break stray by chance from the line that was drawn, by up to a tenth of a degree.
        const double Straying = 0.11;
        Vect told = ShotBytes.Unpack<Vect>(shot.lineParam);
        if (match.PoolJudge == null || told == default) return;
        if (shot.cueBallPosX.Count > 0) table.SetCueBallPos(Number(shot.cueBallPosX), Number(shot.cueBallPosY));
        Vect way = WayAt(0);
        double allowed = Vect.Distance(way, WayAt(-Straying)) + Vect.Distance(way, WayAt(Straying)) + Blur;
        if (Vect.Distance(Vect.vec_unit(told), way) > allowed) shot.lineParam = ShotBytes.Pack(way);

        Vect WayAt(double aside)
        {
            (double x, double y) = Math.SinCos((Number(shot.cueDir) + aside) * Math.PI / 180);
            return table.WayOf(table.FindFirstTouch(table.GetCueBallIndex(), new(x, y, 0)));
        }
    }

    /// <summary>Spots a ball again, as clients do before the next turn.</summary>
    public static Layout PutBack(Match match, int ball)
    {
        Vect spot = Set(match).Find9BallSpot() with { z = ball };
        return new(
            [.. match.Layout!.Places, .. ShotBytes.Pack(spot)],
            [.. match.Layout.Turns, .. ShotBytes.PackList(NewBalls.Pool(1)[0].b.ToList())]);
    }

    public static Vect PlaceOf(List<byte> x, List<byte> y) => new(Number(x), Number(y), 0);

    static double Number(List<byte> bytes) => ShotBytes.Unpack<double>(bytes);

    static TableWorld MakeBare()
    {
        TableWorld table = new();
        table.InitFreeBallArea();
        return table;
    }

    /// <summary>Puts the balls where the layout has them, and takes all others off the table.</summary>
    public static void Place(TableWorld table, Layout layout)
    {
        List<Vect> places = ShotBytes.UnpackList<Vect>(layout.Places)!, turns = ShotBytes.UnpackList<Vect>(layout.Turns)!;
        BallType[] balls = table.GetBallsType().ball;
        foreach (BallType ball in balls) ball.in_game = false;
        for (int place = 0; place < places.Count; place++)
        {
            BallType ball = balls[(int)places[place].z];
            ball.in_game = true;
            ball.r = places[place] with { z = 0 };
            // A potted cue ball comes without a rotation. Keep the old one, or it would count as potted when placed again.
            if (turns[place * 3] == default) continue;
            for (int axis = 0; axis < 3; axis++) ball.b[axis] = turns[(place * 3) + axis];
        }
    }
}
