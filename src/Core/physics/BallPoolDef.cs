namespace Felthaven.Core.Physics;

/// <summary>
/// Sizes of tables, balls and pockets. Most are single-precision numbers, widened and written out in full:
/// the last digits decide where the balls of a match come to rest.
/// </summary>
public static class BallPoolDef
{
    public const int BALL_3CUSHION_NUM = 3;
    public const int BALL_4_NUM = 4;

    public const double TABLE_W = 0.8760000208858401;
    public const double TABLE_L = 1.75600004196167;
    public const double TABLE_H = 0.8399999737739563;
    public const double TABLE_INIT_X = -0.0;
    public const double TABLE_INIT_Y = -0.0;
    public const double options_table_size = 1.75600004196167;

    public const double BALL_M = 0.17000000178813934;
    public const double BALL_D = 0.05714999884366989;
    public const double BALL_R = 0.028574999421834946;
    public const double BALL_CUSHION3_SCALE = 1.0499999523162842;
    public const double BALL_CUSHION3_M = 0.35699998754262907;
    public const double BALL_CUSHION3_D = 0.06000749606072908;
    public const double BALL_CUSHION3_R = 0.03000374803036454;

    public const double HOLE1_R = 0.054999999701976776;
    public const double HOLE2_R = 0.04749999940395355;
    public const double HOLE1_TAN = 1.0;
    public const double HOLE1_TAN_B = 1.0;
    public const double HOLE2_TAN = 0.363970011472702;
    public const double HOLE1_AIMOFFS = 0.019999999552965164;
    public const double HOLE2_AIMOFFS = 0.019999999552965164;
    public const double HOLE1_PHASE = 0.004999999888241291;
    public const double HOLE2_PHASE = 0.004999999888241291;
    public const float HOLE_SQRT_VALUE = 2;
    public const double BANDE_D = 0.03500000014901161;
    public const double BANDE_D2RATIO = 0.5;
    public const double BANDE_D2 = 0.024499999687075613;
    public const double QUEUE_L = 1.399999976158142;
    public const double QUEUE_D1 = 0.03500000014901161;
    public const double QUEUE_D2 = 0.009999999776482582;

    public const double QUEUE_BALL_INIT_X = 0.0020000000949949026;
    public const double QUEUE_BALL_INIT_Y = -0.4399999976158142;
    public const double FIRST_BALL_INIT_X = 0.0020000000949949026;
    public const double FIRST_BALL_INIT_Y = 0.4399999976158142;
    public const double SECOND_BALL_INIT_X = 0.0020000000949949026;
    public const double SECOND_BALL_INIT_Y = 0.6600000262260437;

    /// <summary>A shot without cut.</summary>
    public const double INIT_CUTSHOT_VALUE = 0.5;

    /// <summary>The angle of a cue that isn't raised, in degrees. Added to 90, it is the angle between cue and table.</summary>
    public const double INIT_MASSE_VALUE = -83.0;

    /// <summary>Width of a corner pocket's mouth, and of a side pocket's; WH is half of it.</summary>
    public static double HOLE1_W() => 0.10999999940395355;
    public static double HOLE1_WH() => HOLE1_W() * 0.5;
    public static double HOLE2_W() => 0.12047789971946776;
    public static double HOLE2_WH() => 0.06023894985973388;

    /// <summary>How far the pockets' centres lie behind the cushion lines.</summary>
    public static double HOLE1_XOFFS() => 0.029698485508561134;
    public static double HOLE1_YOFFS() => 0.03181980550289154;
    public static double HOLE2_XYOFFS() => 0.04249999951571226;
}
