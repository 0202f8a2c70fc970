using Felthaven.Core.Physics;

namespace Felthaven.Core.Rules;

/// <summary>What a carom shot has done so far, read from the events of the table.</summary>
/// <param name="FirstBall">The ball that the cue ball met first; -1 for none.</param>
/// <param name="SecondBall">The second ball that the cue ball met; -1 for none.</param>
/// <param name="ThirdBall">The third ball that the cue ball met, at 4-ball; -1 for none.</param>
/// <param name="Cushions">How often the cue ball touched a cushion before it met the second ball.</param>
/// <param name="CushionsBefore">How often the cue ball touched a cushion before it met any ball.</param>
public readonly record struct CaromReport(int FirstBall, int SecondBall, int ThirdBall, int Cushions, int CushionsBefore)
{
    public static CaromReport Nothing => new(-1, -1, -1, 0, 0);

    public bool HasMet(int ball) => FirstBall == ball || SecondBall == ball || ThirdBall == ball;

    public static CaromReport Read(List<Event3Cushion> events, int cueBall)
    {
        CaromReport shot = Nothing;
        foreach (Event3Cushion one in events)
        {
            if (one.eventType == BallPhysicDef.COLLTYPE_WALL && one.sourceBallId == cueBall && shot.SecondBall < 0)
            {
                shot = shot with { Cushions = shot.Cushions + 1, CushionsBefore = shot.CushionsBefore + (shot.FirstBall < 0 ? 1 : 0) };
            }
            else if (one.eventType == BallPhysicDef.COLLTYPE_BALL && (one.sourceBallId == cueBall || one.colliBallId == cueBall))
            {
                int ball = one.sourceBallId == cueBall ? one.colliBallId : one.sourceBallId;
                if (shot.HasMet(ball)) continue;
                shot = shot.FirstBall < 0 ? shot with { FirstBall = ball }
                    : shot.SecondBall < 0 ? shot with { SecondBall = ball }
                    : shot with { ThirdBall = ball };
            }
        }

        return shot;
    }
}
