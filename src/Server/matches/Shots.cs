using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Server.Missions.Stages;

namespace Felthaven.Server.Matches;

/// <summary>
/// From a shot to the next turn. The clients and the server compute the shot, and the server's own result counts; another thread computes
/// it while the balls roll. Clients report when their balls have come to rest. The next turn waits for all of them, since it would freeze
/// balls that still roll.
/// </summary>
static class Shots
{
    /// <summary>No client's balls rest this much sooner than the server's own.</summary>
    static readonly TimeSpan fastestGame = TimeSpan.FromSeconds(0.5);

    static readonly TimeSpan longestShot = TimeSpan.FromSeconds(45),
        timeForOthers = TimeSpan.FromSeconds(5), timeForShooter = TimeSpan.FromSeconds(10);

    [Answers(IsSentOnce = true)]
    public static void Shoot(RequestContext context, rq_pvp_shot_b asked)
    {
        if (!ShotWords.IsShot(asked, context.Data.Parameters)) return;
        if (context.Player.Match == null) context.Player.Get<StageRun>().Shoot(asked);
        if (Relay.Turn(context) is not { } match) return;
        if (match.PoolJudge is { } judge)
        {
            if (judge.MustCall(match.Pool) && match.Pool.CalledPocket == null) return;
        }

        if (match.Now < match.HeldUntil) return;
        TableWorld table = ServerTable.Set(match);
        ServerTable.KeepCueBall(match, table, asked);
        ServerTable.KeepAim(match, table, asked);
        Begin(match, asked);
    }

    public static void Begin(Match match, rq_pvp_shot_b shot)
    {
        MatchTime.Stop(match);
        match.ShootingSeat.TimeOuts = 0;
        match.Shot = Describe(match.ShootingSeat.Player, shot);
        match.Shot.remainTime = (long)(match.TurnEnds - match.Now).TotalMilliseconds;
        match.Send(match.Shot);
        Gauge.Empty(match);
        match.Struck = match.Now;
        if (!match.Context.Get<Referee>().IsAway) match.Foreseen = Task.Run(ServerTable.Prepare(match));
        WaitForTables(match);
    }

    /// <summary>
    /// Returns what the shot does on the server's own table, and how long its balls roll; null if the server believes the clients. If the
    /// other thread hasn't finished, or the server has failed since the shot, this computes it.
    /// </summary>
    public static (rq_pvp_shot_result_b Report, TimeSpan Length)? Foresee(Match match)
    {
        if (match.Context.Get<Referee>().IsAway) return null;
        if (match.Foreseen is not { IsCompletedSuccessfully: true }) match.Foreseen = Task.FromResult(ServerTable.Prepare(match)());
        return match.Foreseen.Result;
    }

    /// <summary>The shot, as all clients get it.</summary>
    public static rs_pvp_shot_b Describe(long player, rq_pvp_shot_b shot) => new()
    {
        userSerial = player,
        hitPointX = shot.hitPointX,
        hitPointY = shot.hitPointY,
        cueBallPosX = shot.cueBallPosX,
        cueBallPosY = shot.cueBallPosY,
        cueDir = shot.cueDir,
        cuePower = shot.cuePower,
        shotParam = shot.shotParam,
        lineParam = shot.lineParam,
        additionalParam1 = shot.additionalParam1,
        additionalParam2 = shot.additionalParam2,
    };

    /// <summary>Starts or restarts the wait for the balls to rest.</summary>
    public static void WaitForTables(Match match) => match.WaitFor(MatchPhase.Rolling, longestShot);

    /// <summary>
    /// The first of a client's two reports on a shot at pool: it brings the players the score. The second one, which follows at once, ends
    /// the shot.
    /// </summary>
    [Answers(IsSentOnce = true)]
    public static void Precheck(RequestContext context, rq_pvp_shot_precheck asked)
    {
        if (Rolling(context) is not { PoolJudge: not null } match || match.SeatOf(context.Player.Serial) != match.Driver) return;
        rq_pvp_shot_result_b report = new()
        {
            contectBall = asked.contectBall,
            cushionBall = asked.cushionBall,
            ballInfo = asked.ballInfo,
            tableInfo = asked.tableInfo,
            ballDirInfo = asked.ballDirInfo,
        };
        if (IsSound(match, report) && IsExpected(match, report)) Judgement.Pass(match, report);
    }

    /// <summary>Judges a shot at carom by its result, which clients often send before the balls rest.</summary>
    [Answers(IsSentOnce = true)]
    public static void Score(RequestContext context, rq_pvp_match_score asked)
    {
        if (Rolling(context) is not { PoolJudge: null } match || match.SeatOf(context.Player.Serial) != match.Driver) return;
        bool isTrue = Foresee(match) is not { } shot || shot.Report.cushionBall == asked.result;
        if (isTrue) Judgement.Pass(match, (Rule3CushionType)asked.result);
    }

    [Answers(IsSentOnce = true)]
    public static void Report(RequestContext context, rq_pvp_shot_result_b asked)
    {
        if (Rolling(context) is not { } match || !IsSound(match, asked)) return;
        int seat = match.SeatOf(context.Player.Serial);
        if (match.Seats[seat].Report != null) return;
        match.Seats[seat].Report = Foresee(match) == null ? asked : new();
        if (seat == match.Driver && IsExpected(match, asked)) Publish(match, asked);
        if (!HaveAllReported(match))
            match.WaitFor(MatchPhase.Rolling, TimeToRest(match) + (seat == match.Driver ? timeForOthers : timeForShooter));
        else GoOn(match);
    }

    /// <summary>
    /// Called when no more reports are expected. If they came sooner than balls can rest, the next turn still waits that long.
    /// </summary>
    public static void GoOn(Match match)
    {
        if (TimeToRest(match) is var left && left > TimeSpan.Zero) match.WaitFor(MatchPhase.Rolling, left);
        else Settle(match);
    }

    /// <summary>The shortest time until an honest client's balls can rest.</summary>
    static TimeSpan TimeToRest(Match match)
    {
        DateTime rest = match.Struck + (Foresee(match)?.Length - fastestGame ?? TimeSpan.Zero);
        return rest > match.Now ? rest - match.Now : TimeSpan.Zero;
    }

    static bool HaveAllReported(Match match) => match.Seats.All(static one => one.Report != null || !one.IsPerson || !one.IsHere);

    /// <summary>Called when the balls rest on all tables, or the clients have had their time.</summary>
    public static void Settle(Match match)
    {
        int shooter = match.Shooter;
        if (match.Report == null && Choose(match) is { } chosen) Publish(match, chosen);
        if (match.Report is not { } report)
        {
            Turns.TimeOut(match);
            return;
        }

        Verdict verdict = match.Verdict!;
        // A turn without a stroke can't be taken back, but the shot before it still can.
        if (IsStroke(match.Shot!)) match.Earlier = verdict.Scores ? null : new(match.Layout, match.Pool, verdict.LostPoints);
        match.Layout = new(report.tableInfo, report.ballDirInfo);
        if (verdict.Returned > 0) match.Layout = ServerTable.PutBack(match, verdict.Returned);
        (match.Pool, match.Carom) = (verdict.Pool, verdict.Carom);
        Cards.Drop(match, match.Pool.Table);
        if ((verdict.Winner ?? (match.Shooter != shooter ? MatchTime.EndTurn(match) : null)) is { } winner)
        {
            Ending.Win(match, winner, EndReason.Played);
            return;
        }

        if (verdict.Group != PlayBallType.None)
        {
            for (int seat = 0; seat < match.Seats.Length; seat++)
                match.Send(
                    seat,
                    new rs_pvp_my_ball_group { groupType = GroupNumber(seat == shooter ? verdict.Group : PoolBalls.Other(verdict.Group)) });
        }

        Turns.Next(match, shooter);
    }

    /// <summary>As messages number the groups.</summary>
    public static int GroupNumber(PlayBallType group) => group == PlayBallType.StripeBall ? 1 : 2;

    /// <summary>A racer who runs out of time strikes with no power.</summary>
    static bool IsStroke(rs_pvp_shot_b shot) => ShotBytes.Unpack<double>(shot.cuePower) > 0;

    /// <summary>The server's own result; without one the shooter's report, then the opponent's.</summary>
    static rq_pvp_shot_result_b? Choose(Match match) =>
        Foresee(match)?.Report ?? match.Seats[match.Driver].Report ?? match.Seats[1 - match.Driver].Report;

    static void Publish(Match match, rq_pvp_shot_result_b report)
    {
        match.Report = report;
        if (match.Verdict == null)
        {
            if (match.PoolJudge != null) Judgement.Pass(match, report);
            else Judgement.Pass(match, (Rule3CushionType)report.cushionBall);
        }

        match.Send(new rs_pvp_shot_result_b
        {
            userSerial = match.ShootingSeat.Player,
            contectBall = report.contectBall,
            cushionBall = report.cushionBall,
            ballInfo = report.ballInfo,
            tableInfo = report.tableInfo,
            ballDirInfo = report.ballDirInfo,
        });
    }

    static bool IsExpected(Match match, rq_pvp_shot_result_b report) => Foresee(match) is not { } shot || IsSame(report, shot.Report);

    static bool IsSame(rq_pvp_shot_result_b one, rq_pvp_shot_result_b other) =>
        one.contectBall == other.contectBall && one.cushionBall == other.cushionBall
        && one.ballInfo.SequenceEqual(other.ballInfo) && one.tableInfo.SequenceEqual(other.tableInfo);

    static Match? Rolling(RequestContext context) => context.Player.Match is { Phase: MatchPhase.Rolling } match ? match : null;

    static bool IsSound(Match match, rq_pvp_shot_result_b report)
    {
        const int CaromBalls = 4;
        return ShotWords.IsLayout(report.tableInfo, report.ballDirInfo, match.PoolJudge is { } judge ? judge.Rack.Count + 1 : CaromBalls);
    }
}
