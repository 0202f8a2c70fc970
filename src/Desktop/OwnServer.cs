using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Services.Web;
using Felthaven.Game.App.Logs;
using Felthaven.Game.App.Settings;
using Felthaven.Game.Net.Session;

namespace Felthaven.Desktop;

/// <summary>
/// The server that the game brings along. It is a process of its own, so that several windows can play on one: whoever finds none starts
/// it, and it ends by itself soon after the last has left.
/// </summary>
sealed class OwnServer : ServerRoad
{
    const string SecondsAlone = "15";

    static readonly TimeSpan longestStart = TimeSpan.FromSeconds(30);
    static readonly TimeSpan betweenLooks = TimeSpan.FromMilliseconds(50);
    static readonly TimeSpan betweenStarts = TimeSpan.FromSeconds(1);

    readonly int port = PlayerSetting.Shared.Port;
    Task opening = Task.CompletedTask;

    /// <summary>However many ask at once, one server starts.</summary>
    public override Task Open()
    {
        if (opening.IsCompleted) opening = Task.Run(MakeSureThatItListens);
        return opening;
    }

    async Task MakeSureThatItListens()
    {
        Stopwatch passed = Stopwatch.StartNew();
        TimeSpan nextStart = TimeSpan.Zero;
        Process? server = null;
        if (await Listens().ConfigureAwait(false)) await SendOldOneAway(passed).ConfigureAwait(false);
        while (!await Listens().ConfigureAwait(false) && passed.Elapsed < longestStart)
        {
            // It gives up at once when another window was faster, or when an old server hasn't quite let go of the accounts.
            if (server is null or { HasExited: true } && passed.Elapsed >= nextStart)
            {
                server?.Dispose();
                server = Start();
                nextStart = passed.Elapsed + betweenStarts;
            }

            await Task.Delay(betweenLooks).ConfigureAwait(false);
        }
    }

    /// <summary>After an update the former build's server may still run. With old texts it would serve bare numbers to this window.</summary>
    async Task SendOldOneAway(Stopwatch passed)
    {
        const int Gone = 410;
        WebAnswer answer = await Stage.Web.Get($"http://{IPAddress.Loopback}:{port}{Serving.MakeWebsite().Welcome}").ConfigureAwait(false);
        if (answer.Status != Gone) return;
        while (await Listens().ConfigureAwait(false) && passed.Elapsed < longestStart) await Task.Delay(betweenLooks).ConfigureAwait(false);
    }

    async Task<bool> Listens()
    {
        using Socket caller = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            await caller.ConnectAsync(IPAddress.Loopback, port).ConfigureAwait(false);
            return true;
        }
        catch (SocketException)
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
        };
        string program = Environment.GetCommandLineArgs()[0];
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(program);
        foreach (string word in new[] { "--serve", $"{port}", "--patience", SecondsAlone }) start.ArgumentList.Add(word);
        Process server = Process.Start(start)!;
        server.OutputDataReceived += Log;
        server.ErrorDataReceived += Log;
        server.BeginOutputReadLine();
        server.BeginErrorReadLine();
        return server;
    }

    static void Log(object sender, DataReceivedEventArgs line)
    {
        if (line.Data != null) LogFile.Write($"Server : {line.Data}");
    }
}
