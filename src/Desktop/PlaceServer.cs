using Felthaven.Core.Net.Protocol;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.App.Settings;
using Felthaven.Game.Net.Session;
using Felthaven.Server;

namespace Felthaven.Desktop;

/// <summary>
/// The server of a place that is opened directly. It has no accounts yet, always starts on the same morning, and uses the same random
/// numbers, so that the place looks the same each time.
/// </summary>
sealed class PlaceServer : ServerAccess, IDisposable
{
    readonly GameServer server;

    /// <param name="folder">Where the accounts are stored.</param>
    public PlaceServer(string folder)
    {
        SameMorning time = new();
        Clock.Source = time;
        Stage.Random = new(1);
        // The developer who opens the place may be editing the parameters, so their faults are logged as errors.
        GameData data = GameData.Load(UserFolders.Shipped, Stage.Log.Error);
#pragma warning disable RS0030 // The same seed each time, so that chance repeats itself.
        server = new(data, ConnectionSettings.Load(), Path.Combine(folder, "accounts.db"), time, new Random(1), Stage.Log.Error)
#pragma warning restore RS0030
        {
            Website = Serving.MakeWebsite(),
        };
        PlayerSetting.Instant.UseServer("127.0.0.1", server.Listen(0));
    }

    public override void RunCommand(string words) => server.RunCommand(words);

    public void Dispose() => server.Dispose();

    sealed class SameMorning : TimeProvider, ITimeSource
    {
        static readonly DateTimeOffset start = new(2030, 3, 4, 9, 0, 0, TimeSpan.Zero);

        readonly MachineTime machine = new();

        public TimeSpan Running => machine.Running;

        public DateTimeOffset Wall => start + machine.Running;

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => Wall;
    }
}
