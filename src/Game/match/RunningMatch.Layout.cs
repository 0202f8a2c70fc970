namespace Felthaven.Game.Match;

/// <summary>
/// How a shot has ended by the server's word. All tables have played it from the same bits, so that there should be nothing to mend; where there
/// is, the server's table counts, for the shooter too: the next shot is judged on that one.
/// </summary>
public abstract partial class RunningMatch
{
    rs_pvp_shot_result_b? told;

    public void TakeReport(rs_pvp_shot_result_b report)
    {
        if (isExerciseMatch) return;
        told = report;
        if (GetMatchState is MatchState.TurnWait or MatchState.ShotResultWait) TakeLayout();
    }

    /// <summary>The next shot begins.</summary>
    protected void ForgetLayout() => told = null;

    protected void TakeLayout()
    {
        if (told is not { } report) return;
        told = null;
        // Even a ball that is put where it lies would lose bits that the other table keeps.
        if (BallLayout.Read(report.tableInfo, report.ballDirInfo, GameManager.Instant!.GetBallCount()) is not { } layout
            || layout.FindDifference(GameManager.Instant) is not { } difference) return;
        Stage.Log.Error($"The tables differ after a shot: {difference}");
        Correct(layout, report);
    }

    private protected virtual void Correct(BallLayout layout, rs_pvp_shot_result_b report) { }
}
