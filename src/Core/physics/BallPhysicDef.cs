namespace Felthaven.Core.Physics;

/// <summary>Numbers of the simulation: friction, thresholds, kinds of contact.</summary>
public static class BallPhysicDef
{
    public const int COLLTYPE_NONE = 0;
    public const int COLLTYPE_WALL = 1;
    public const int COLLTYPE_BALL = 2;
    public const int COLLTYPE_OBSTALCE = 3;
    public const int COLLITYPE_INIT_BALL = 100;

    public const double GRAVITY = 9.8100004196167;
    public const double MU_ROLL = 0.05999999865889549;
    public const double MU_3CUSHION_ROLL = 0.03999999910593033;
    public const double MU_SLIDE = 0.550000011920929;
    public const double MU_3CUSHION_SLIDE = 0.4000000059604645;
    public const double MU_BALL = 0.6000000238418579;
    public const double MU_3CUSHION_BALL = 0.10000000149011612;

    /// <summary>After an elastic impact each ball also keeps this share of its old velocity, multiplied by the shot's cut value.</summary>
    public const double I_BALL = 0.0;
    public const double I_3CUSHION_BALL = 0.03999999910593033;

    /// <summary>A ball stops once it is slower than V_MIN and spins less than OMEGA_MIN.</summary>
    public const double V_MIN = 0.009999999776482582;
    public const double OMEGA_MIN = 0.8333333074632621;

    /// <summary>A ball slides while its lowest point moves over the cloth faster than this.</summary>
    public const double SLIDE_THRESH_SPEED = 0.009999999776482582;

    /// <summary>Radius of the patch of cloth that brakes a ball spinning on the spot.</summary>
    public const double SPOT_R = 0.012000000104308128;

    /// <summary>The time of a contact that never comes.</summary>
    public const double SQRTM1 = 100000.0;
    public const double D_MIN = 9.999999747378752e-06;
    public const double MU_OMEGA = 0.10000000149011612;

    /// <summary>The most contacts that one step resolves, in case the balls never settle.</summary>
    public const int MAX_EVENT_NR = 1000;
}
