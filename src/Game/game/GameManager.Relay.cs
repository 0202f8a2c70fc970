namespace Felthaven.Game.Game;

public sealed partial class GameManager
{
    // Far above what any cue gives. Beyond it balls would roll for hours, or for ever.
    const double MostSpeed = 100;
    const double MostSpin = 1;

    /// <summary>A cue ball can lie in a pocket's mouth, and once in a long while behind a cushion, but never beyond the table.</summary>
    const double WidthOfRails = 0.1;

    /// <summary>
    /// Plays a shot from the other table, from its very bits: both tables end in the same layout. The cue ball moves only
    /// where the message says so. False, and nothing done, for a shot that nobody can have played.
    /// </summary>
    public bool QueueRelayedShot(rs_pvp_shot_b shot, bool isBreak)
    {
        bool isPlaced = shot.cueBallPosX is { Count: > 0 } || shot.cueBallPosY is { Count: > 0 };
        double x = isPlaced ? Number(shot.cueBallPosX) : 0;
        double y = isPlaced ? Number(shot.cueBallPosY) : 0;
        double angle = Number(shot.cueDir);
        double spinX = Number(shot.hitPointX);
        double spinY = Number(shot.hitPointY);
        double power = Number(shot.cuePower);
        double speed = Number(shot.shotParam);
        double cut = Number(shot.additionalParam1);
        double masse = Number(shot.additionalParam2);

        // A single NaN or infinity makes the whole sum one.
        bool isPlayable = ShotBytes.TryUnpack(shot.lineParam, out Vect way)
            && double.IsFinite(angle + cut + masse + way.x + way.y + way.z)
            && Math.Abs(power * speed) <= MostSpeed && Math.Abs(spinX) <= MostSpin && Math.Abs(spinY) <= MostSpin
            && Math.Abs(x) <= BallPoolDef.TABLE_W / 2 + WidthOfRails && Math.Abs(y) <= BallPoolDef.TABLE_L / 2 + WidthOfRails;
        if (!isPlayable)
        {
            Stage.Log.Error($"Refused: {shot}");
            return false;
        }

        if (isPlaced) SetCueBallPos(x, y);
        CueAngle(angle);
        SetSpinStrength(spinX, spinY);
        SetCuePower(power);
        SetWhiteBallFCV(way);
        SetCutShotValue(cut);
        CueMasseAngle(masse);
        QueueShot(isBreak, speed);
        return true;
    }

    static double Number(List<byte>? bytes) => ShotBytes.TryUnpack(bytes, out double number) ? number : double.NaN;
}
