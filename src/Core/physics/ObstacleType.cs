namespace Felthaven.Core.Physics;

/// <summary>A ball-sized obstacle, such as a skittle in practice. Balls don't move it, but may wear it down.</summary>
public sealed class ObstacleType
{
    public double m;
    public double I;
    public double d;
    public Vect r;
    public Vect v;
    public Vect w;
    public Vect w2;
    public int nr;
    public readonly Vect[] b = new Vect[3];
    public bool in_game;
    public int ballcollicnt;
    public int break_type;

    /// <summary>How many more hard hits the obstacle bears.</summary>
    public int break_count;

    /// <summary>Strength left. Every hit takes some of it, the more the faster the ball.</summary>
    public double break_gauge;

    public void Copy(ObstacleType other)
    {
        m = other.m;
        I = other.I;
        d = other.d;
        r = other.r;
        v = other.v;
        w = other.w;
        w2 = other.w2;
        nr = other.nr;
        other.b.CopyTo(b, 0);
        in_game = other.in_game;
        ballcollicnt = other.ballcollicnt;
        break_type = other.break_type;
        break_count = other.break_count;
        break_gauge = other.break_gauge;
    }
}

public sealed class ObstaclesType
{
    /// <summary>The next obstacle's number.</summary>
    public int uniqueId;
    public readonly List<ObstacleType> obs = [];
}
