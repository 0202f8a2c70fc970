using System.Text.Json.Serialization;

namespace Felthaven.Server.Storage;

/// <summary>What belongs to a player: kept under the account's serial, and gone with the account.</summary>
public abstract class PlayerPart : Entity
{
    [JsonIgnore]
    public Player Owner => new(Context, Number);

    /// <summary>The message that the player gets whenever this part has changed; null for none.</summary>
    protected internal virtual Response? UpdateMessage() => null;
}
