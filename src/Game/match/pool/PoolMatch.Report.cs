using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Match.Pool;

/// <summary>Reports what a shot has done: to the server in a match, else to the practice.</summary>
public sealed partial class PoolMatch
{
    readonly List<Vect> tablePosList = [];
    readonly List<Vect> tableRotList = [];
    PoolReport report = new(0, default, []);

    protected override void OnShotFinished()
    {
        GameManager table = GameManager.Instant!;
        report = PoolReport.Of(table, sendHoleInBalls);
        NoteLayout(table);
        PoolVerdict shot = Assess(AsJudged(report));
        if (forgivenBy != null) InGameUI.Instant?.ShowFoulGuard(forgivenBy);
        RaceShotBack.Instant?.ShotScoreSuccess(!shot.Scored.IsEmpty);
        if (practice != null) practice.TurnEnd(shot);
        else Report();
        base.OnShotFinished();
    }

    /// <summary>
    /// In a match, reduces a report to what its message can hold. The server judges by that, and players shouldn't read of a foul that it
    /// doesn't see.
    /// </summary>
    PoolReport AsJudged(PoolReport seen) => practice != null ? seen : seen.AsTold(struck.Table);

    PoolVerdict Assess(PoolReport seen)
    {
        PoolVerdict shot = Judge.Judge(struck, seen);
        forgivenBy = shot.Foul != PoolFoul.None && shot.Forgive(seen).Foul == PoolFoul.None ? Guard : null;
        if (forgivenBy != null) shot = shot.Forgive(seen);
        verdict = shot;
        return shot;
    }

    void Foresee()
    {
        ForeseenShot end = GameManager.Instant!.Foresee();
        PoolReport seen = AsJudged(PoolReport.Of(end, end.Dropped));
        commentary.Begin(seen, Judge.Judge(struck, seen));
    }

    protected override void KeepLayout()
    {
        if (CurrMatchType != MatchType.MissionStage) snapshots.LocalSaveBallData();
    }

    /// <summary>Sends the result of the shot and the places of the balls to the server.</summary>
    public override void MatchKeepRejoinShotResult() => NetworkSession.Instant.On_rq_pvp_shot_result_b(report, tablePosList, tableRotList);

    void Report()
    {
        NetworkSession.Instant.On_rq_pvp_shot_precheck(report, tablePosList, tableRotList);
        MatchKeepRejoinShotResult();
    }

    /// <summary>
    /// Notes place, number and rotation of each ball on the table. A potted cue ball is listed in the middle, without rotation.
    /// </summary>
    void NoteLayout(GameManager table)
    {
        tablePosList.Clear();
        tableRotList.Clear();
        for (int i = 0; i < table.GetBallCount(); i++)
        {
            BallType ball = table.GetBall(i)!;
            if (ball.in_game)
            {
                tablePosList.Add(new Vect(ball.r.x, ball.r.y, i));
                tableRotList.AddRange(ball.b);
            }
            else if (i == PoolBalls.CueBall)
            {
                tablePosList.Add(table.GetInitCueBallCenter());
                tableRotList.AddRange([default, default, default]);
            }
        }
    }
}
