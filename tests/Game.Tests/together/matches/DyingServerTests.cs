/*
 * Takes a player to one of six places, stops the server there and checks where she ends up. The
 * walks to the places build on each other: signing in leads to the name panel or the gift, the
 * gift to the lobby, and the lobby to practice. The test then presses the connection message away
 * as often as it needs to, and asks either the place's own check or the message for the outcome.
 * The table of places is static while each run has its own client, so its functions get the
 * running test as an argument.
 */
namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>Wherever players are when the server dies, they come back to the same place or read why they can't.</summary>
public sealed class DyingServerTests : TogetherTest
{
    const string Lobby = "LobbyScene2", Title = "TitleScene";
    const string PlayAsGuest = Say.PlayAsGuest, TakeACue = Say.TakeACue,
        Collect = Say.Collect, ConnectionLost = Say.TheConnectionWasLostPressOK, Ok = Say.Ok;

    /// <summary>How the test reaches each place, and how it recognises it.</summary>
    static readonly Dictionary<string, (Action<DyingServerTests> GoThere, Func<DyingServerTests, bool> IsThere)> places = new()
    {
        ["splash"] = (static _ => { }, static test => test.Scene is "SplashScene" or Title),
        ["title"] = (static test => test.Until("the title is there", () => test.Sees(PlayAsGuest)), static test => test.Sees(PlayAsGuest)),
        ["name panel"] = (static test => test.GoToNamePanel(), static test => test.Sees(TakeACue)),
        ["gift"] = (static test => test.GoToGift(), static test => test.Sees(Collect)),
        ["lobby"] = (static test => test.GoToLobby(), static test => test.Scene == Lobby && test.anna.Ask(Seat.IsPlaying)),
        ["practice"] = (static test => test.GoToPractice(), static test => test.Scene == "GameScene" && test.anna.Ask(Seat.IsPlaying)),
    };

    readonly Client anna;

    public DyingServerTests()
    {
        anna = Enter("Anna");
        anna.Do(Seat.TakeTime);
    }

    /// <summary>
    /// A row holds only the place's key, and the test looks up the functions itself; six places,
    /// each with and without a returning server, give twelve rows.
    /// </summary>
    public static TheoryData<string, bool> Deaths =>
    [
        .. places.Keys.SelectMany(static place =>
            new[] { new TheoryDataRow<string, bool>(place, true), new TheoryDataRow<string, bool>(place, false) }),
    ];

    string Scene => anna.Ask(Seat.Scene);

    [Theory, MemberData(nameof(Deaths))]
    public void A_player_whose_server_dies_returns_to_the_same_place_or_reads_why_not(string place, bool comesBack)
    {
        (Action<DyingServerTests> goThere, Func<DyingServerTests, bool> isThere) = places[place];
        goThere(this);
        StopServer();
        Run(5);
        if (comesBack) StartServerAgain();
        // Each press may bring the message up again, so up to three are made. The loop ends early
        // once the message stays away for the extra wait, which is longer while the server is
        // gone.
        for (int presses = 0; presses < 3; presses++)
        {
            if (!Sees(ConnectionLost)) Run(comesBack ? 1 : 5);
            if (!Sees(ConnectionLost)) break;
            anna.Do(Seat.Press, Ok);
            Run(3);
        }

        if (comesBack) Until($"she is back at the {place}", () => isThere(this), seconds: 5);
        else Until("she reads why", () => Sees(ConnectionLost), seconds: 5);
    }

    bool Sees(string key) => anna.Ask(Seat.Reads, key);

    void SignIn()
    {
        Until("the title is there", () => Sees(PlayAsGuest));
        anna.Do(Seat.Press, PlayAsGuest);
    }

    void GoToNamePanel()
    {
        // The server's answer is held back until the request has been seen, so that the answer
        // with result 2, handed straight to the client, is the one that makes it ask for a name.
        Server.RunCommand("withhold all rs_create_nickname");
        SignIn();
        Until("her name is asked for", () => WireOf(anna).Asked.Contains("rq_create_nickname"));
        Server.RunCommand("withhold all none");
        anna.Do(static () => NetworkSession.Instant.NetworkEvent.Call_rs_create_nickname(new rs_create_nickname { result = 2 }));
        Until("she is asked for a name", () => Sees(TakeACue));
    }

    void GoToGift()
    {
        SignIn();
        Until("her cue is there", () => Sees(Collect));
        Run(1.5);
    }

    void GoToLobby()
    {
        GoToGift();
        anna.Do(Seat.Press, Collect);
        Until("she is in the lobby", () => Scene == Lobby && anna.Ask(Seat.IsPlaying));
    }

    void GoToPractice()
    {
        GoToLobby();
        anna.Do(Seat.Practise);
        Run(1);
    }
}
