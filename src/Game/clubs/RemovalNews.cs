namespace Felthaven.Game.Clubs;

/// <summary>
/// Shows a message in any menu of the lobby if the club has removed the player. During a match, or while a pop-up is open, the news waits.
/// </summary>
sealed class RemovalNews : Component
{
    /// <summary>Seconds without a pop-up before the news appears: after a match several come one after another.</summary>
    const float Pause = 0.5f;

    float quiet;

    static bool HasTime => UIControllerManager.Instant is { isReady: true } && !PopupManager.Instant.InputBlocked
        && BackButtonManager.Instant is { GlobalPopups.Count: 0, ActivePopups.Count: 0, ActiveMatchingMenus.Count: 0 };

    protected override void OnFrame()
    {
        MyClubMenuModel club = MyClubMenuModel.Instant;
        quiet = club.WasRemoved && HasTime ? quiet + Clock.Delta : 0f;
        if (quiet > Pause)
            club.WasRemoved = PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.YourClubHasGoneOnWithout), Wording.OK) == null;
    }
}
