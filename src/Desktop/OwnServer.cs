using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Felthaven.Core.Net.Protocol;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Services.Web;
using Felthaven.Game.App.Data;
using Felthaven.Game.App.Logs;
using Felthaven.Game.App.Settings;
using Felthaven.Game.Net.Session;
using Felthaven.Server;
using Felthaven.Server.Web;

namespace Felthaven.Desktop;

/// <summary>
/// The server that the game starts for itself. It is a process of its own, so that several windows can share it: a window that finds none
/// starts it, and it ends by itself soon after the last one has left.
/// </summary>
sealed class OwnServer : ServerAccess
{
    const string SecondsAlone = "15";

    static readonly TimeSpan longestStart = TimeSpan.FromMinutes(1);
    static readonly TimeSpan longestKnock = TimeSpan.FromMilliseconds(300);
    static readonly TimeSpan betweenLooks = TimeSpan.FromMilliseconds(50);
    static readonly TimeSpan betweenStarts = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Time after which a server is started although one may only be slow to answer: what listens at its port may be another program.
    /// </summary>
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(5);

    static readonly Lazy<Website> website = new(Serving.MakeWebsite);

    readonly int usualPort = PlayerSetting.Shared.Port;
    Task opening = Task.CompletedTask;

    /// <summary>0 if there is no server. At the usual port the game might meet one of another user or home folder.</summary>
    volatile int port;

    volatile string lastWords = "";
    volatile ServerEnd end;

    enum Host
    {
        Nobody,
        OwnServer,

        /// <summary>The server of an earlier build, which ends now.</summary>
        Leaving,
        Stranger,
    }

    public override string StartError => end switch
    {
        ServerEnd.Fine => "",
        ServerEnd.DiskFull => Texts.Get("11110040"),
        ServerEnd.NotAllowed => Texts.Format("11110041", ServerProgram.UsersFolder),
        _ => lastWords,
    };

    /// <summary>Starts only one server, however many callers ask at once.</summary>
    public override Task Open()
    {
        if (opening.IsCompleted) opening = Task.Run(MakeSureThatItListens);
        return opening;
    }

    public override void Connect(MessageConnection connection)
    {
        PlayerSetting.Instant.FollowServer(port);
        base.Connect(connection);
    }

    async Task MakeSureThatItListens()
    {
        Stopwatch passed = Stopwatch.StartNew();
        TimeSpan nextStart = TimeSpan.Zero, silentSince = TimeSpan.Zero;
        Stopwatch? leaving = null;
        Process? server = null;
        int asked = 0;
        Task<Host> host = Task.FromResult(Host.Nobody);
        port = 0;
        while (passed.Elapsed < longestStart)
        {
            // Once a new server has written its port, it no longer matters what listens at the old one.
            int written = ServerProgram.ReadPort(ServerProgram.UsersFolder);
            if (host.IsCompleted || written != asked) (asked, host, silentSince) = (written, Ask(written), passed.Elapsed);
            await Task.Delay(betweenLooks).ConfigureAwait(false);
            if (host is { IsCompleted: true, Result: Host.Leaving }) leaving ??= Stopwatch.StartNew();
            // A server of an earlier build may say that it ends, and go on because somebody has come or because it was started by hand.
            if (host is { IsCompleted: true, Result: Host.OwnServer }
                || (host is { IsCompleted: true, Result: Host.Leaving } && leaving?.Elapsed > longestSilence))
            {
                (port, end) = (asked, ServerEnd.Fine);
                return;
            }

            if (!host.IsCompleted && passed.Elapsed - silentSince < longestSilence) continue;
            // A started server exits at once if another one has the accounts, perhaps an old one that is just ending.
            if (server is null or { HasExited: true } && passed.Elapsed >= nextStart)
            {
                end = (ServerEnd)(server?.ExitCode ?? 0);
                // Starting it again wouldn't help.
                if (end is ServerEnd.DiskFull or ServerEnd.NotAllowed) return;
                server?.Dispose();
                server = Start();
                nextStart = passed.Elapsed + betweenStarts;
            }
        }
    }

    /// <summary>
    /// Asks what listens at this port. An earlier build's server ends if nobody plays on it, since its data may lack texts that this window
    /// needs.
    /// </summary>
    static async Task<Host> Ask(int port)
    {
        const int Here = 200, Gone = 410;
        if (!await Listens(port).ConfigureAwait(false)) return Host.Nobody;
        string page = website.Value.Welcome(ServerProgram.UsersFolder);
        WebAnswer answer = await Stage.Web.Send(HttpMethod.Get, $"http://{IPAddress.Loopback}:{port}{page}", null, longest: longestStart)
            .ConfigureAwait(false);
        // Some other programs answer every request with a page; a server's answer is empty.
        return answer.Bytes.Length > 0 ? Host.Stranger : answer.Status switch
        {
            Here => Host.OwnServer,
            Gone => Host.Leaving,
            _ => Host.Stranger,
        };
    }

    static async Task<bool> Listens(int port)
    {
        using Socket caller = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        // Windows tries for two seconds to reach a port where nobody listens. A server on this machine accepts at once.
        using CancellationTokenSource end = new(longestKnock);
        try
        {
            await caller.ConnectAsync(IPAddress.Loopback, port, end.Token).ConfigureAwait(false);
            return true;
        }
        catch (Exception nobody) when (nobody is SocketException or OperationCanceledException)
        {
            return false;
        }
    }

    Process Start()
    {
        ProcessStartInfo start = new(Environment.ProcessPath!)
        {
            // The server outlives this window, so it must not hold on to the window's terminal.
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            StandardOutputEncoding = Encoding.UTF8,
            StandardErrorEncoding = Encoding.UTF8,
            CreateNoWindow = true,
        };
        string program = Environment.GetCommandLineArgs()[0];
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(program);
        foreach (string word in new[] { "--serve", $"{usualPort}", "--patience", SecondsAlone }) start.ArgumentList.Add(word);
        Process server = Process.Start(start)!;
        server.OutputDataReceived += Log;
        server.ErrorDataReceived += (sender, line) =>
        {
            if (line.Data != null) lastWords = line.Data;
            Log(sender, line);
        };
        server.BeginOutputReadLine();
        server.BeginErrorReadLine();
        return server;
    }

    static void Log(object sender, DataReceivedEventArgs line)
    {
        if (line.Data != null) LogFile.Write($"Server : {line.Data}");
    }
}
