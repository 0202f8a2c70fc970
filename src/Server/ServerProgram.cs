using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Text;
using Felthaven.Server.Connections;
using Felthaven.Server.Web;
using Microsoft.Data.Sqlite;

namespace Felthaven.Server;

/// <summary>The server as a program of its own, without a window.</summary>
public static class ServerProgram
{
    const int OtherPorts = 20;
    const string Accounts = "accounts.db";

    static readonly TimeSpan checkInterval = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Folder of this user's accounts, the same whichever window starts the server. XDG_DATA_HOME is ignored, since it may differ from
    /// window to window.
    /// </summary>
    public static string UsersFolder => Path.Combine(
        OperatingSystem.IsLinux()
            ? Path.Combine(Folder(Environment.SpecialFolder.UserProfile), ".local", "share")
            : Folder(Environment.SpecialFolder.LocalApplicationData),
        "Felthaven", "server");

    /// <summary>Whether the server that the game starts for itself has ever run.</summary>
    public static bool HasUsersAccounts => File.Exists(Path.Combine(UsersFolder, Accounts));

    /// <summary>File in which a server writes its port for the games of this user, since the usual one may be taken.</summary>
    static string PortFile(string folder) => Path.Combine(folder, "port");

    /// <returns>The port of the server that has the accounts in this folder, or had them last; 0 if that isn't known.</returns>
    public static int ReadPort(string folder)
    {
        try
        {
            return File.Exists(PortFile(folder)) && ushort.TryParse(File.ReadAllText(PortFile(folder)), out ushort port) ? port : 0;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return 0;
        }
    }

    /// <summary>Serves until it is ended, and returns a <see cref="ServerEnd"/> as exit code.</summary>
    /// <param name="address">At which other machines reach this one; null if only this machine may connect.</param>
    /// <param name="port">Port on this machine; 0 takes any free one.</param>
    /// <param name="folder">Where the accounts lie.</param>
    /// <param name="resources">The game's data.</param>
    /// <param name="website">What browsers find at the same address.</param>
    /// <param name="idleTimeout">The server ends this long after the last client has left; null for never.</param>
    public static int Run(IPAddress? address, int port, string folder, string resources, Website website, TimeSpan? idleTimeout)
    {
        if (OperatingSystem.IsWindows()) SpeakEveryLanguage();
        using ManualResetEventSlim end = new();
        TaskCompletionSource closed = new();
        using PosixSignalRegistration interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndByHand);
        using PosixSignalRegistration hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndByHand);
        using PosixSignalRegistration terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        try
        {
            using FileStream turn = TakeTurn(folder);
            using GameServer server = Make(folder, resources, website, idleTimeout);
            port = idleTimeout == null || address != null ? server.Listen(port, address) : ListenNear(server, port);
            WritePort(folder, port);
            Console.WriteLine($"Felthaven's server listens on {address ?? IPAddress.Loopback}:{port}. Its accounts lie in {folder}.");
            if (server is { IsOpenToOthers: true, Key: { } key })
            {
                Console.WriteLine(
                    $"Friends in your home start the game with this line:\n{Invitation(address!, port, key)}\n"
                    + "For friends elsewhere, put your router's address on the Internet into it.");
                Console.WriteLine("Anybody who can reach this address can make an account here and play.");
            }

            new Thread(() => ConsoleCommands.Take(server, Console.In, Console.Out)) { IsBackground = true }.Start();
            while (!end.Wait(checkInterval) && !server.TryEnd()) KeepPort(folder, port);

            return (int)ServerEnd.Fine;
        }
        catch (Exception problem) when (problem is IOException or SocketException or UnauthorizedAccessException)
        {
            string why = (problem as SocketException)?.SocketErrorCode switch
            {
                SocketError.AddressNotAvailable =>
                    $"This machine doesn't have the address {address}. {(OperatingSystem.IsWindows() ? "ipconfig" : "hostname -I")} shows "
                    + "its own; your router's address on the Internet is for your friends only.",
                SocketError.AddressAlreadyInUse => InUse($"Port {port}"),
                _ => problem.Message,
            };
            Console.Error.WriteLine($"The server can't start: {why}");
            return (int)EndBy(problem);
        }
        finally
        {
            closed.SetResult();
        }

        // Ctrl+C in the terminal of the game that has started this server reaches the server, too, but other windows may still use it.
        void EndByHand(PosixSignalContext signal)
        {
            if (idleTimeout == null) End(signal);
            else signal.Cancel = true;
        }

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end.Set();
            // When its console is closed or the machine shuts down, Windows ends the program as soon as this returns.
            if (OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT) closed.Task.Wait();
        }
    }

    /// <summary>A console of Windows knows the letters of one country only, and players have names from all over the world.</summary>
    static void SpeakEveryLanguage()
    {
        Console.InputEncoding = Console.IsInputRedirected ? Encoding.UTF8 : Encoding.Unicode;
        Console.OutputEncoding = Console.IsOutputRedirected || Console.IsErrorRedirected ? Encoding.UTF8 : Encoding.Unicode;
    }

    /// <summary>
    /// Skips ports that another program or another user's server has taken. Windows may reserve a hundred in a row, so the last try takes
    /// any free port.
    /// </summary>
    static int ListenNear(GameServer server, int port)
    {
        for (int last = port + OtherPorts; ; port++)
        {
            try
            {
                return server.Listen(port < last ? port : 0);
            }
            catch (SocketException problem) when (problem.SocketErrorCode is SocketError.AddressAlreadyInUse or SocketError.AccessDenied
                && port < last)
            {
                // Taken: the loop tries the next port.
            }
        }
    }

    static ServerEnd EndBy(Exception problem)
    {
        const int DiskFull = 28, WindowsDiskFull = unchecked((int)0x80070070), ReadOnlyDisk = 30;
        // If less than 32 KB are free, SQLite can't even make the index of its write-ahead log, and calls that an I/O error.
        const int DatabaseFull = 13, NoRoomForIndex = 4874, ReadOnly = 8, NotOpened = 14;
        return problem switch
        {
            UnauthorizedAccessException or { HResult: ReadOnlyDisk } => ServerEnd.NotAllowed,
            { InnerException: SqliteException { SqliteErrorCode: ReadOnly or NotOpened } } => ServerEnd.NotAllowed,
            { HResult: DiskFull or WindowsDiskFull }
                or { InnerException: SqliteException { SqliteExtendedErrorCode: DatabaseFull or NoRoomForIndex } } => ServerEnd.DiskFull,
            _ => ServerEnd.Failed,
        };
    }

    static string Folder(Environment.SpecialFolder folder) =>
        Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify);

    /// <summary>
    /// Keeps other servers from these accounts until the file is closed. While a damaged database is replaced, its own lock is missing, and
    /// of two servers that start at once each would replace it.
    /// </summary>
    static FileStream TakeTurn(string folder)
    {
        string file = Path.Combine(Directory.CreateDirectory(folder).FullName, "lock");
        try
        {
            PrivateFile.Create(file);
            return new(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException problem) when (File.Exists(file))
        {
            throw new IOException(InUse(folder), problem);
        }
    }

    /// <summary>Says that another server has a file, a folder or a port.</summary>
    internal static string InUse(string thing) =>
        $"{thing} is in use. If your game's server has it, close all windows of the game and wait 15 seconds.";

    static void WritePort(string folder, int port)
    {
        // One that can't be read or written can still be deleted.
        File.Delete(PortFile(folder));
        PrivateFile.Create(PortFile(folder));
        File.WriteAllText(PortFile(folder), port.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Writes the port again if somebody has deleted or replaced its file: no other window would find this server.</summary>
    static void KeepPort(string folder, int port)
    {
        try
        {
            if (ReadPort(folder) != port) WritePort(folder, port);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // Tried again in a second.
        }
    }

    /// <summary>The command that starts a game on this server, and on no other one at its address.</summary>
    static string Invitation(IPAddress address, int port, ServerKey key)
    {
        // A packed copy has no such file: its program is a single one.
        bool isBuiltHere = File.Exists(Path.Combine(AppContext.BaseDirectory, $"{typeof(ServerProgram).Assembly.GetName().Name}.dll"));
        string game = isBuiltHere ? "./run --" : "./felthaven";
        bool isAny = address.Equals(IPAddress.Any) || address.Equals(IPAddress.IPv6Any);
        string place = isAny ? $"YOUR-ADDRESS:{port}" : $"{new IPEndPoint(address, port)}";
        return $"{game} --server {place}/{Tls.ShortName(key.Name)}";
    }

    static GameServer Make(string folder, string resources, Website website, TimeSpan? idleTimeout)
    {
        GameData data = GameData.Load(resources, Console.Error.WriteLine);
        ServerKey? key = OpenKey(folder, isNeeded: idleTimeout == null);
#pragma warning disable RS0030 // The one place where real time and chance come in.
        return new(
            data, ConnectionSettings.Load(), Path.Combine(folder, Accounts),
            TimeProvider.System, new Random(), Console.Error.WriteLine)
        {
            Website = website,
            Key = key,
            IdleTimeout = idleTimeout,
            // A client sends 40 requests in the second in which its player signs in, and 20 a second while the player aims.
            MostRequests = 250,
        };
#pragma warning restore RS0030
    }

    /// <summary>A damaged key must not keep players from their own game, whose server needs none.</summary>
    static ServerKey? OpenKey(string folder, bool isNeeded)
    {
        try
        {
            if (!File.Exists(Path.Combine(folder, ServerKey.FileName)) && Directory.EnumerateFiles(folder, "accounts*.db").Any())
                Console.Error.WriteLine(
                    $"{folder} has accounts but no {ServerKey.FileName}, so this server makes a new one. If a backup has the old one, "
                    + "end the server now and put it there: without it, players from other machines have to begin anew.");
            return ServerKey.Open(folder);
        }
        catch (Exception problem) when (!isNeeded && problem is (IOException or UnauthorizedAccessException))
        {
            Console.Error.WriteLine($"Other machines can't connect: {problem.Message}");
            return null;
        }
    }
}
