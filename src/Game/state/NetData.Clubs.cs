namespace Felthaven.Game.State;

/// <summary>
/// The server's descriptions of clubs don't say which request they answer. These members remember who waits for the next one.
/// </summary>
public sealed partial class NetData
{
    /// <summary>The club that was picked from a list last, until its description comes; 0 for none.</summary>
    int selectedClub;

    /// <summary>Whether the server's next description of a club is that of the player's own.</summary>
    public bool isFirstMyGuildLoad { get; set; } = true;

    /// <summary>The club of the player whose profile waits for its description; 0 for none.</summary>
    public int othersClub { get; set; }

    public bool isOtherGuildInfo => othersClub != 0;

    /// <summary>Whether the description of a club picked from a list is still to come.</summary>
    public bool isSelGuildInfo => selectedClub != 0;

    public bool isClubBattleProcessing { get; set; }

    /// <summary>Asks for a club picked from a list. Of several clubs picked quickly, only the last one's answer counts.</summary>
    public void AskSelectedClub(int serial, IRequestSender? asker = null)
    {
        selectedClub = serial;
        (asker ?? NetworkSession.Instant).On_rq_guild_info(serial, "");
    }

    /// <summary>Called when the list closes, and after a login, which makes earlier requests void.</summary>
    public void ForgetSelectedClub() => selectedClub = 0;

    /// <summary>
    /// Whether this is the club that was picked last. A club that no longer exists is described with the number 0: it may have been picked
    /// earlier, so the last one's description is still awaited.
    /// </summary>
    internal bool SelectedClubAnswered(int serial)
    {
        if (serial != 0 && serial != selectedClub) return false;
        if (serial != 0) selectedClub = 0;
        return true;
    }
}
