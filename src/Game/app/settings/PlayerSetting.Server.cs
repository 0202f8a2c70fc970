using System.Security.Cryptography;
using System.Text;

namespace Felthaven.Game.App.Settings;

/// <summary>The server that the game plays on, and the name under which the player's account there is stored.</summary>
public sealed partial class PlayerSetting
{
    static readonly string ownServer = NameOf(Shared.Address, Shared.Port);

    (string Address, int Port) server;

    /// <summary>The server on which the player has agreed to play in this run, though perhaps not signed in yet.</summary>
    string accepted = "";

    bool isEncrypted;

    public string GetServerIp() => server.Address;

    public int GetServerPort() => server.Port;

    /// <summary>
    /// The name under which the player's account on this server is stored. The game's own server has a fixed one, whatever port it had to
    /// take. Any other is known by its key, so that it may move, and no other can take its place.
    /// </summary>
    public string ServerName { get; private set; } = "";

    /// <summary>
    /// The server's address, under which former versions have stored the account; "" if an account there can't belong to this server.
    /// </summary>
    public string FormerName { get; set; } = "";

    /// <summary>
    /// Another server than last time that has answered at this address. Until the player agrees, nothing is taken from it. "" for none.
    /// </summary>
    public string OtherServer { get; set; } = "";

    /// <summary>Whether the server is known by its key, and not the game's own.</summary>
    public bool IsRemote => isEncrypted && ServerName != ownServer;

    /// <summary>
    /// Ends the names under which the game stores what it has from a server, since another one may have the same numbers and links. "" for
    /// the game's own server.
    /// </summary>
    public string NameEnd => IsRemote ? $"_{ServerName}" : "";

    /// <summary>The start of all web addresses on the server.</summary>
    public string Site => $"{(isEncrypted ? "https" : "http")}://{server.Address}:{server.Port}";

    /// <summary>
    /// Web folder of the pictures that don't ship with the game. Any server other than the one in <see cref="Shared"/> has a folder of its
    /// own.
    /// </summary>
    public string Pictures => !isEncrypted && server == (Shared.Address, Shared.Port) ? Shared.Pictures : $"{Site}/pictures/";

    /// <summary>The key in <see cref="Stage.Secrets"/> of the server at this address.</summary>
    string LastHere => $"server at {NameOf(server.Address, server.Port)}";

    /// <summary>Sets the server to connect to. Until then it is the one in <see cref="Shared"/>.</summary>
    public void UseServer(string address, int port, bool isEncrypted = false)
    {
        (server, this.isEncrypted) = ((NumberOf(address), port), isEncrypted);
        (ServerName, FormerName) = (NameOf(address, port), "");
    }

    /// <summary>Called when the game's own server may have had to take another port than usual.</summary>
    public void FollowServer(int port) => server.Port = port;

    /// <summary>Called when an encrypted connection stands: only now the game knows which server it has reached.</summary>
    /// <param name="key">The server's key.</param>
    /// <param name="own">The key of the game's own server, "" if it has none yet. It may be served to other machines, too.</param>
    /// <param name="hasOwnAccounts">Whether the game's own server has ever run.</param>
    /// <param name="isCertain">Whether the player has named the server by its key, and needn't be asked about it.</param>
    /// <returns>False if it is another one than last time, and the player has to be asked.</returns>
    public bool MeetServer(string key, string own, bool hasOwnAccounts, bool isCertain)
    {
        string name = key == own ? ownServer : key, address = NameOf(server.Address, server.Port), last = Stage.Secrets.Get(LastHere, "");
        if (last != "" && last != name && accepted != name && !isCertain)
        {
            OtherServer = name;
            return false;
        }

        ServerName = accepted = name;
        FormerName = last != "" || (address == ownServer && hasOwnAccounts) ? "" : address;
        return true;
    }

    /// <summary>Called when the player agrees to play on another server than last time.</summary>
    public void AcceptServer(string name) => accepted = name;

    /// <summary>
    /// Remembers that the player has signed in to the current server at this address, and has to be asked when another one answers.
    /// </summary>
    public void KeepServer()
    {
        if (!isEncrypted || Stage.Secrets.Get(LastHere, "") == ServerName) return;
        Stage.Secrets.Set(LastHere, ServerName);
        Stage.Secrets.WriteNow();
    }

    /// <summary>
    /// The number by which a server finds the account that was made on this machine. Each server gets a different one. If all got the same,
    /// the owner of one server could use it to get at the player's accounts on the others.
    /// </summary>
    public string GetADIDorSerialNumber()
    {
        string number = Stage.Host.AskText("GetADIDorSerialNumber");
        return number == "" || ServerName == ownServer
            ? number
            : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{number} {ServerName.ToUpperInvariant()}")));
    }

    /// <summary>The name is the same for "localhost" and 127.0.0.1, and for an IPv6 address with and without brackets.</summary>
    static string NameOf(string address, int port) => $"{NumberOf(address)}:{port}";

    static string NumberOf(string address) =>
        address == "localhost" ? "127.0.0.1"
        : address.Contains(':', StringComparison.Ordinal) && address[0] != '[' ? $"[{address}]"
        : address;
}
