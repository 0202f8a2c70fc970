namespace Felthaven.Game.State;

/// <summary>The server's descriptions of clubs don't say which question they answer. These members remember who waits for the next one.</summary>
public sealed partial class NetData
{
    int selectedClubs;

    /// <summary>Whether the server's next description of a club is that of the player's own.</summary>
    public bool isFirstMyGuildLoad { get; set; } = true;

    /// <summary>Whether another player's profile waits for the description of their club.</summary>
    public bool isOtherGuildInfo { get; set; }

    /// <summary>Whether the description of a club picked from a list is still to come.</summary>
    public bool isSelGuildInfo => selectedClubs > 0;

    public bool isClubBattleProcessing { get; set; }

    /// <summary>Asks for a club picked from a list. Of several clubs picked quickly, only the last one's answer counts.</summary>
    public void AskSelectedClub(int serial, IRequestSender? asker = null)
    {
        selectedClubs++;
        (asker ?? NetworkSession.Instant).On_rq_guild_info(serial, "");
    }

    /// <summary>Called when the list closes, and after a login, which makes earlier questions void.</summary>
    public void ForgetSelectedClub() => selectedClubs = 0;

    /// <summary>Counts an answer. True for the last one that is due, since answers come in the order of the questions.</summary>
    internal bool SelectedClubAnswered() => --selectedClubs == 0;
}
