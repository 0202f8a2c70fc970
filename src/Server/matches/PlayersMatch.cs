namespace Felthaven.Server.Matches;

/// <summary>At which table a player sits.</summary>
[KeptAs("Place")]
public sealed class Place : PlayerPart
{
    /// <summary>0 at none.</summary>
    public long Match { get; set; }

    /// <summary>The cup that he can still win, also between its rounds; 0 for none.</summary>
    public long Cup { get; set; }

    /// <summary>The server has failed, and he hasn't been back. If he comes too late for his match or the next round, he has his stake again.</summary>
    public bool KeepsStake { get; set; }

    /// <summary>The last one has ended because the server had failed, and he hasn't heard that yet.</summary>
    public bool IsCalledOff { get; set; }

    /// <summary>He has won the last one while his line was lost, and hasn't heard that yet.</summary>
    public bool HasWonAway { get; set; }

    /// <summary>Somebody has met him and not come to the table. The next one is a computer player: that one always comes.</summary>
    public bool IsStoodUp { get; set; }
}

static class PlayersMatch
{
    extension(Player player)
    {
        public Match? Match => player.Get<Place>().Match is not 0 and var number ? player.Work.Get<Match>(number) : null;
    }
}
