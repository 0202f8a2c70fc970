namespace Felthaven.Game.Match.Carom;

/// <summary>Remembers the table after each shot, for a player who takes the last one back.</summary>
sealed class CaromSnapshots
{
    sealed record Layout(Vect[] Places, Vect[][] Turns, int CueBall, CaromTurn? Next = null);

    Layout? last, previous;

    public bool CanGoBack => previous != null;

    /// <summary>Called when a shot begins. Notes its turn, as turns may have passed without a shot since the last one.</summary>
    /// <param name="turn">Null except in practice, where no server gives the turns.</param>
    public void Strike(CaromTurn? turn)
    {
        // In practice the players may have moved the balls before the shot.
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

    /// <summary>Restores the table from before the last shot. Returns that shot's turn in practice, otherwise null.</summary>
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
        // In practice only one shot can be taken back. This switches the button for it off.
        if (layout.Next != null) previous = null;
        return layout.Next;
    }
}
