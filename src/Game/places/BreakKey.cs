/*
 * Looks for B in each frame while the match is in ShotWait, then aims, sets full power, queues the
 * shot that fits the table and moves the match to Shot.
 */
using Felthaven.Core.Data.Parameters;
using Felthaven.Game.App;
using Felthaven.Game.Game;
using Felthaven.Game.Match;

namespace Felthaven.Game.Places;

/// <summary>B shoots with full power: first the break, then in any direction.</summary>
sealed class BreakKey : Component
{
    /// <summary>
    /// Set by the first shot and not cleared in this class, so a later rack met by the same
    /// component gets a random direction.
    /// </summary>
    bool hasBroken;

    protected override void OnFrame()
    {
        if (!Keys.WentDown(Key.B) || GameManager.Instant is not { } table || MatchHelper.GetMatchState() != MatchState.ShotWait) return;
        double angle = hasBroken ? Stage.Random.Fraction(0, 360) : Stage.Random.Fraction(-1, 1);
        table.CueAngle(angle);
        table.SetCuePower(1);
        float speed = PAM.Instant.GetAbilityPower(GlobalGameData.Instant.gameMode, !hasBroken, PAM.MaxStat, 0);
        if (table.IsCarom) table.QueueShot3Cushion(speed);
        else table.QueueShot8Ball(!hasBroken, speed);
        JukeBox.Instant.Play("CUE_COLLISION_STRONG", false);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        hasBroken = true;
    }
}
