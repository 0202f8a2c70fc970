namespace Felthaven.Core.Physics;

/// <summary>One element of a cushion: a point, an upright edge or a triangle, by its number of points.</summary>
public sealed class BorderType
{
    public int nr;
    public int pnr;
    public Vect r1;
    public Vect r2;
    public Vect r3;

    /// <summary>Points into the playing area.</summary>
    public Vect n;

    /// <summary>How strongly side spin throws the ball along the cushion.</summary>
    public double mu;

    // A slow ball loses loss0 of its energy, a fast one up to loss_max. The higher loss_wspeed, the faster a ball has to be for that, and
    // the more spin any ball loses.
    public double loss0;
    public double loss_max;
    public double loss_wspeed;
}

public sealed class HoleType
{
    public Vect pos;

    /// <summary>The direction in which a sinking ball drifts.</summary>
    public Vect open_dir;
    public Vect aim;
    public double r;
}

/// <summary>Cushions and pockets of one table. Carom tables have no pockets.</summary>
public sealed class BordersType
{
    public int nr;
    public BorderType[] border = [];
    public int holenr;
    public HoleType[] hole = [];
}
