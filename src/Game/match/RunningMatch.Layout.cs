namespace Felthaven.Game.Match;

/// <summary>The opponent's table after his shot. Both have played it from the same bits, so that there should be nothing to mend.</summary>
public abstract partial class RunningMatch
{
    BallLayout? reported;

    public void RecvTurnUserPosAndRotate(List<byte> tableInfo, List<byte> ballDirInfo)
    {
        if (isExerciseMatch || isRaceMatch || isMyTurn) return;
        reported = BallLayout.Read(tableInfo, ballDirInfo, GameManager.Instant!.GetBallCount());
        if (GetMatchState is MatchState.TurnWait or MatchState.ShotResultWait) TakeLayout();
    }

    /// <summary>The next shot begins.</summary>
    protected void ForgetLayout() => reported = null;

    protected void TakeLayout()
    {
        if (reported is not { } layout) return;
        reported = null;
        // Even a ball that is put where it lies would lose bits that the other table keeps.
        if (layout.FindDifference(GameManager.Instant!) is not { } difference) return;
        Stage.Log.Error($"The tables differ after a shot: {difference}");
        Correct(layout);
    }

    /// <summary>The shooter's table counts.</summary>
    private protected virtual void Correct(BallLayout layout) { }
}
