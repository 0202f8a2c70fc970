using System.Globalization;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Requests;
using ServersMatch = Felthaven.Server.Matches.Match;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>
/// Evenings of two players whose connections, windows, games and server fail at random. After each match the purses have changed by what
/// the players have read, both have read the same, and both can go on. A test that has failed prints the evening's number and all that
/// happened; <c>STORMS=100-199 ./test AbsenceStorm</c> plays other evenings, and with <c>ROOMS=1201,4201</c> cups and races, which are
/// checked less strictly.
/// </summary>
public sealed class AbsenceStormTests : LiveMatchTest
{
    const int Matches = 4, TownCup = 1201, Race = 4201;

    /// <summary>The most gold that a match may bring besides its prize.</summary>
    const int MostGoldFound = 60;

    /// <summary>Seconds between two looks at the screens, and until players count as stuck.</summary>
    const double Step = 0.2, Longest = 600;

    static readonly (string Key, string End)[] boxes =
    [
        (Say.YouWonYourLastMatchWhile, "w"), (Say.YouWonTheCupWhile, "w"),
        (Say.YourLastMatchEndedWhile, "l"), (Say.YourLastRaceEndedWhile, "l"), (Say.YouClosedTheGameDuringACup, "l"),
        (Say.YouWerentThereForYourNextMatch, "l"), (Say.YourLastMatchCouldntBegin, "r"), (Say.YourMatchEndedWithAFault, "r"),
        (Say.YourCupEndedWithAFault, "r"), (Say.YourOpponentLeftBeforeTheBreak, "r"), (Say.LeaveTheCup, "q"),
    ];

    /// <summary>The last box on this player's screen. Each client's copy of the code has its own.</summary>
    static GenericPopup? seen;

    readonly List<string> story = [];
    Random random = new(0);

    /// <summary>Seconds since the players have entered the room.</summary>
    double now;

    bool isDown;

    enum Mishap
    {
        Cut,
        CutForLong,
        Silence,
        Minimised,
        SlowAnswers,
        GameCloses,
        ServerDies,
        GivesUp,
    }

    public static TheoryData<int> Evenings
    {
        get
        {
            string[] range = (Environment.GetEnvironmentVariable("STORMS") ?? "1").Split('-');
            int first = int.Parse(range[0], CultureInfo.InvariantCulture), last = int.Parse(range[^1], CultureInfo.InvariantCulture);
            return [.. Enumerable.Range(first, last - first + 1)];
        }
    }

    [Theory, MemberData(nameof(Evenings))]
    public void Purses_and_screens_agree_after_each_match(int evening)
    {
        int[] rooms = Environment.GetEnvironmentVariable("ROOMS") is { } given
            ? [.. given.Split(',').Select(static room => int.Parse(room, CultureInfo.InvariantCulture))]
            : [EightBall, NineBall, ThreeCushion, FourBall, Series, Series];
        random = new(evening);
        Guest[] both = [.. new[] { "Anna", "Ben" }.Select(name => new Guest(EnterLobby(name), name))];
        OpenAllRooms();
        foreach (Guest one in both) one.Account = one.Client.Ask(Seat.Account);
        for (int match = 1; match <= Matches; match++)
        {
            story.Clear();
            now = 0;
            try
            {
                Play(both, rooms[random.Next(rooms.Length)]);
            }
            catch (Exception problem) when (problem is not OutOfMemoryException)
            {
                foreach (Guest one in both) Note($"{one.Name} sees {one.Client.Ask(Screen)}");
                Assert.Fail($"Evening {evening}, match {match}: {problem.Message}\n{string.Join('\n', story)}");
            }
        }
    }

    static string Screen()
    {
        IEnumerable<Label> labels = Stage.FindAll<Label>().Where(static label => label.ActiveAndEnabled).Take(40);
        return $"{Seat.Scene()}: {string.Join(" | ", labels.Select(static label => label.Writing.PlainText))}";
    }

    void Play(Guest[] both, int room)
    {
        Server.RunCommand("money all gold 1000000");
        Run(1);
        foreach (Guest one in both) one.Begin(GoldOf(one));
        Note($"room {room}");
        Queue<(double Time, Action Do)> plan = new(PlanMishaps(both).OrderBy(static one => one.Time));
        double end = random.Next(12, 60);
        if (room == Race) Server.RunCommand($"race {NineBall} {Race} 2");
        if (room is TownCup or Race)
        {
            Server.RunCommand("opponent computer 3");
            foreach (Guest one in both) one.Client.Do(static () => NetworkSession.Instant.On_rq_stage_event_list());
            Run(1);
        }

        foreach (Guest one in both)
        {
            one.Client.Do(Seat.EnterRoom, room);
            Advance(both, random.Next(3) * Step);
        }

        while (!both.All(one => one.IsDone && (one.Matches.Count > 0 || now > 150)) || plan.Count > 0)
        {
            if (now > Longest) Assert.Fail("Somebody waits for ever.");
            while (plan.TryPeek(out var next) && next.Time <= now) plan.Dequeue().Do();
            Advance(both, Step);
            if (now > end && EndFrame(both)) end = now + random.Next(1, 30);
        }

        // A lost connection may only be noticed now, and news may still come.
        for (int tries = 0; tries < 5 || (tries < 20 && !both.All(static one => one.Client.Ask(Seat.IsHome))); tries++)
        {
            foreach (Guest one in both.Where(static one => one.Client.Ask(Seat.IsPlaying))) GoHome(one.Client);
            for (int step = 0; step < 5; step++) Advance(both, Step);
        }

        Check(both, room);
    }

    void Check(Guest[] both, int room)
    {
        foreach (Guest one in both)
        {
            long change = GoldOf(one) - one.Gold;
            Note($"{one.Name}: {change:+0;-0;0}, read {string.Join(", ", one.Read)}");
            Assert.True(one.Client.Ask(Seat.IsHome), $"{one.Name} can't go on.");
            Assert.Equal(GoldOf(one), one.Client.Ask(static () => NetData.Instant.AccountProfile.money.Coin));
            Assert.Equal("", one.Client.Ask(Seat.ErrorsSoFar));
            bool fits = room is TownCup or Race ? one.ExplainsRounds(change) : one.Explains(change);
            Assert.True(fits, $"{one.Name} reads something else than what happened to the purse.");
        }

        if (room is TownCup or Race) return;
        ILookup<long, char> ends = both.Where(static one => one is { Matches.Count: 1, Read: [not "q"] })
            .ToLookup(static one => one.Matches.Keys.Single(), static one => char.ToLowerInvariant(one.Read[0][0]));
        foreach (IGrouping<long, char> end in ends)
            if (end.Count() == 2) Assert.Contains(string.Concat(end.Order()), new[] { "lw", "rr" });
    }

    /// <summary>Ends the frame of one of the two, if everybody is at that table.</summary>
    bool EndFrame(Guest[] both)
    {
        if (isDown) return false;
        Guest one = both[random.Next(2)];
        bool isPlayed = false;
        Server.Do(context => isPlayed = MatchOf(context, one) is { Phase: MatchPhase.Aiming or MatchPhase.Rolling } match
            && match.Seats.All(static seat => seat.Kind != SeatKind.Person || seat is { Missing: null, HasLeft: false }));
        if (!isPlayed) return false;
        string how = random.Next(4) == 0 ? "loses" : "wins";
        Server.RunCommand($"{how} {one.Account}");
        Note($"{one.Name} {how} a frame");
        return true;
    }

    IEnumerable<(double Time, Action Do)> PlanMishaps(Guest[] both)
    {
        List<(double, Action)> plan = [];
        for (int count = random.Next(1, 4); count > 0; count--)
        {
            double time = random.Next(0, 350) * Step;
            Mishap mishap = random.GetItems(Enum.GetValues<Mishap>(), 1)[0];
            // In half of the cases it happens to both, one soon after the other.
            foreach (Guest one in random.Next(2) == 0 ? both : [both[random.Next(2)]])
            {
                double length = random.GetItems([1, 5, 20, 55, 65, 130], 1)[0] + random.NextDouble();
                plan.Add((time, () => Begin(one, mishap, length)));
                plan.Add((time + length, () => End(one, mishap, length)));
                time += random.Next(3) * random.NextDouble() * 3;
            }
        }

        return plan;
    }

    void Begin(Guest one, Mishap mishap, double length)
    {
        Note($"{one.Name}: {mishap} for {length:0.0} s");
        Wire wire = WireOf(one.Client);
        switch (mishap)
        {
            case Mishap.Cut: wire.Cut(); break;
            case Mishap.CutForLong:
                wire.IsRefused = true;
                wire.Cut();
                break;
            case Mishap.Silence: wire.IsMute = wire.IsDeaf = true; break;
            case Mishap.Minimised: one.GoAway(); break;
            case Mishap.SlowAnswers: wire.Delay = 1 + (length % 4); break;
            case Mishap.GameCloses:
                one.ComeBack(0);
                wire.Cut();
                one.Client.Do(Seat.StartAgain);
                break;
            case Mishap.ServerDies when !isDown:
                StopServer();
                isDown = true;
                break;
            case Mishap.GivesUp when !one.IsAway && one.Client.Ask(GiveUp): one.Hear("q", Note); break;
        }
    }

    void End(Guest one, Mishap mishap, double length)
    {
        Wire wire = WireOf(one.Client);
        switch (mishap)
        {
            case Mishap.CutForLong: wire.IsRefused = isDown; break;
            case Mishap.Silence:
                wire.IsMute = wire.IsDeaf = false;
                wire.Cut();
                break;
            case Mishap.Minimised: one.ComeBack(length / 60); break;
            case Mishap.SlowAnswers: wire.Delay = 0; break;
            case Mishap.ServerDies when isDown:
                StartServerAgain();
                isDown = false;
                break;
        }
    }

    void Note(string what) => story.Add($"{now:0.0}: {what}");

    void Advance(Guest[] both, double seconds)
    {
        Run(seconds);
        now += seconds;
        foreach (Guest one in both)
        {
            if (!isDown) Server.Do(context => NoteMatch(context, one));
            if (one.IsAway) continue;
            string act = one.Client.Ask(Act, (random.Next(), one.Read.Count > 0 || now > 200));
            if (act != one.Last && act != "") one.Hear(act, Note);
            one.Last = act;
        }
    }

    void NoteMatch(RequestContext context, Guest one)
    {
        ServersMatch? match = MatchOf(context, one);
        one.IsSeated = match is { Phase: not MatchPhase.Over };
        if (match is null or { Phase: MatchPhase.None or MatchPhase.GettingReady }) return;
        if (one.Matches.TryAdd(match.Number, new() { Fee = match.Fee, Prize = context.Row<BS_GAMETABLE>(match.Room).PrizeFor(match.Fee) }))
            Note($"{one.Name} pays {match.Fee} for match {match.Number}");
        one.Matches[match.Number].HasBegun |= match.Phase is MatchPhase.Aiming or MatchPhase.Rolling;
    }

    static ServersMatch? MatchOf(RequestContext context, Guest one) =>
        context.PlayerOf(one.Account).Get<MatchStatus>().Match is not 0 and var number ? context.Get<ServersMatch>(number) : null;

    long GoldOf(Guest one)
    {
        long gold = 0;
        Server.Do(context => gold = context.PlayerOf(one.Account).Purse.Gold);
        return gold;
    }

    /// <summary>Does what a player would do next. Returns how the last match has ended, if the screen says so now.</summary>
    static string Act((int Chance, bool MayLeave) how)
    {
        string end = ReadEnd();
        if (Seat.Scene() == "SplashScene" && Document.Instant.Table.FindData<BS_GAMETABLE>(EightBall) == null) Seat.LoadTables();
        else if (BackButtonManager.Verify && BackButtonManager.Instant.GlobalPopups is [.., { } box])
        {
            // Players read a box before they close it.
            if (box == seen && how.Chance % 4 == 0)
                Seat.Hand.PressAt(Hand.OnScreen(box.ConfirmButton.On ? box.ConfirmButton : box.AcceptButton));
            seen = box;
        }
        else if (Seat.Hand.Find("Go on") != null) Seat.Hand.Press("Go on");
        else if (Seat.CanStrike() && Seat.HasTurn())
        {
            if (how.Chance % 10 == 0) Seat.PullTheBar();
        }
        else if (how.MayLeave && Seat.Scene() == "LobbyScene2" && Seat.Hand.Find("Leave") != null && how.Chance % 10 == 0)
            Seat.Hand.Press("Leave");
        return end;
    }

    static bool GiveUp()
    {
        if (Seat.Scene() != "GameScene" || Seat.Winner() != 0 || PauseUI.Instant is not { } menu) return false;
        menu.OnQuitPopupOk();
        return true;
    }

    /// <summary>
    /// Returns how the last match has ended, if the player reads it now: W with the prize, or L. If only a box in the lobby says so: w, l,
    /// or r for a refunded fee.
    /// </summary>
    static string ReadEnd()
    {
        foreach ((string key, string end) in boxes)
            if (Seat.Reads(key)) return end;
        GlobalGameData game = GlobalGameData.Instant;
        bool hasWon = game.winSerialID == Seat.Account(), tableShowsIt = InGameResultUI.Instant is { On: true };
        if (game.matchType == MatchType.Race) return tableShowsIt ? "L" : "";
        // Only the last round of a cup has a prize.
        if (game.matchType == MatchType.Tournament) return Seat.Reads(Say.WinsTheCup) && hasWon ? "W" : tableShowsIt && !hasWon ? "L" : "";
        bool lobbyShowsIt = UIControllerManager.Find("Matching1v1") is { IsActive: true }
            && Matching1v1Model.Instant.CurrMatchState == Matching1v1Model.MatchState.Replay;
        // The table also shows the frames of a series.
        if (!lobbyShowsIt && (!tableShowsIt || game.matchType == MatchType.AllIn)) return "";
        return hasWon ? $"W{NetData.Instant.matchInfo.forfeitPrize ?? NetData.Instant.MatchPrize}" : "L";
    }

    sealed class Guest(Client client, string name)
    {
        int matchesAtLastEnd;

        public Client Client => client;

        public string Name => name;

        public long Account { get; set; }

        public long Gold { get; private set; }

        public bool IsAway { get; private set; }

        public bool IsSeated { get; set; }

        public string Last { get; set; } = "";

        /// <summary>
        /// How matches have ended, as the player has read it: won, lost or refunded; small letters for what the lobby shows later, q for
        /// leaving.
        /// </summary>
        public List<string> Read { get; } = [];

        public Dictionary<long, Played> Matches { get; } = [];

        /// <summary>Whether the player is in the lobby with no box to read, and no match is sought, played or just over.</summary>
        public bool IsDone => !IsSeated && !IsAway && client.Ask(Seat.IsPlaying) && client.Ask(static () =>
            Seat.Scene() == "LobbyScene2" && UIControllerManager.Instant is { isReady: true }
            && BackButtonManager.Instant.GlobalPopups.Count == 0
            && UIControllerManager.Find("Matching1v1") is not { IsActive: true });

        public void Begin(long gold)
        {
            Gold = gold;
            Last = client.Ask(ReadEnd);
            Read.Clear();
            Matches.Clear();
        }

        public void Hear(string end, Action<string> note)
        {
            // The table and the lobby show the same result.
            if (end[0] is 'W' or 'L' && Read is [.., var last] && last == end && matchesAtLastEnd == Matches.Count) return;
            matchesAtLastEnd = Matches.Count;
            Read.Add(end);
            note($"{name} reads {end}");
        }

        public void GoAway()
        {
            if (IsAway) return;
            IsAway = true;
            client.Do(Seat.GoAway);
        }

        public void ComeBack(double minutes)
        {
            if (!IsAway) return;
            IsAway = false;
            client.Do(Seat.ComeBack, minutes);
        }

        /// <summary>Whether the purse can have changed by this much, if what the player has read is true.</summary>
        public bool Explains(long change) => Sums([.. Matches.Values], [.. Read]).Any(sum => change - sum is >= 0 and <= MostGoldFound);

        /// <summary>Whether the player has read about a cup or race that has changed the purse.</summary>
        public bool ExplainsRounds(long change) =>
            change is >= 0 and <= MostGoldFound ? Matches.Values.All(static match => !match.HasBegun) || Read.Count > 0
            : change > 0 ? Read.Exists(static end => end is not "r") : Read.Exists(static end => end is not "r" and not "w" and not "W");

        /// <summary>All changes that fit. Each match that has begun ends with something to read; one that hasn't may end without.</summary>
        static IEnumerable<long> Sums(Span<Played> matches, Span<string> read)
        {
            if (matches.Length == 0) return read.ToArray().All(static end => end == "r") ? [0] : [];
            List<long> sums = [];
            if (!matches[0].HasBegun) sums.AddRange(Sums(matches[1..], read));
            if (read.Length == 0) return sums;
            (long fee, long prize) = (matches[0].Fee, matches[0].Prize);
            long[] values = read[0][0] switch
            {
                'W' => [long.Parse(read[0][1..], CultureInfo.InvariantCulture) - fee],
                'w' => [prize - fee, Math.Min(prize, 2 * fee) - fee, 0],
                'r' => [0],
                // The opponent may have given up first.
                'q' => [-fee, 0, fee, prize - fee],
                _ => [-fee],
            };
            foreach (long rest in Sums(matches[1..], read[1..])) sums.AddRange(values.Select(value => value + rest));
            // An opponent may have given up first.
            if (read[0] == "r" || (read[0] == "q" && read.Length > 1)) sums.AddRange(Sums(matches, read[1..]));
            return sums;
        }
    }

    sealed class Played
    {
        public long Fee { get; init; }

        public long Prize { get; init; }

        public bool HasBegun { get; set; }
    }
}
