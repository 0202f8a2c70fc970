using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Felthaven.Core.Data;
using Felthaven.Core.Net.Protocol;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Services.Web;
using Felthaven.Game.App.Logs;
using Felthaven.Game.App.Settings;
using Felthaven.Game.Net.Session;
using Felthaven.Server;

namespace Felthaven.Desktop;

/// <summary>
/// The server that the game brings along. It is a process of its own, so that several windows can play on one: whoever finds none starts
/// it, and it ends by itself soon after the last has left.
/// </summary>
sealed class OwnServer : ServerRoad
{
    const string SecondsAlone = "15";

    static readonly TimeSpan longestStart = TimeSpan.FromSeconds(30);
    static readonly TimeSpan longestKnock = TimeSpan.FromMilliseconds(300);
    static readonly TimeSpan betweenLooks = TimeSpan.FromMilliseconds(50);
    static readonly TimeSpan betweenStarts = TimeSpan.FromSeconds(1);

    /// <summary>Longer than a busy machine needs to answer, and than anybody wants to wait for a program that doesn't know the question.</summary>
    static readonly TimeSpan longestAnswer = TimeSpan.FromSeconds(5);

    static readonly Lazy<string> welcome = new(static () => Serving.MakeWebsite().Welcome);

    readonly int usualPort = PlayerSetting.Shared.Port;
    Task opening = Task.CompletedTask;
    volatile int port = PlayerSetting.Shared.Port;
    volatile string lastWords = "";
    volatile ServerEnd end;

    enum Host
    {
        Nobody,
        OwnServer,

        /// <summary>Of a former build; it ends now.</summary>
        Leaving,
        Stranger,
    }

    public override string Trouble => end switch
    {
        ServerEnd.Fine => "",
        ServerEnd.DiskFull => Texts.Get("11110040"),
        ServerEnd.NotAllowed => Texts.Format("11110041", ServerProgram.UsersFolder),
        _ => lastWords,
    };

    /// <summary>However many ask at once, one server starts.</summary>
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
        TimeSpan nextStart = TimeSpan.Zero;
        Process? server = null;
        while (!await Find().ConfigureAwait(false) && passed.Elapsed < longestStart)
        {
            // It gives up at once when another window was faster, or when an old server hasn't quite let go of the accounts.
            if (server is null or { HasExited: true } && passed.Elapsed >= nextStart)
            {
                end = (ServerEnd)(server?.ExitCode ?? 0);
                // Time doesn't heal these.
                if (end is ServerEnd.DiskFull or ServerEnd.NotAllowed) return;
                server?.Dispose();
                server = Start();
                nextStart = passed.Elapsed + betweenStarts;
            }

            await Task.Delay(betweenLooks).ConfigureAwait(false);
        }
    }

    /// <summary>Where the last one has said that it listens, or at the usual port.</summary>
    async Task<bool> Find()
    {
        foreach (int candidate in new[] { ReadPort(), usualPort }.Distinct())
        {
            if (await Ask(candidate).ConfigureAwait(false) != Host.OwnServer) continue;
            port = candidate;
            end = ServerEnd.Fine;
            return true;
        }

        return false;
    }

    int ReadPort()
    {
        string file = ServerProgram.PortFile(ServerProgram.UsersFolder);
        try
        {
            return File.Exists(file) && ushort.TryParse(File.ReadAllText(file), out ushort told) ? told : usualPort;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return usualPort;
        }
    }

    /// <summary>After an update the former build's server may still run. With old texts it would serve bare numbers to this window.</summary>
    static async Task<Host> Ask(int port)
    {
        const int Here = 200, Gone = 410;
        if (!await Listens(port).ConfigureAwait(false)) return Host.Nobody;
        WebAnswer answer = await Stage.Web.Send(HttpMethod.Get, $"http://{IPAddress.Loopback}:{port}{welcome.Value}", null, longest: longestAnswer).ConfigureAwait(false);
        return answer.Status switch { Here => Host.OwnServer, Gone => Host.Leaving, _ => Host.Stranger };
    }

    static async Task<bool> Listens(int port)
    {
        using Socket caller = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        // Windows knocks for two seconds where nobody is. Whoever listens on this machine is there at once.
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
            // It outlives this window and must not hold on to its terminal.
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
