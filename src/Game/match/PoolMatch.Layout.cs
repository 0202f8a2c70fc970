namespace Felthaven.Game.Match;

/// <summary>The opponent's table after his shot. Both have played it from the same bits, so that there should be nothing to mend.</summary>
public abstract partial class PoolMatch
{
    TableLayout? reported;

    public override void RecvTurnUserPosAndRotate(List<int> ballInfo, List<byte> tableInfo, List<byte> ballDirInfo)
    {
        if (isExerciseMatch || isMyTurn) return;
        reported = TableLayout.Read(tableInfo, ballDirInfo, GameManager.Instant!.GetBallCount());
        if (GetMatchState is MatchState.TurnWait or MatchState.ShotResultWait) TakeLayout();
    }

    void TakeLayout()
    {
        if (reported is not { } layout) return;
        reported = null;
        // Even a ball that is put where it lies would lose bits that the other table keeps.
        if (layout.FindDifference(GameManager.Instant!) is not { } difference) return;
        Stage.Log.Error($"The tables differ after a shot: {difference}");
        List<int> before = [.. TableBalls];
        PutBalls(layout);
        foreach (int ball in HoleInBalls.Where(ball => ball != PoolBalls.CueBall && before.Contains(ball)).ToArray()) OnPotted(ball);
    }

    /// <summary>All balls go where the layout has them; those that it doesn't know lie in the return.</summary>
    void PutBalls(TableLayout layout)
    {
        GameManager table = GameManager.Instant!;
        TableBalls.Clear();
        HoleInBalls.Clear();
        // First all out of the return: a ball that stays listed there would let later ones jam behind it.
        for (int i = 0; i < table.GetBallCount(); i++) table.InitBallCenter(table.GetBall(i)!);
        int parked = 0;
        for (int i = 0; i < table.GetBallCount(); i++)
        {
            BallType ball = table.GetBall(i)!;
            if (layout.Balls[i] is { } place)
            {
                ball.r = place.Place;
                place.Turns.CopyTo(ball.b, 0);
                TableBalls.Add(i);
                KWGameManager.Instant?.ShowBall(i);
                continue;
            }

            ball.in_game = false;
            HoleInBalls.Add(i);
            // The cue ball comes back with the next turn.
            if (i == PoolBalls.CueBall)
            {
                KWGameManager.Instant?.HideBall(i);
                continue;
            }

            table.Physic.force_position_holein_outlet(ball, parked++);
            KWGameManager.Instant?.ShowHoleInBall(i);
        }

        foreach (Player player in players) player.KeepBalls(TableBalls);
    }
}
