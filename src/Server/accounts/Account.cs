namespace Felthaven.Server.Accounts;

/// <summary>A player's identity, and the ids that prove it.</summary>
[StorageName("Account"), FormerProperties("LastLogin")]
public sealed class Account : PlayerPart
{
    /// <summary>When the account was made, in seconds as messages carry them; 0 if it doesn't exist.</summary>
    public long Created { get; set; }

    /// <summary>When the player was last online; for a player who is online, when they signed in.</summary>
    public long LastSeen { get; set; }

    public string Name { get; set; } = "";

    /// <summary>Link to the player's own picture; empty for a default one.</summary>
    public string Picture { get; set; } = "";

    /// <summary>Row of the country table; 0 until the first login has been completed.</summary>
    public int Country { get; set; }

    /// <summary>Bit 1: tutorial done. Bit 4: slot machine's tutorial done.</summary>
    public int EventMask { get; set; }

    public bool RefusesFriends { get; set; }

    public bool RefusesMatches { get; set; }

    /// <summary>Serial of the player who has recommended the game to this one; can be named only once.</summary>
    public long Recommender { get; set; }

    /// <summary>How many players have named this one as their recommender.</summary>
    public int Brought { get; set; }

    public bool IsBlocked { get; set; }

    /// <summary>What the client sends to name the account, in hexadecimal digits.</summary>
    public string PublicId { get; set; } = "";

    /// <summary>Digest of what the client sends to prove that the account is its own.</summary>
    public string PrivateIdDigest { get; set; } = "";
}
