namespace Felthaven.Game.State;

/// <summary>The server describes clubs without saying who has asked. Here stands who waits for which.</summary>
public sealed partial class NetData
{
    int selectedClubs;

    /// <summary>The next club is the player's own.</summary>
    public bool isFirstMyGuildLoad { get; set; } = true;

    /// <summary>The next club belongs to another player's profile.</summary>
    public bool isOtherGuildInfo { get; set; }

    /// <summary>The next club was picked from a list.</summary>
    public bool isSelGuildInfo => selectedClubs > 0;

    public bool isClubBattleProcessing { get; set; }

    /// <summary>Whoever picks one after the other only gets the last one told.</summary>
    public void AskSelectedClub(int serial, IRequestSender? asker = null)
    {
        selectedClubs++;
        (asker ?? NetworkSession.Instant).On_rq_guild_info(serial, "");
    }

    /// <summary>The list has closed.</summary>
    public void ForgetSelectedClub() => selectedClubs = 0;

    /// <summary>True for the answer to the last question. Answers come in the order of the questions.</summary>
    internal bool SelectedClubAnswered() => --selectedClubs == 0;
}
