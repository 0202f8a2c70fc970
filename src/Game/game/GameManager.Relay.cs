namespace Felthaven.Game.Game;

public sealed partial class GameManager
{
    // Far above what any cue gives. Beyond it balls would roll for hours, or for ever.
    const double MostSpeed = 100;
    const double MostSpin = 1;

    /// <summary>
    /// Plays a shot from the other table, from its very bits: both tables end in the same layout. The cue ball moves only
    /// where the message says so. False, and nothing done, for a shot that nobody can have played.
    /// </summary>
    public bool QueueRelayedShot(rs_pvp_shot_b shot, bool isBreak)
    {
        bool isPlaced = shot.cueBallPosX is { Count: > 0 } && shot.cueBallPosY is { Count: > 0 };
        double x = isPlaced ? ShotBytes.Unpack<double>(shot.cueBallPosX) : 0;
        double y = isPlaced ? ShotBytes.Unpack<double>(shot.cueBallPosY) : 0;
        double angle = ShotBytes.Unpack<double>(shot.cueDir);
        double spinX = ShotBytes.Unpack<double>(shot.hitPointX);
        double spinY = ShotBytes.Unpack<double>(shot.hitPointY);
        double power = ShotBytes.Unpack<double>(shot.cuePower);
        double speed = ShotBytes.Unpack<double>(shot.shotParam);
        double cut = ShotBytes.Unpack<double>(shot.additionalParam1);
        double masse = ShotBytes.Unpack<double>(shot.additionalParam2);
        Vect way = ShotBytes.Unpack<Vect>(shot.lineParam);

        // One number that is none makes the whole sum none.
        bool isPlayable = double.IsFinite(x + y + angle + cut + masse + way.x + way.y + way.z)
            && Math.Abs(power * speed) <= MostSpeed && Math.Abs(spinX) <= MostSpin && Math.Abs(spinY) <= MostSpin;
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
        if (IsCarom) QueueShot3Cushion(speed);
        else QueueShot8Ball(isBreak, speed);
        return true;
    }
}
