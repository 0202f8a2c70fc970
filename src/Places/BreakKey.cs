using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Places;

/// <summary>The B key shoots with full power: first the break, later wherever the cue points.</summary>
sealed class BreakKey : Component
{
    protected override void OnFrame()
    {
        if (!Keys.WentDown(Key.B) || GameManager.Instant is not { } table || MatchHelper.GetMatchState() != MatchState.ShotWait) return;
        table.SetCuePower(1);
        float speed = CuePowerUI.Instant!.GetCueSpeed();
        table.QueueShot(MatchHelper.isBreakCueBall(), speed);
        CueStrike.PlaySound(table);
        CueController.Instant?.CueShot();
        MatchHelper.ChangeMatchState(MatchState.Shot);
    }
}
