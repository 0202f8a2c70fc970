namespace Felthaven.Game.Match.Pool;

/// <summary>
/// Remembers the table after each shot, and can put it back to how it was before the last one. That has to be exact, or the next shot would
/// end differently on the server.
/// </summary>
/// <param name="game">Prefix of the settings in which the layouts are stored.</param>
sealed class BallPoolDataLocalSave(PoolMatch match, string game)
{
    /// <param name="Next">The turn in which a shot was played from this layout; null except in practice.</param>
    /// <param name="Reason">Text that showed the players why the shooter had that turn.</param>
    sealed record Layout(Vect[] Places, Vect[] Turns, bool[] InGame, int[] Groups, PoolTurn? Next = null, string Reason = "");

    Layout? last;
    Layout? previous;

    public bool CanGoBack => previous != null;

    /// <summary>After a shot was taken back: the text that said why its shooter had the turn.</summary>
    public string Reason => last?.Reason ?? "";

    /// <summary>Puts the cue ball back to where the player had placed it, since a turn with the break has moved it to its spot.</summary>
    public void PlaceCueBall()
    {
        if (last != null) GameManager.Instant!.GetBall(PoolBalls.CueBall)!.r = last.Places[PoolBalls.CueBall];
    }

    /// <summary>Called when a shot begins. Notes its turn, as turns may have passed without a shot since the last one.</summary>
    public void Strike(PoolTurn? turn)
    {
        // In practice the players may have moved the balls before the shot.
        if (turn != null) last = Now();
        if (last != null) last = last with { Next = turn, Reason = match.TurnReason };
    }

    public void LocalSaveBallData()
    {
        previous = last;
        last = Now();
        Store(last);
    }

    Layout Now()
    {
        BallType[] balls = GameManager.Instant!.GetBallsType().ball;
        return new Layout(
            [.. balls.Select(ball => ball.r)],
            [.. balls.SelectMany(ball => ball.b)],
            [.. balls.Select(ball => ball.in_game)],
            [(int)match.GetPlayer(0)!.CurrPlayBallType, (int)match.GetPlayer(1)!.CurrPlayBallType]);
    }

    /// <summary>
    /// Restores the table from before the last shot. In practice this returns that shot's turn, and works once for each shot. In a match it
    /// returns null, and a second call restores the same table.
    /// </summary>
    public PoolTurn? BackPriviousBalls()
    {
        if (previous == null) return null;
        GameManager table = GameManager.Instant!;
        match.TableBalls.Clear();
        match.HoleInBalls.Clear();
        for (int i = 0; i < previous.InGame.Length; i++)
        {
            BallType ball = table.GetBall(i)!;
            for (int axis = 0; axis < ball.b.Length; axis++) ball.b[axis] = previous.Turns[i * ball.b.Length + axis];
            if (previous.InGame[i])
            {
                // The ball has to leave the return tray first, or it would go on rolling there.
                table.InitBallCenter(ball);
                ball.r = previous.Places[i];
                match.TableBalls.Add(i);
                KWGameManager.Instant?.ShowBall(i);
            }
            else
            {
                ball.in_game = false;
                match.HoleInBalls.Add(i);
                KWGameManager.Instant?.ShowHoleInBall(i);
            }
        }

        GiveGroupsBack(previous.Groups);
        last = previous;
        if (last.Next != null) previous = null;
        Store(last);
        return last.Next;
    }

    void GiveGroupsBack(int[] groups)
    {
        for (int seat = 0; seat < groups.Length; seat++)
        {
            Player player = match.GetPlayer(seat)!;
            player.HaveBalls.Clear();
            player.CurrPlayBallType = PlayBallType.None;
            int[] potted = [.. player.HaveHoleinBalls.Except(match.TableBalls)];
            if (groups[seat] != 0) player.SetPlayBallType((PlayBallType)groups[seat], match.TableBalls);
            player.HaveHoleinBalls.AddRange(potted);
        }
    }

    void Store(Layout layout)
    {
        PrefsX.SetFloatArray($"{game}_balldata_pos", Numbers(layout.Places));
        PrefsX.SetFloatArray($"{game}_balldata_rot", Numbers(layout.Turns));
        PrefsX.SetBoolArray($"{game}_balldata_ingame_flag", layout.InGame);
        PrefsX.SetIntArray($"{game}_balldata_balltype", layout.Groups);
    }

    static float[] Numbers(Vect[] vectors) =>
        [.. vectors.SelectMany(static vector => new[] { (float)vector.x, (float)vector.y, (float)vector.z })];
}
