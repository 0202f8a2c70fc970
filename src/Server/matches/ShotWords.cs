using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Physics;

namespace Felthaven.Server.Matches;

/// <summary>
/// Checks what clients send about shots before others compute with it: a NaN or an impossible speed would keep the other table busy
/// for ever.
/// </summary>
static class ShotWords
{
    const double FarthestPlace = 2;

    /// <summary>A cue's angle grows with every full turn, but nobody turns it this far.</summary>
    const double LargestNumber = 1e5;

    const double Blur = 1e-3, LevelCue = -90, UprightCue = 0;

    public static bool AreNumbers(params ReadOnlySpan<List<byte>> all)
    {
        foreach (List<byte> one in all)
            if (one.Count != sizeof(double) || !ShotBytes.TryUnpack(one, out double value) || !(Math.Abs(value) < LargestNumber))
                return false;
        return true;
    }

    public static bool IsPlace(List<byte> x, List<byte> y) =>
        AreNumbers(x, y) && Math.Abs(ShotBytes.Unpack<double>(x)) < FarthestPlace && Math.Abs(ShotBytes.Unpack<double>(y)) < FarthestPlace;

    public static bool IsShot(rq_pvp_shot_b shot, PAM parameters)
    {
        bool areNumbers = AreNumbers(
            shot.hitPointX, shot.hitPointY, shot.cueDir, shot.cuePower, shot.shotParam, shot.additionalParam1, shot.additionalParam2);
        if (!areNumbers) return false;
        double fastest = Math.Max(
            parameters.B8_BSMaxSpeed + parameters.B8_BSMaxSpeedDelta, Math.Max(parameters.B8_QBMaxSpeed, parameters.C3_QBMaxSpeed));
        double widest = Math.Max(
            Math.Max(parameters.B8_MaxSpinX, parameters.B8_MaxSpinY), Math.Max(parameters.C3_MaxSpinX, parameters.C3_MaxSpinY));
        return ((shot.cueBallPosX.Count == 0 && shot.cueBallPosY.Count == 0) || IsPlace(shot.cueBallPosX, shot.cueBallPosY))
            && IsBetween(shot.hitPointX, -widest, widest) && IsBetween(shot.hitPointY, -widest, widest)
            && ShotBytes.TryUnpack(shot.lineParam, out Vect line) && IsFinite(line)
            && IsBetween(shot.additionalParam2, LevelCue, UprightCue)
            && IsBetween(shot.cuePower, 0, 1) && IsBetween(shot.shotParam, 0, fastest);
    }

    /// <summary>Each ball at most once, none that this game doesn't have, and no NaN.</summary>
    public static bool IsLayout(List<byte> places, List<byte> turns, int balls)
    {
        List<Vect> listed = ShotBytes.UnpackList<Vect>(places) ?? [];
        return listed.Count > 0 && listed.DistinctBy(ball => ball.z).Count() == listed.Count
            && listed.All(ball => IsFinite(ball) && ball.z >= 0 && ball.z < balls && ball.z == Math.Floor(ball.z)
                && Math.Abs(ball.x) < FarthestPlace && Math.Abs(ball.y) < FarthestPlace)
            && ShotBytes.UnpackList<Vect>(turns) is { } vectors && vectors.Count == listed.Count * 3 && vectors.All(IsAxis);
    }

    /// <summary>Whether this can be an axis of a ball's rotation. Rounding may have made it a little longer than 1.</summary>
    static bool IsAxis(Vect one) => IsFinite(one) && Vect.vec_abssq(one) < 2;

    static bool IsBetween(List<byte> number, double least, double most) =>
        ShotBytes.Unpack<double>(number) is var value && value >= least - Blur && value <= most + Blur;

    static bool IsFinite(Vect one) => double.IsFinite(one.x) && double.IsFinite(one.y) && double.IsFinite(one.z);
}
