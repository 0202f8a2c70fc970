namespace Felthaven.Server.Shots;

/// <summary>A shot that a player shows to others. The recording is stored apart, since lists don't need it.</summary>
public sealed class SharedShot
{
    public long Serial { get; set; }

    public long Player { get; set; }

    /// <summary>The number that the player's client has given to the shot. Other players' shots may have the same.</summary>
    public long Clip { get; set; }

    public SharedGame Game { get; set; }

    /// <summary>A bit for each badge that the player has pinned to it.</summary>
    public int Badges { get; set; }

    /// <summary>Likes of real players; those of made-up ones are added at the end of the round.</summary>
    public int Likes { get; set; }

    public DateTime Time { get; set; }

    /// <summary>For a made-up player's shot, its file in <see cref="FirstShots"/>.</summary>
    public string Recording { get; set; } = "";
}

/// <summary>Each game has a list of shared shots; both carom games have one together.</summary>
public enum SharedGame
{
    EightBall,
    NineBall,
    Carom,
}

/// <summary>The recording of a shared shot, as the player's client has sent it and others get it.</summary>
[KeptAs("ShotRecord")]
public sealed class ShotRecord : Kept
{
    public byte[] Content { get; set; } = [];
}
