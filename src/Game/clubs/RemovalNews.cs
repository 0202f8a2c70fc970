namespace Felthaven.Game.Clubs;

/// <summary>
/// Tells the player in whatever menu he is that his club has removed him. Whoever plays, or has anything else to read, learns it afterwards.
/// </summary>
sealed class RemovalNews : Component
{
    static bool HasTime => UIControllerManager.Instant is { isReady: true } && !PopupManager.Instant.InputBlocked
        && BackButtonManager.Instant is { GlobalPopups.Count: 0, ActivePopups.Count: 0, ActiveMatchingMenus.Count: 0 };

    protected override void OnFrame()
    {
        MyClubMenuModel club = MyClubMenuModel.Instant;
        if (club.WasRemoved && HasTime) club.WasRemoved = PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.YourClubHasGoneOnWithout), Wording.OK) == null;
    }
}
