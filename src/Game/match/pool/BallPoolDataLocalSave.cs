namespace Felthaven.Game.Match.Pool;

/// <summary>
/// Remembers the table after each shot, and puts it back to how it was before the last one: exactly, since the server plays the next shot
/// too.
/// </summary>
/// <param name="match">The match whose table it is.</param>
/// <param name="game">Under this name the layouts are stored.</param>
sealed class BallPoolDataLocalSave(PoolMatch match, string game)
{
    /// <param name="Next">The turn in which its next shot was played, where this machine gives the turns.</param>
    /// <param name="Reason">Why it was whose turn.</param>
    sealed record Layout(Vect[] Places, Vect[] Turns, bool[] InGame, int[] Groups, PoolTurn? Next = null, string Reason = "");

    Layout? last;
    Layout? previous;

    public bool CanGoBack => previous != null;

    /// <summary>Why the player has the turn that came back.</summary>
    public string Reason => last?.Reason ?? "";

    /// <summary>Where the player had put the cue ball; a turn that begins with the break would put it on its spot.</summary>
    public void PlaceCueBall()
    {
        if (last != null) GameManager.Instant!.GetBall(PoolBalls.CueBall)!.r = last.Places[PoolBalls.CueBall];
    }

    /// <summary>A shot begins. That turn needn't be the first one since the balls have come to rest.</summary>
    public void Strike(PoolTurn? turn)
    {
        // Who practises may have laid out the balls himself.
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
    /// Answers whose turn it was. In a match, asked again without a shot in between, it puts up the same table again; in practice
    /// the players see that there is nothing more to take back.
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
                // Out of the return tray first, else it would roll on there.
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

    static float[] Numbers(Vect[] vectors) => [.. vectors.SelectMany(static vector => new[] { (float)vector.x, (float)vector.y, (float)vector.z })];
}
