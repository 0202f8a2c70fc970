namespace Felthaven.Game.Match.Carom;

/// <summary>Remembers the table after each shot, for a player who takes the last one back.</summary>
sealed class CaromSnapshots
{
    sealed record Layout(Vect[] Places, Vect[][] Turns, int CueBall, CaromTurn? Next = null);

    Layout? last, previous;

    public bool CanGoBack => previous != null;

    /// <summary>A shot begins. That turn needn't be the first one since the balls have come to rest.</summary>
    /// <param name="turn">Where this machine gives the turns.</param>
    public void Strike(CaromTurn? turn)
    {
        // Who practises may have laid out the balls himself.
        if (turn != null) last = Now();
        if (last != null) last = last with { Next = turn, CueBall = GameManager.Instant!.GetCueBallIndex() };
    }

    public void Keep()
    {
        previous = last;
        last = Now();
    }

    static Layout Now()
    {
        GameManager table = GameManager.Instant!;
        BallType[] balls = table.GetBallsType().ball;
        return new Layout([.. balls.Select(ball => ball.r)], [.. balls.Select(ball => ball.b.ToArray())], table.GetCueBallIndex());
    }

    /// <summary>Answers whose turn it was.</summary>
    public CaromTurn? BringBack()
    {
        if (previous is not { } layout) return null;
        GameManager table = GameManager.Instant!;
        for (int i = 0; i < layout.Places.Length; i++)
        {
            BallType ball = table.GetBall(i)!;
            ball.r = layout.Places[i];
            ball.v = ball.w = ball.w2 = default;
            layout.Turns[i].CopyTo(ball.b, 0);
        }

        table.SetCueBallIndex(layout.CueBall);
        last = layout;
        // In practice the players see that there is nothing more to take back.
        if (layout.Next != null) previous = null;
        return layout.Next;
    }
}
