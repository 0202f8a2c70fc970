namespace Felthaven.Game.Match;

/// <summary>
/// Compares the table after a shot with the server's. All tables compute a shot from exactly the same numbers, so they should agree. If
/// they don't, the server's table counts, for the shooter too: the next shot is judged on it.
/// </summary>
public abstract partial class RunningMatch
{
    rs_pvp_shot_result_b? serverReport;

    public void TakeReport(rs_pvp_shot_result_b report)
    {
        if (isExerciseMatch) return;
        serverReport = report;
        if (GetMatchState is MatchState.TurnWait or MatchState.ShotResultWait) TakeLayout();
    }

    /// <summary>Drops the last shot's report when the next shot begins.</summary>
    protected void ForgetLayout() => serverReport = null;

    protected void TakeLayout()
    {
        if (serverReport is not { } report) return;
        serverReport = null;
        // If nothing differs, no ball is touched: putting a ball down, even in its place, resets values that the opponent's table keeps.
        if (BallLayout.Read(report.tableInfo, report.ballDirInfo, GameManager.Instant!.GetBallCount()) is not { } layout
            || layout.FindDifference(GameManager.Instant) is not { } difference) return;
        Stage.Log.Error($"The tables differ after a shot: {difference}");
        Correct(layout, report);
    }

    private protected virtual void Correct(BallLayout layout, rs_pvp_shot_result_b report) { }
}
