using Felthaven.Core.Net.Protocol;
using Felthaven.Core.Net.Protocol.Messages;
using Felthaven.Core.Physics;

namespace Felthaven.Game.Game;

public sealed partial class GameManager
{
    /// <summary>
    /// Plays a shot from the other table, from its very bits: both tables end in the same layout. The cue ball moves only
    /// where the message says so.
    /// </summary>
    public void QueueRelayedShot(rs_pvp_shot_b shot, bool isBreak)
    {
        if (shot.cueBallPosX is { Count: > 0 } && shot.cueBallPosY is { Count: > 0 })
        {
            SetCueBallPos(ShotBytes.Unpack<double>(shot.cueBallPosX), ShotBytes.Unpack<double>(shot.cueBallPosY));
        }

        CueAngle(ShotBytes.Unpack<double>(shot.cueDir));
        SetSpinStrength(ShotBytes.Unpack<double>(shot.hitPointX), ShotBytes.Unpack<double>(shot.hitPointY));
        SetCuePower(ShotBytes.Unpack<double>(shot.cuePower));
        SetWhiteBallFCV(ShotBytes.Unpack<Vect>(shot.lineParam));
        SetCutShotValue(ShotBytes.Unpack<double>(shot.additionalParam1));
        CueMasseAngle(ShotBytes.Unpack<double>(shot.additionalParam2));
        double speed = ShotBytes.Unpack<double>(shot.shotParam);
        if (IsCarom) QueueShot3Cushion(speed);
        else QueueShot8Ball(isBreak, speed);
    }
}
