namespace Felthaven.Game.Places;

/// <summary>R plays the last clip again, T lays its balls out for another try.</summary>
sealed class ClipKeys : Component
{
    protected override void OnFrame()
    {
        if (MatchHelper.GetMatchState() != MatchState.ShotWait || GameManager.Instant is not { IsReplaying: false }) return;
        if (Keys.WentDown(Key.R)) Run(GameScene.ReplayShot(null));
        else if (Keys.WentDown(Key.T)) ShotClipManager.Instant.SetTableWithLastShot();
    }
}
