using Felthaven.Engine.Services.Web;

namespace Felthaven.Game.Net.Session;

/// <summary>
/// How the game reaches its server. This class uses the address in the settings; derived classes start a server of their own first.
/// </summary>
public class ServerAccess
{
    static ServerAccess() => Stage.Ended += static () => Current = null;

    /// <summary>Null if the game runs without a server, for example at a table that a developer opens directly.</summary>
    public static ServerAccess? Current { get; set; }

    /// <summary>Why the game finds no server; empty if it had one and has lost the connection.</summary>
    public virtual string StartError => "";

    /// <summary>Completes when the game can try to connect.</summary>
    public virtual Task Open() => Task.CompletedTask;

    /// <summary>
    /// Gives the server a command when a developer opens a scene directly, for example to add friends. Other servers ignore it.
    /// </summary>
    public virtual void RunCommand(string words) { }

    public virtual void Connect(MessageConnection connection) =>
        connection.Connect(PlayerSetting.Instant.GetServerIp(), PlayerSetting.Instant.GetServerPort());

    /// <summary>Called when the connection stands, before anything is sent or taken. If it returns false, the connection ends.</summary>
    public virtual bool Accepts(MessageConnection connection) => true;

    /// <summary>Loads a file from the server, unless it is larger than a data patch may be.</summary>
    /// <param name="path">Begins with a slash.</param>
    public virtual Task<WebAnswer> Fetch(string path) => Stage.Web.Get(PlayerSetting.Instant.Site + path, most: DataPatch.Largest);
}
