namespace Felthaven.Server.Shots;

/// <summary>A shot that somebody shows to the others. Its record is kept apart: lists don't need it.</summary>
public sealed class SharedShot
{
    public long Serial { get; set; }

    public long Player { get; set; }

    /// <summary>The player's own number for it. Others may use the same.</summary>
    public long Clip { get; set; }

    public SharedGame Game { get; set; }

    /// <summary>A bit for each badge that the player has pinned to it.</summary>
    public int Badges { get; set; }

    /// <summary>Of real players; at the end of the round all.</summary>
    public int Likes { get; set; }

    public DateTime Time { get; set; }

    /// <summary>Made-up players show one of these; see <see cref="FirstShots"/>.</summary>
    public string Recording { get; set; } = "";
}

/// <summary>Both carom games stand in one list.</summary>
public enum SharedGame
{
    EightBall,
    NineBall,
    Carom,
}

/// <summary>What the player's game has sent, as other games shall get it.</summary>
[KeptAs("ShotRecord")]
public sealed class ShotRecord : Kept
{
    public byte[] Content { get; set; } = [];
}
