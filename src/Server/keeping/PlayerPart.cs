using System.Text.Json.Serialization;

namespace Felthaven.Server.Keeping;

/// <summary>What belongs to a player: kept under the account's serial, and gone with the account.</summary>
public abstract class PlayerPart : Kept
{
    [JsonIgnore]
    public Player Owner => new(Work, Number);

    /// <summary>What the player has to hear whenever this has changed.</summary>
    protected internal virtual Response? News() => null;
}
