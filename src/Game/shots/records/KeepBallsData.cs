/*
 * Keeps a ball's state from before a shot, so that the table can be laid out again and the shot
 * stored in a record. Of copies a live ball, PassFields carries the state to or from a record's
 * named fields, and PassExactly carries the numbers that move the ball without names. When a
 * record is read, PassFields runs first, and the exact numbers, if the record has them, then
 * replace its values.
 */
namespace Felthaven.Game.Shots.Records;

/// <summary>A ball as it lay right before a shot.</summary>
public sealed class KeepBallsData
{
    const int Axes = 3;

    public Vect r { get; private set; }

    /// <summary>The ball's own axes, which show how it is turned.</summary>
    public Vect[] b { get; } = new Vect[Axes];

    /// <summary>The ball's spin: even a ball that lies still may turn on its spot.</summary>
    public Vect w { get; private set; }
    public int nr { get; private set; }
    public bool in_game { get; private set; }
    public int in_hole { get; private set; }
    public int in_hole_store { get; private set; }
    public int in_outlet { get; private set; }

    internal static KeepBallsData Of(BallType ball)
    {
        KeepBallsData kept = new()
        {
            r = ball.r,
            w = ball.w,
            nr = ball.nr,
            in_game = ball.in_game,
            in_hole = ball.in_hole,
            in_hole_store = ball.in_hole_store,
            in_outlet = ball.in_outlet_state,
        };
        ball.b.CopyTo(kept.b, 0);
        return kept;
    }

    /// <summary>
    /// Serves both directions, because each Pass returns the value to keep. The spin isn't among
    /// these fields, so without the exact text it stays zero.
    /// </summary>
    internal void PassFields(RecordField field)
    {
        r = field.Pass("pos", r);
        double[] axes = field.Pass("rot", b.SelectMany(static axis => new[] { axis.x, axis.y, axis.z }).ToArray());
        // The nine numbers lie axis after axis: axis 1 takes places 3, 4 and 5. Places beyond the
        // end of a short list give 0.
        for (int i = 0; i < Axes; i++) b[i] = new(At(3 * i), At((3 * i) + 1), At((3 * i) + 2));
        nr = field.Pass("nr", nr);
        in_game = field.Pass("in_game", in_game);
        in_hole = field.Pass("in_hole", in_hole);
        in_hole_store = field.Pass("in_hole_store", in_hole_store);
        in_outlet = field.Pass("in_outlet", in_outlet);

        double At(int place) => place < axes.Length ? axes[place] : 0;
    }

    /// <summary>
    /// Hands over 15 numbers: the position, three axes, then the spin. Writing and reading both
    /// rely on this order, so changing it makes stored texts unreadable.
    /// </summary>
    internal void PassExactly(Func<double, double> number)
    {
        r = Pass(r);
        for (int i = 0; i < Axes; i++) b[i] = Pass(b[i]);
        w = Pass(w);

        Vect Pass(Vect vector) => new(number(vector.x), number(vector.y), number(vector.z));
    }
}
