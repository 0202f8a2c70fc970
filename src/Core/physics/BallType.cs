namespace Felthaven.Core.Physics;

/// <summary>One ball. SI units; a ball on the cloth has its centre at z = 0, one in a pocket below.</summary>
public sealed class BallType
{
    public double m;
    public double I;
    public double d;
    public Vect r;
    public Vect v;
    public Vect w;

    /// <summary>Massé spin: steers the cue ball until it touches a ball or a cushion.</summary>
    public Vect w2;

    /// <summary>The ball's own three axes, turned with <see cref="w"/>: they show how it has rolled.</summary>
    public readonly Vect[] b = new Vect[3];

    public int nr;
    public bool in_game;

    /// <summary>If false, the ball touches nothing.</summary>
    public bool in_table_show;
    public int in_fov;

    /// <summary>The pocket that the ball is falling into, from 1; 0 for none.</summary>
    public int in_hole;

    /// <summary>The pocket that has swallowed the ball, kept for the rules after it left play.</summary>
    public int in_hole_store;

    /// <summary>Where a ball out of play is in the return tray: 0 not there, 1 about to enter, 2 to 4 rolling, 100 parked.</summary>
    public int in_outlet_state;
    public int in_outletinfo_id;
    public int pathsize;
    public int pathcnt;

    public int ballcollicnt;
    public int obscollicnt;
    public int wallcnt;

    /// <summary>The cushion touched last, -1 for none, and the seconds since.</summary>
    public int final_wall_id;
    public double final_wall_deltatime;

    public int special_type;
    public int special_value;

    internal void Strike(Stroke stroke) => (v, w, w2) = stroke;

    internal void ForgetContacts() => ballcollicnt = obscollicnt = wallcnt = 0;

    /// <summary>Copies everything except for the cushion touched last.</summary>
    public void Copy(BallType other)
    {
        m = other.m;
        I = other.I;
        d = other.d;
        r = other.r;
        v = other.v;
        w = other.w;
        w2 = other.w2;
        other.b.CopyTo(b, 0);
        nr = other.nr;
        in_game = other.in_game;
        in_table_show = other.in_table_show;
        in_fov = other.in_fov;
        in_hole = other.in_hole;
        in_hole_store = other.in_hole_store;
        in_outlet_state = other.in_outlet_state;
        in_outletinfo_id = other.in_outletinfo_id;
        pathsize = other.pathsize;
        pathcnt = other.pathcnt;
        ballcollicnt = other.ballcollicnt;
        obscollicnt = other.obscollicnt;
        wallcnt = other.wallcnt;
        special_type = other.special_type;
        special_value = other.special_value;
    }
}

/// <summary>The balls of one table; a ball's index is its number.</summary>
public sealed class BallsType
{
    public int nr;
    public PhysicGameType gametype;
    public BallType[] ball = [];

    /// <summary>Copies the other balls, so that a shot can be planned while those roll on.</summary>
    public void Copy(BallsType other)
    {
        (nr, gametype) = (other.nr, other.gametype);
        if (ball.Length != other.ball.Length) ball = [.. other.ball.Select(static _ => new BallType())];
        for (int i = 0; i < ball.Length; i++) ball[i].Copy(other.ball[i]);
    }
}
