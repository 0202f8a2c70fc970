/*
 * Plans the computer player's carom shots: judge, cue ball, speed and spin are read from the match
 * before the search starts, so the returned function uses only those values.
 */
using Felthaven.Core.Strategy;

namespace Felthaven.Game.Match.Computer;

/// <summary>The computer player at carom.</summary>
public sealed class PlayerAI(Cushion3Match match) : ComputerPlayer(match)
{
    CaromTrial? table;

    protected override Func<ShotPlan> Think(BallsType balls, Random random)
    {
        if (table == null || IsThinking) table = new(balls.gametype);
        CaromPlayer mind = new(table, random, Handicap.AtCarom(match.Turn, MatchHelper.GetGoalScore()));
        // If so, the plan follows FourBallJudge.LastShot; otherwise, or with no current player,
        // the match's own judge.
        bool needsFinish = match.GetCurrTurnPlayer() is { } player && match.isMode4Ball3CushionFinish(player.arrayIndex);
        (CaromJudge judge, int cueBall) = (needsFinish ? FourBallJudge.LastShot : match.Judge, MatchHelper.GetCurrCueBallIndex());
        (float speed, float spin) = (Speed(isBreak: false), PAM.Instant.GetAbilitySpinX(Stat, 0));
        return () => mind.Plan(balls, judge, cueBall, speed, spin);
    }
}
