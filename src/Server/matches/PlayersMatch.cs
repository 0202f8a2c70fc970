namespace Felthaven.Server.Matches;

/// <summary>The player's match and cup, and how the last match ended, for players who may not have seen it.</summary>
[StorageName("Place")]
public sealed class MatchStatus : PlayerPart
{
    /// <summary>0 for none.</summary>
    public long Match { get; set; }

    /// <summary>The cup that the player can still win, also between its rounds; 0 for none.</summary>
    public long Cup { get; set; }

    /// <summary>
    /// The server has failed, and the player hasn't been back since. Coming too late for the match or the next round then costs no stake.
    /// </summary>
    public bool KeepsStake { get; set; }

    /// <summary>The last match was called off, and the player may not know yet.</summary>
    public bool IsCalledOff { get; set; }

    /// <summary>
    /// The player won the last match. Sent at each login until the next match, since the connection may have been dead without anybody
    /// noticing; the client ignores it if it has shown the result.
    /// </summary>
    [StorageName("HasWonAway")] public bool HasWon { get; set; }

    /// <summary>
    /// The player has lost the last match, or a cup. Sent at each login until the player leaves or looks for another opponent.
    /// </summary>
    public bool HasLost { get; set; }

    /// <summary>The last opponent never came to the table. The next one is a computer player, which always comes.</summary>
    public bool IsStoodUp { get; set; }
}

static class PlayersMatch
{
    extension(Player player)
    {
        public Match? Match => player.Get<MatchStatus>().Match is not 0 and var number ? player.Context.Get<Match>(number) : null;
    }
}
