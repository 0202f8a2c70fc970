using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Server.Matches;

/// <summary>
/// Plays a made-up player's turns so that the opponent's client takes it for a person: one client alone can then show another player's aim,
/// pull and shot. It hits a ball that it may hit, and hopes.
/// </summary>
static class ScriptedPlayer
{
    const double Power = 0.6;

    /// <summary>Number of the first pack of messages, and of the first message in it: a greeting.</summary>
    const int Hello = 100000;

    const int AimSteps = 6, PullSteps = 4;
    const double FarOff = 40;

    /// <summary>Plans the whole turn. If the turn ends early, the rest of the plan does nothing.</summary>
    public static void Play(Match match)
    {
        long self = match.ShootingSeat.Player;
        double time = 1.5;
        TableWorld table = ServerTable.Set(match);
        if (match.Pool.IsBreak) Send(new rs_pvp_send_message { userSerial = self, messagePack = Hello, messageIndex = Hello }, 0);
        if (match.Pool.BallInHand)
        {
            PutAside(table);
            Vect place = table.GetCueBallPos();
            (List<byte> x, List<byte> y) = (ShotBytes.Pack(place.x), ShotBytes.Pack(place.y));
            Send(new rs_pvp_ball_inhand_b { userSerial = self, ballPosX = x, ballPosY = y }, 0.5);
        }

        if (match.PoolJudge is { } pool && pool.MustCall(match.Pool))
        {
            int pocket = match.Context.Random.Next(6);
            match.Pool = match.Pool with { CalledPocket = pocket };
            Send(new rs_pvp_call_pocket { userSerial = self, callInfo = pocket }, 0.5);
        }

        double angle = FindAngle(match, table);
        for (int step = 1; step <= AimSteps; step++)
        {
            double off = FarOff * (AimSteps - step) / AimSteps;
            Send(new rs_pvp_cue_move_b { userSerial = self, cueDir = ShotBytes.Pack(-(angle + off)) }, 0.3);
        }

        List<byte> zero = ShotBytes.Pack(0.0);
        Send(new rs_pvp_cue_spin_b { userSerial = self, hitPointX = zero, hitPointY = zero, cuePosX = zero, cuePosY = zero }, 0.3);
        for (int step = 1; step <= PullSteps; step++)
            Send(new rs_pvp_shot_move_b { userSerial = self, shotMove = ShotBytes.Pack(Power * step / PullSteps) }, 0.2);
        rq_pvp_shot_b shot = MakeShot(match.Context.Data.Parameters, table.GetCueBallPos(), angle);
        Schedule(match, time + 0.4, now => Shots.Begin(now, shot));

        void Send(Response message, double pause)
        {
            Schedule(match, time += pause, now => now.Send(message));
        }
    }

    static void Schedule(Match match, double seconds, Action<Match> action)
    {
        (long number, int turn) = (match.Number, match.Turn);
        match.Context.After(TimeSpan.FromSeconds(seconds), context =>
        {
            Match now = context.Get<Match>(number);
            if (now.Phase == MatchPhase.Aiming && now.Turn == turn) action(now);
        });
    }

    /// <summary>Aims at a ball that may be hit, if possible one that nothing hides.</summary>
    static double FindAngle(Match match, TableWorld table)
    {
        Vect cueBall = table.GetCueBallPos();
        int own = table.GetCueBallIndex();
        BallType[] targets = [.. table.GetBallsType().ball.Where(ball => ball.nr != own && ball.in_game && MayHitFirst(match, ball.nr))];
        BallType[] free =
        [
            .. targets.Where(ball =>
                table.FindFirstTouch(own, ball.r - cueBall) is { What: TouchKind.Ball } touch && touch.Number == ball.nr),
        ];
        Vect best = (free.Length > 0 ? free[match.Context.Random.Next(free.Length)] : targets[0]).r - cueBall;
        return Math.Atan2(best.x, best.y) * 180 / Math.PI;
    }

    /// <summary>At 4-ball the opponent's cue ball may not be hit first, at 3-cushion any ball may.</summary>
    static bool MayHitFirst(Match match, int ball) => match.PoolJudge is { } pool ? pool.MayHitFirst(match.Pool, ball)
        : CaromJudge.For(match.Rule) is not FourBallJudge || ball > 1;

    /// <summary>Puts the cue ball where no other ball is.</summary>
    static void PutAside(TableWorld table)
    {
        BallType[] balls = table.GetBallsType().ball;
        table.InitCueBallCenter();
        for (double y = -0.6; balls.Any(IsNear); y += 0.05) table.SetCueBallPos(0.1, y);

        bool IsNear(BallType ball) =>
            ball.nr != 0 && ball.in_game && Vect.vec_abssq(ball.r - table.GetCueBallPos()) < 4 * ball.d * ball.d;
    }

    static rq_pvp_shot_b MakeShot(PAM parameters, Vect cueBall, double angle)
    {
        List<byte> zero = ShotBytes.Pack(0.0);
        return new()
        {
            hitPointX = zero,
            hitPointY = zero,
            cueBallPosX = ShotBytes.Pack(cueBall.x),
            cueBallPosY = ShotBytes.Pack(cueBall.y),
            cueDir = ShotBytes.Pack(angle),
            cuePower = ShotBytes.Pack(Power),
            shotParam = ShotBytes.Pack((double)parameters.B8_QBMaxSpeed),
            lineParam = ShotBytes.Pack(default(Vect)),
            additionalParam1 = ShotBytes.Pack(BallPoolDef.INIT_CUTSHOT_VALUE),
            additionalParam2 = ShotBytes.Pack(BallPoolDef.INIT_MASSE_VALUE),
        };
    }
}
