using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Matches;

/// <summary>Judges each shot by the rules, once, and tells the players what it has brought.</summary>
static class Judgement
{
    /// <summary>Judges a shot at pool.</summary>
    public static void Pass(Match match, rq_pvp_shot_result_b report)
    {
        if (match.Verdict != null) return;
        PoolTurn turn = match.Pool;
        BallSet lying = BallSet.Of(ShotBytes.UnpackList<Vect>(report.tableInfo)!.Select(ball => (int)ball.z));
        PoolReport shot = PoolReport.Read(turn.Table, report.contectBall, report.cushionBall, report.ballInfo);
        // Where the lists of a report contradict each other, the table counts: both players see it.
        shot = shot with { Potted = [.. shot.Potted.Where(one => one.Ball == PoolBalls.CueBall || !lying.Contains(one.Ball))] };
        PoolVerdict verdict = match.PoolJudge!.Judge(turn, shot);
        if (match.IsGuarded == true) verdict = verdict.Forgive(shot);
        Seat shooter = match.ShootingSeat;
        shooter.Score += verdict.Scored.Count;
        bool wins = match.IsRace && shooter.Score >= match.Table.game_TargetScore;
        match.Verdict = new()
        {
            Winner = wins ? match.Shooter : verdict.Winner,
            Pool = verdict.Next,
            Group = verdict.Group,
            Returned = verdict.Returned ?? 0,
            Scores = !verdict.Scored.IsEmpty,
            IsFoul = verdict.Foul != PoolFoul.None,
        };
        shooter.Potted |= turn.Table - verdict.Next.Table;
        long moved = Stakes.Count(match, verdict.Scored.Count, verdict.Foul != PoolFoul.None);
        PocketBonus.Collect(match, shot);
        if (!verdict.Scored.IsEmpty) Gauge.Fill(match);
        match.Send(ScoreOf(match, match.Shooter, moved));
        match.Race?.Score(shooter.Player, shooter.Score);
    }

    /// <summary>At pool: a player's score, and the coins that it has brought or cost.</summary>
    /// <param name="moved">Coins that have just changed hands.</param>
    public static rs_pvp_shot_precheck ScoreOf(Match match, int seat, long moved) => new()
    {
        userSerial = match.Seats[seat].Player,
        score = match.Seats[seat].Score,
        tableMoney = match.Pot,
        takeMoney = match.Seats[seat].Takings,
        takenMoney = match.Seats[1 - seat].Takings,
        changeMoney = moved,
        comboPocket = PocketBonus.PocketsOf(match),
        comboRewardIndex = PocketBonus.RewardsOf(match),
    };

    /// <summary>Judges a shot at carom.</summary>
    public static void Pass(Match match, Rule3CushionType result)
    {
        if (match.Verdict != null) return;
        CaromVerdict verdict = CaromJudge.For(match.Rule)!.Judge(
            match.Carom, result, match.Table.game_TargetScore, match.IsRace,
            EarnsMore(match.Context, match.ShootingSeat.Player, match.IsRace));
        match.Verdict = new()
        {
            Winner = verdict.Winner,
            Carom = verdict.Next,
            Scores = verdict.Points > 0,
            LostPoints = Math.Max(0, -verdict.Points),
        };
        Seat shooter = match.ShootingSeat;
        shooter.Score += verdict.Points;
        if (verdict.Points > 0) Gauge.Fill(match);
        long moved = Stakes.Count(
            match, verdict.Points, result == Rule3CushionType.RuleFoul || (result == Rule3CushionType.RuleNone && IsMiss(match)));
        match.Send(new rs_pvp_match_score
        {
            userSerial = shooter.Player,
            score = shooter.Score,
            tableMoney = match.Pot,
            takeMoney = shooter.Takings,
            takenMoney = match.Seats[1 - match.Shooter].Takings,
            changeMoney = moved,
        });
        match.Race?.Score(shooter.Player, shooter.Score);
    }

    /// <summary>
    /// At 3-cushion: whether the cue ball has touched no other ball, so that the others lie exactly as before. Without a report it is so:
    /// when a shot scores nothing, clients send its result before the report only if it was such a miss.
    /// </summary>
    static bool IsMiss(Match match)
    {
        if (CaromJudge.For(match.Rule) is not ThreeCushionJudge) return false;
        return (Shots.Foresee(match)?.Report ?? match.Report) is not { } report
            || OthersOf(report.tableInfo).SequenceEqual(OthersOf(match.Layout!.Places));

        IEnumerable<Vect> OthersOf(List<byte> places) =>
            ShotBytes.UnpackList<Vect>(places)!.Where(ball => (int)ball.z != match.CueBallOf(match.Shooter));
    }

    /// <summary>The shooter has a legendary cue, and the parameters give extra points for that here.</summary>
    public static bool EarnsMore(RequestContext context, long shooter, bool isRace)
    {
        const int Legend = 5;
        return (context.Data.Parameters.LegendAddScoreRaceOnly == SkillGameMode.All
            || (isRace && context.Data.Parameters.LegendAddScoreRaceOnly == SkillGameMode.RaceMode))
            && context.Row<BS_CUETABLE>(PlayerInfo.Of(context, shooter).equippedCueIndex).Rareness == Legend;
    }
}
