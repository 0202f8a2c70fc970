namespace Felthaven.Server.Shots;

/// <summary>A shot that a player shows to others. The recording is stored apart, since lists don't need it.</summary>
[StorageName("SharedShot")]
public sealed class SharedShot : Entity
{
    public long Player { get; set; }

    /// <summary>The number that the player's client has given to the shot. Other players' shots may have the same.</summary>
    public long Clip { get; set; }

    public SharedGame Game { get; set; }

    /// <summary>The player's country, in whose list the shot stands.</summary>
    public int Country { get; set; }

    /// <summary>A bit for each badge that the player has pinned to it.</summary>
    public int Badges { get; set; }

    /// <summary>Likes of real players; those of made-up ones are added at the end of the round.</summary>
    public int Likes { get; set; }

    /// <summary>When others can first see the shot.</summary>
    public DateTime Time { get; set; }

    /// <summary>For a made-up player's shot, its file in <see cref="FirstShots"/>.</summary>
    public string Recording { get; set; } = "";

    /// <summary>How quickly made-up players like the shot.</summary>
    int Charm => 1 + (int)(Number % 5);

    /// <summary>Likes of everybody during the round. Those of made-up players come quickly while a shot is new, then more slowly.</summary>
    internal int LikesAt(DateTime now) => Likes + ApplauseAt(now);

    /// <summary>When the shot appears, or is next liked by a made-up player.</summary>
    internal DateTime NextChange(DateTime now)
    {
        if (Time > now) return Time;
        double rootOfHours = (ApplauseAt(now) + 1.0) / Charm;
        // One second later, since both results are rounded: otherwise the like might still be missing at that time.
        return Time.AddHours(rootOfHours * rootOfHours).AddSeconds(1);
    }

    int ApplauseAt(DateTime now) => (int)(Math.Sqrt(Math.Max(0, (now - Time).TotalHours)) * Charm);
}

/// <summary>The recording of a shared shot, as the player's client has sent it and others get it.</summary>
[StorageName("ShotRecord")]
public sealed class ShotRecord : Entity
{
    public byte[] Content { get; set; } = [];
}
