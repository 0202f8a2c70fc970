using Felthaven.Game.Social.Videos;

namespace Felthaven.Game.Places;

/// <summary>R plays the last clip again, T lays its balls out for another try, P takes a small picture.</summary>
sealed class ClipKeys : Component
{
    const float SmallPicture = 0.2f;

    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.P)) VideoRecorder.TakeThumbnail("clip.png", SmallPicture);
        if (MatchHelper.GetMatchState() != MatchState.ShotWait || GameManager.Instant is not { IsReplaying: false }) return;
        if (Keys.WentDown(Key.R)) Run(GameScene.ReplayShot(null));
        else if (Keys.WentDown(Key.T)) ShotClipManager.Instant.SetTableWithLastShot();
    }
}
