using Felthaven.Core.Rules;

namespace Felthaven.Core.Strategy;

/// <summary>Against beginners he misses now and then what he could have had.</summary>
public sealed partial class PoolPlayer
{
    /// <summary>A ball that hangs over a pocket hardly stays there by itself.</summary>
    const int MostTries = 24;

    const double Wider = 0.3;

    /// <summary>A break has a whole rack to hit, and he has done it a thousand times.</summary>
    const double SteadyBreak = 0.1;

    /// <summary>Of so many misses he may choose.</summary>
    const int MostGifts = 5;

    /// <summary>
    /// Any of the ways in which his hand may tremble, but not one that would give the frame away by a foul: a beginner wants to win by his own
    /// shots. What he leaves him may be easy.
    /// </summary>
    PlannedShot MissKindly(PoolPlan plan)
    {
        if (judge.MustCall(turn)) turn = turn with { CalledPocket = plan.Pocket };
        if (plan.CueBall is { } place) table.PlaceCueBall(place);
        bool sparesBall = !turn.IsBreak && chance.NextDouble() < handicap.Spares(Lead), sparesFrame = chance.NextDouble() < handicap.SparesLast;
        double steadiness = turn.IsBreak ? SteadyBreak : 1, mostKind = double.MinValue;
        PlannedShot kindest = plan.Shot;
        int gifts = 1 + (int)(handicap.Mercy * MostGifts);
        for (int i = 0; i < MostTries && gifts > 0; i++)
        {
            PlannedShot shot = Miss(plan.Shot, steadiness * (1 + (i * Wider)));
            PoolVerdict verdict = judge.Judge(turn, table.Play(shot, speed, turn.IsBreak));
            if (verdict.Winner is { } winner ? winner != turn.Seat || sparesFrame : sparesBall && !verdict.Scored.IsEmpty) continue;
            if (!sparesBall) return shot;
            // A foul is the last thing that he would do on purpose.
            double kindness = verdict.Foul == PoolFoul.None ? EasiestPot(verdict.Next) : -1;
            if (verdict.Foul == PoolFoul.None) gifts--;
            if (kindness > mostKind) (kindest, mostKind) = (shot, kindness);
        }

        return kindest;
    }

    /// <summary>So many balls less than the other one he still has to pot.</summary>
    int Lead => turn.OpponentsCards.Count - turn.Cards.Count + (turn.Group == PlayBallType.None ? 0 : turn.Passed().OwnBalls.Count - turn.OwnBalls.Count);
}
