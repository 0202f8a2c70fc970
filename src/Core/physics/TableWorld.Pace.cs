namespace Felthaven.Core.Physics;

/// <summary>
/// How fast a shot is seen. While its fastest ball hurries, a frame shows one step; the slower that ball gets, the more steps, so that nobody
/// has to watch balls creep. They are the same steps, so the balls go the same ways and lie in the same places at every pace. Both players'
/// tables and the server's own keep this pace, and so their balls come to rest together.
/// </summary>
public partial class TableWorld
{
    /// <summary>From this speed of the fastest ball on, in metres a second, a frame shows no more than one step.</summary>
    const double Hurry = 4;

    /// <summary>Slower balls never look faster than those that hurry, and run out evenly in the end. A carom cloth brakes less.</summary>
    const double MostPace = 2, MostCaromPace = 2.9;

    /// <summary>When the fastest ball drops or hits another one, the rest mustn't dash off.</summary>
    const double Growth = 1.015;

    /// <summary>Balls that just touch may stand still for a moment: a shot lasts half a second at least, and so many steps.</summary>
    const int LeastSteps = 25;

    double pace = 1;

    /// <summary>Steps that are still to be shown. Below zero only a part of the last one is seen yet.</summary>
    double due;

    /// <summary>The balls before the last step, while only a part of it is seen.</summary>
    protected BallsType Earlier { get; } = new();

    /// <summary>How much of the last step is seen by now, from 0 to 1.</summary>
    protected double SeenPart => 1 + Math.Min(due, 0);

    /// <summary>One frame of the live table.</summary>
    public void Advance()
    {
        if (updatePause || (proceed_tick_num >= LeastSteps && isShotFinish()))
        {
            due = 0;
            GoOn();
            return;
        }

        KeepPace();
        due += pace;
        int inGame = CountInGame();
        do
        {
            if (due < 1) Earlier.Copy(balls);
            RollBalls();
            // The tray of a pool table keeps its own pace.
            if (IsCarom) GoOn();
            due--;
            // Whoever watches the table hears of each ball by itself, in its order.
            if (isShotFinish() || CountInGame() != inGame) due = 0;
        }
        while (due > 0);
        if (!IsCarom) GoOn();
    }

    void KeepPace()
    {
        double fastest = 0;
        // Those that sink into a pocket are out of sight.
        for (int i = 0; i < balls.nr; i++)
        {
            BallType ball = balls.ball[i];
            if (ball.in_game && ball.in_table_show && ball.in_hole == 0) fastest = Math.Max(fastest, Vect.vec_abssq(ball.v));
        }

        double most = IsCarom ? MostCaromPace : MostPace;
        // The square root of how much slower than in a hurry.
        double wanted = Math.Clamp(Math.Sqrt(Hurry / Math.Sqrt(fastest)), 1, most);
        pace = proceed_tick_num == 0 ? wanted : Math.Min(wanted, pace * Growth);
    }

    int CountInGame()
    {
        int count = 0;
        for (int i = 0; i < balls.nr; i++)
        {
            if (balls.ball[i].in_game) count++;
        }

        return count;
    }
}
