using Felthaven.Core.Net.Protocol;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Services.Storage;
using Felthaven.Game.App.Settings;
using Felthaven.Game.Net.Session;
using Felthaven.Server;

namespace Felthaven.Desktop;

/// <summary>
/// A server for a place that is opened directly. It knows nobody yet, it is always the same morning there, and chance always falls the same,
/// so that a place always looks the same.
/// </summary>
sealed class PlaceServer : ServerRoad, IDisposable
{
    readonly GameServer server;

    /// <param name="folder">For its accounts.</param>
    public PlaceServer(string folder)
    {
        SameMorning time = new();
        Clock.Source = time;
        Stage.Random = new(1);
        // Whoever has opened the place is writing what it complains about.
        GameData data = GameData.Load(UserFolders.Shipped, Stage.Log.Error);
#pragma warning disable RS0030 // Chance begins at the same number each time.
        server = new(data, ConnectionSettings.Load(), Path.Combine(folder, "accounts.db"), time, new Random(1), Stage.Log.Error)
#pragma warning restore RS0030
        {
            Website = Serving.MakeWebsite(),
        };
        PlayerSetting.Instant.UseServer("127.0.0.1", server.Listen(0));
    }

    public override void Order(string words) => server.Order(words);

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
