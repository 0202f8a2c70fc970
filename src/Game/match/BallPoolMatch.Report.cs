namespace Felthaven.Game.Match;

/// <summary>What a shot has done, for whoever judges it.</summary>
public sealed partial class BallPoolMatch
{
    readonly List<int> cushionBalls = [];
    readonly List<PottedBall> pottedBalls = [];
    readonly List<Vect> tablePosList = [];
    readonly List<Vect> tableRotList = [];
    int firstContact = -1;

    protected override void OnShotFinished()
    {
        GameManager table = GameManager.Instant!;
        NoteCushions(table);
        pottedBalls.Clear();
        foreach (int ball in sendHoleInBalls)
        {
            // One that is back on the table has no pocket any more.
            if (table.GetBall(ball)!.in_hole_store is var pocket and not 0) pottedBalls.Add(new PottedBall(ball, EightBall.GamePocket(pocket)));
        }

        NoteLayout(table);
        firstContact = table.Physic.first_collision_ball_id();
        if (exerciseMatch != null) exerciseMatch.TurnEnd(sendHoleInBalls, firstContact, cushionBalls);
        else Report();
        base.OnShotFinished();
    }

    protected override void KeepLayout()
    {
        if (CurrMatchType == MatchType.MissionStage) return;
        snapshots.LocalSaveBallData();
        PrefsX.DeleteKey(BallPoolDataLocalSave.BALL8_SHOT_KEY);
    }

    /// <summary>The connection is back; the server may have missed it.</summary>
    public override void MatchKeepRejoinShotResult() =>
        NetworkSession.Instant.On_rq_pvp_shot_result_b(firstContact, pottedBalls, cushionBalls, tablePosList, tableRotList);

    void Report()
    {
        NetworkSession.Instant.On_rq_pvp_shot_precheck(firstContact, pottedBalls, cushionBalls, tablePosList, tableRotList);
        MatchKeepRejoinShotResult();
    }

    /// <summary>Object balls that met a cushion, and the cue ball where it met one before any ball.</summary>
    void NoteCushions(GameManager table)
    {
        cushionBalls.Clear();
        for (int i = 1; i < table.GetBallCount(); i++)
        {
            if (table.GetBall(i)!.wallcnt > 0) cushionBalls.Add(i);
        }

        if (table.Physic.is_queball_first_wall_collision()) cushionBalls.Add(EightBall.CueBall);
    }

    /// <summary>Place and number of each ball on the table, and how it has rolled. A lost cue ball stands in the middle.</summary>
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
            else if (i == EightBall.CueBall)
            {
                tablePosList.Add(table.GetInitCueBallCenter());
                tableRotList.AddRange([default, default, default]);
            }
        }
    }
}
