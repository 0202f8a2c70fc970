using Felthaven.Core.Strategy;

namespace Felthaven.Game.Match.Computer;

/// <summary>Plays carom.</summary>
public sealed class PlayerAI(Cushion3Match match) : ComputerPlayer(match)
{
    CaromTrial? table;

    protected override Func<ShotPlan> Think(BallsType balls, Random chance)
    {
        if (table == null || IsThinking) table = new(balls.gametype);
        Handicap handicap = Handicap;
        (int own, int others) = (match.GetCurrTurnPlayer()?.CushionScore ?? 0, match.GetPrevTurnPlayer()?.CushionScore ?? 0);
        CaromPlayer mind = new(table, chance, handicap.Unsteadier, own + 1 >= MatchHelper.GetGoalScore() ? handicap.SparesLast : handicap.Spares(own - others));
        bool needsFinish = match.GetCurrTurnPlayer() is { } player && match.isMode4Ball3CushionFinish(player.arrayIndex);
        (CaromJudge judge, int cueBall) = (needsFinish ? FourBallJudge.LastShot : match.Judge, MatchHelper.GetCurrCueBallIndex());
        (float speed, float spin) = (Speed(isBreak: false), PAM.Instant.GetAbilitySpinX(Stat, 0));
        return () => mind.Plan(balls, judge, cueBall, speed, spin);
    }
}
