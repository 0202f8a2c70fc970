using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.Net.Session;

/// <summary>
/// How the game reaches its server: over the network, at the address that the settings name. Others first start a server, or need no
/// network.
/// </summary>
public class ServerRoad
{
    static ServerRoad() => Stage.Ended += static () => Current = null;

    /// <summary>Null where the game is on its own, as at a table that a developer opens directly.</summary>
    public static ServerRoad? Current { get; set; }

    /// <summary>Why there is no server that could be called, for the player to read; empty when only the line is to blame.</summary>
    public virtual string Trouble => "";

    /// <summary>Ends when it makes sense to call the server.</summary>
    public virtual Task Open() => Task.CompletedTask;

    /// <summary>Has the server of a place do something; others take no orders from a game.</summary>
    public virtual void Order(string words) { }

    public virtual void Connect(MessageConnection connection) =>
        connection.Connect(PlayerSetting.Instant.GetServerIp(), PlayerSetting.Instant.GetServerPort());

    /// <summary>A page or file: one of the server by its path, or any by its whole address.</summary>
    public virtual Task<WebAnswer> Fetch(string address) => Stage.Web.Get(
        address[0] == '/' ? $"http://{PlayerSetting.Instant.GetServerIp()}:{PlayerSetting.Instant.GetServerPort()}{address}" : address);
}
