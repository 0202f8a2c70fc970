using System.Text.RegularExpressions;
using Felthaven.Server;
using Felthaven.ServerBench;
using KnownPlaces = Felthaven.Game.Places.Places;

namespace Felthaven.Game.Tests.Together.Menus.Screens;

/// <summary>
/// Opens what <c>./run -- --open list</c> names, each place with a server of its own, and looks at it when it has come to rest.
/// </summary>
public sealed class EveryPlaceTests : IDisposable
{
    const double FrameLength = 0.02, LongestWay = 30, TimeToRest = 3;

    /// <summary>
    /// Patterns for faults that are meant to be. Each names both things, since a notice over the prize may still not lie over a button, and
    /// its own text has to fit.
    /// </summary>
    static readonly (string Pattern, string Reason)[] meant =
    [
        ("/PlayNotify.* lies over .*Stake/Prize", "A notice covers the prize for two seconds."),
        ("/ChatMsg lies over .*/NicknameText", "What a player says covers the name for a moment."),
        ("/PauseUI/.* takes presses on .*/Shot controls/", "The open menu of a match covers what it has to."),
        (
            "Lobby/(Request|Invitation|Confirmation|Refusal) 1.* takes presses on .*Home/Cards/",
            "A friend's message lies over the home screen until it is answered."),
        ("^ChatBalloon .* takes presses on .*Home/Cards/", "A line from the club covers a card for a few seconds."),
        ("Pages/Text/Text.* lacks its last lines", "The gallery shows what happens to a text that doesn't fit."),
    ];

    static readonly byte[] patch = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "patch", "gamedata.zip"));
    static readonly GameData data = GameData.Load(Path.Combine(AppContext.BaseDirectory, "resources"), Assert.Fail);

    readonly string folder = Directory.CreateTempSubdirectory("felthaven-place-").FullName;
    readonly ManualClock clock = new();
    readonly GameServer server;
    readonly Wire wire;
    readonly Client client;

    public EveryPlaceTests()
    {
        server = new(data, ConnectionSettings.Load(), Path.Combine(folder, "accounts.db"), clock, new Random(1), Assert.Fail)
        {
            Website = new(patch, static _ => null),
        };
        wire = new(() => server, latency: 0.04, new Random(1));
        client = Client.Start("Mika", wire.Join, wire.Fetch, words => server.RunCommand(words));
        // As in a window, which has a button for it.
        client.Do(static () => Screen.Fill = static () => { });
    }

    public static TheoryData<string> Names => [.. KnownPlaces.All.Select(static place => place.Name)];

    public static TheoryData<string> Pictured => [.. Album.Places];

    /// <summary>In Spanish, since that needs the most room.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Every_text_can_be_read_and_every_button_pressed(string place)
    {
        Open(place, "Spanish");
        string[] faults =
        [
            .. client.Ask(Eye.Faults).Where(static fault => !Array.Exists(meant, known => Regex.IsMatch(fault, known.Pattern))),
        ];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    [Theory]
    [MemberData(nameof(Pictured))]
    public void Each_place_looks_as_in_its_picture(string place)
    {
        Open(place, "English");
        Album.Compare(place, client.Ask(Sketch.OfScreen));
    }

    public void Dispose()
    {
        client.Do(static () => (AppInstance.AskedLanguage, Screen.Fill) = (null, null));
        client.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Open(string place, string language)
    {
        client.Do(static asked => AppInstance.AskedLanguage = asked, language);
        client.Do(Seat.OpenPlace, place);
        double left = LongestWay;
        while (left > 0 && !client.Ask(static () => KnownPlaces.HasBegun)) left -= Run();
        Assert.True(left > 0, $"The place isn't ready after {LongestWay} s.");
        for (left = TimeToRest; left > 0;) left -= Run();
    }

    double Run()
    {
        clock.Move(TimeSpan.FromSeconds(FrameLength));
        server.CatchUp();
        wire.Pass(FrameLength);
        client.RunFrame(FrameLength);
        return FrameLength;
    }
}
