namespace Felthaven.Server.Accounts;

/// <summary>Who a player is, and how he proves it.</summary>
[KeptAs("Account"), KeptOnce("LastLogin")]
public sealed class Account : PlayerPart
{
    /// <summary>Seconds as messages carry them; 0 for an account that doesn't exist.</summary>
    public long Created { get; set; }

    /// <summary>When the player was here last; while he is, when he came.</summary>
    public long LastSeen { get; set; }

    public string Name { get; set; } = "";

    /// <summary>Link of the picture.</summary>
    public string Picture { get; set; } = "";

    /// <summary>Row of the country table; 0 until the first login has been completed.</summary>
    public int Country { get; set; }

    /// <summary>Bit 1: tutorial done. Bit 4: slot machine's tutorial done.</summary>
    public int EventMask { get; set; }

    public bool RefusesFriends { get; set; }

    public bool RefusesMatches { get; set; }

    /// <summary>Serial of the player who has brought this one here; can be named once.</summary>
    public long Recommender { get; set; }

    /// <summary>How many have named this player.</summary>
    public int Brought { get; set; }

    public bool IsBlocked { get; set; }

    /// <summary>What the game sends to name the account, in hexadecimal digits.</summary>
    public string PublicId { get; set; } = "";

    /// <summary>Digest of what the game sends to prove that the account is its own.</summary>
    public string PrivateIdDigest { get; set; } = "";
}
