using System.Collections.Concurrent;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Felthaven.Core.Data;

namespace Felthaven.Server.Web;

/// <summary>Serves the data patch, and the pictures that don't ship with the game, over HTTP. Each connection gets one answer.</summary>
/// <param name="archive">The data patch as the build made it.</param>
/// <param name="draw">Makes a picture of this name as a JPEG file, or null; never called twice at once.</param>
public sealed class Website(byte[] archive, Func<string, byte[]?> draw)
{
    const int LongestRequest = 8192;
    internal const string PicturePath = "/pictures/";

    const string NewcomerPath = "/newcomer/";

    readonly Lock gate = new();

    /// <summary>Pictures that were drawn already, by their names. There are only as many as the game has.</summary>
    readonly ConcurrentDictionary<string, Page> drawn = [];

    /// <summary>Draws pictures one by one. That takes long, and would otherwise hold up the threads that let clients in.</summary>
    readonly TaskFactory turns = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    internal Patch Patch { get; } = new(archive);

    string Build { get; } = string.Create(
        CultureInfo.InvariantCulture, $"{typeof(Website).Module.ModuleVersionId:N}.{DataPatch.Checksum(archive)}");

    /// <summary>Where a client finds the pictures: at the address to which it has connected.</summary>
    internal static string PicturesAt(Socket socket, Stream stream) => $"{AddressAt(stream, $"{socket.LocalEndPoint}")}{PicturePath}";

    /// <summary>
    /// The page that a client on this machine asks for before it uses a server that is already running. Only a server with the accounts in
    /// this folder has it. If that server is of another build, with other texts and tables, it answers that it is gone, and ends, unless
    /// somebody still plays there.
    /// </summary>
    public string Welcome(string folder) =>
        // Servers of earlier builds know their folder by its path.
        $"{NewcomerPath}{Hash(Path.GetFullPath(folder))}-{Build}-{Hash(FolderNumber.Of(folder))}";

    /// <summary>Returns a page to a client in the same process; null if there is none.</summary>
    public byte[]? Fetch(string path, GameServer server) =>
        Find(path, server, new Uri(server.Settings.Pictures).GetLeftPart(UriPartial.Authority)) is { Status: 200 } page
            ? Sent(page).ToArray()
            : null;

    internal async Task Serve(Socket socket, Stream stream, GameServer server, CancellationToken end)
    {
        await using Stream _ = stream;
        byte[] request = new byte[LongestRequest];
        int size = 0;
        while (!request.AsSpan(0, size).EndsWith("\r\n\r\n"u8))
        {
            int count = size < request.Length ? await stream.ReadAsync(request.AsMemory(size), end).ConfigureAwait(false) : 0;
            if (count == 0) return;
            size += count;
        }

        string text = Encoding.ASCII.GetString(request, 0, size);
        string address = AddressAt(stream, HostIn(text) ?? $"{socket.LocalEndPoint}");
        Page page = Page.Missing;
        // By the page for newcomers, other machines could guess at the folder, and so at its user's name.
        if (text.Split(' ', 3) is ["GET", var path, _] && (!IsForNewcomers(path) || server.IsThisMachine(socket)))
            page = IsSlow(path)
                ? await turns.StartNew(() => Find(path, server, address), end).ConfigureAwait(false)
                : Find(path, server, address);
        await stream.WriteAsync(page.Head, end).ConfigureAwait(false);
        await stream.WriteAsync(Sent(page), end).ConfigureAwait(false);
    }

    static string AddressAt(Stream stream, string host) => $"{(stream is SslStream ? "https" : "http")}://{host}";

    ReadOnlyMemory<byte> Sent(Page page) => page.Body.AsMemory(0, Patch.IsCut ? page.Body.Length / 2 : page.Body.Length);

    /// <summary>The address that the client has called, perhaps that of a tunnel; null if the request names none.</summary>
    static string? HostIn(string request)
    {
        const string Mark = "\r\nHost:";
        int begin = request.IndexOf(Mark, StringComparison.OrdinalIgnoreCase);
        if (begin < 0) return null;
        // Needs no check, since it only goes back to this client.
        return request[(begin + Mark.Length)..request.IndexOf("\r\n", begin + Mark.Length, StringComparison.Ordinal)].Trim();
    }

    Page Find(string path, GameServer server, string address)
    {
        if (IsForNewcomers(path)) return Receive(path, server);
        return path.StartsWith(PicturePath, StringComparison.Ordinal)
            ? Show(path[PicturePath.Length..])
            : Patch.Find(path, server, address);
    }

    static bool IsForNewcomers(string path) => path.StartsWith(NewcomerPath, StringComparison.Ordinal);

    /// <summary>Whether the path is that of a picture which isn't drawn yet.</summary>
    bool IsSlow(string path) => path.StartsWith(PicturePath, StringComparison.Ordinal) && !drawn.ContainsKey(path[PicturePath.Length..]);

    Page Show(string name)
    {
        if (drawn.TryGetValue(name, out Page? known)) return known;
        lock (gate)
        {
            return name.EndsWith(".jpg", StringComparison.Ordinal) && draw(name[..^4]) is { } picture
                ? drawn[name] = new(200, "image/jpeg", picture)
                : Page.Missing;
        }
    }

    static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16];

    Page Receive(string path, GameServer server)
    {
        // Clients of earlier builds only name the path.
        bool isOwn = path.EndsWith(Hash(FolderNumber.Of(server.Folder)), StringComparison.Ordinal)
            || path.StartsWith($"{NewcomerPath}{Hash(Path.GetFullPath(server.Folder))}-", StringComparison.Ordinal);
        if (!isOwn) return Page.Missing;
        return server.Clients.TryReserve(isOfThisBuild: path.Contains($"-{Build}-", StringComparison.Ordinal)) ? Page.Fine : Page.Gone;
    }
}
