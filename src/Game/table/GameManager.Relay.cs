namespace Felthaven.Game.Table;

public sealed partial class GameManager
{
    /// <summary>Metres by which a cue ball may lie outside the cushions: in a pocket's mouth, or very rarely behind a cushion.</summary>
    const double WidthOfRails = 0.1;

    /// <summary>
    /// Plays a shot that was made on another table, from the same bits, so that both end in the same layout. The cue ball is moved only if
    /// the message has a place for it. Returns false, and does nothing, if nobody can have played the shot.
    /// </summary>
    public bool QueueRelayedShot(rs_pvp_shot_b shot, bool isBreak)
    {
        bool isPlaced = shot.cueBallPosX is { Count: > 0 } || shot.cueBallPosY is { Count: > 0 };
        double x = isPlaced ? Number(shot.cueBallPosX) : 0;
        double y = isPlaced ? Number(shot.cueBallPosY) : 0;
        bool hasWay = ShotBytes.TryUnpack(shot.lineParam, out Vect way);
        PlayedShot stroke = new()
        {
            CueAngle = Number(shot.cueDir),
            SpinX = Number(shot.hitPointX),
            SpinY = Number(shot.hitPointY),
            CuePower = Number(shot.cuePower),
            Speed = Number(shot.shotParam),
            LineParam = way,
            CutShotValue = Number(shot.additionalParam1),
            MasseAngle = Number(shot.additionalParam2),
        };
        bool isPlayable = hasWay && stroke.IsPlayable
            && Math.Abs(x) <= BallPoolDef.TABLE_W / 2 + WidthOfRails && Math.Abs(y) <= BallPoolDef.TABLE_L / 2 + WidthOfRails;
        if (!isPlayable)
        {
            Stage.Log.Error($"Refused: {shot}");
            return false;
        }

        if (isPlaced) SetCueBallPos(x, y);
        stroke.HoldCue(this);
        QueueShot(isBreak, stroke.Speed);
        return true;
    }

    static double Number(List<byte>? bytes) => ShotBytes.TryUnpack(bytes, out double number) ? number : double.NaN;
}
