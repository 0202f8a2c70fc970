/*
 * Serves files to the game from an HTTP server on the loopback address, to which the constructor
 * points PlayerSetting. Listen takes the requests and hands each to Serve, which waits at the gate
 * of its file name until Answer opens it. A gate stays open, so Answer may also come before the
 * request.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Felthaven.Game.Tests.Ui.Pictures;

/// <summary>The server's pictures. Each file is only sent when the test allows it.</summary>
sealed class WebFolder : IDisposable
{
    readonly HttpListener listener = new();
    readonly ConcurrentDictionary<string, TaskCompletionSource> answered = [];
    readonly string address;

    public WebFolder()
    {
        address = Open(listener);
        PlayerSetting.Instant.UseServer("127.0.0.1", new Uri(address).Port);
        _ = Listen();
    }

    public ConcurrentDictionary<string, byte[]> Files { get; } = [];

    /// <summary>
    /// Counts requests as they arrive, even those still waiting at their gate.
    /// </summary>
    public int Asked { get; private set; }

    /// <summary>Starts the listener at a free address, and returns that address.</summary>
    public static string Open(HttpListener listener)
    {
        // Port 0 lets the system pick a free port, which is released again just before the HTTP
        // listener takes it.
        TcpListener free = new(IPAddress.Loopback, 0);
        free.Start();
        string address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        free.Stop();
        listener.Prefixes.Add(address);
        listener.Start();
        return address;
    }

    public string Link(string file) => $"{address}pictures/{file}";

    public void Answer(string file) => Gate(file).TrySetResult();

    public void Dispose() => listener.Close();

    TaskCompletionSource Gate(string file) => answered.GetOrAdd(file, static _ => new());

    async Task Listen()
    {
        while (listener.IsListening)
        {
            HttpListenerContext visit = await listener.GetContextAsync();
            Asked++;
            // Not awaited, so a file that is held back doesn't keep later requests waiting.
            _ = Serve(visit, Path.GetFileName(visit.Request.Url!.AbsolutePath));
        }
    }

    async Task Serve(HttpListenerContext visit, string file)
    {
        await Gate(file).Task;
        // Looked up only after the gate, so a test can set the bytes until it calls Answer. A
        // missing file gives 404 and an empty body.
        bool found = Files.TryGetValue(file, out byte[]? bytes);
        visit.Response.StatusCode = found ? 200 : 404;
        try
        {
            await visit.Response.OutputStream.WriteAsync(bytes);
            visit.Response.Close();
        }
        catch (HttpListenerException)
        {
            // The game has closed the connection before the answer came.
        }
    }
}
