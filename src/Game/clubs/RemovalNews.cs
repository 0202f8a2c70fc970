namespace Felthaven.Game.Clubs;

/// <summary>
/// Tells the player in whatever menu he is that his club has removed him. Whoever plays, or has anything else to read, learns it afterwards.
/// </summary>
sealed class RemovalNews : Component
{
    /// <summary>What a match has brought comes up one thing after the other.</summary>
    const float Pause = 0.5f;

    float quiet;

    static bool HasTime => UIControllerManager.Instant is { isReady: true } && !PopupManager.Instant.InputBlocked
        && BackButtonManager.Instant is { GlobalPopups.Count: 0, ActivePopups.Count: 0, ActiveMatchingMenus.Count: 0 };

    protected override void OnFrame()
    {
        MyClubMenuModel club = MyClubMenuModel.Instant;
        quiet = club.WasRemoved && HasTime ? quiet + Clock.Delta : 0f;
        if (quiet > Pause) club.WasRemoved = PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.YourClubHasGoneOnWithout), Wording.OK) == null;
    }
}
