using Felthaven.Server.Money;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>
/// Computer players at both seats, each in its own game. "bench/matches 100" plays 100 more frames, each with other random numbers.
/// </summary>
public sealed class WholeFramesTests : TogetherTest
{
    const int Standard = 1101, Cards = 1104, Calls = 1109, Stakes = 5101,
        NineBall = 4101, ThreeCushion = 2102, FourBall = 2101, CaromStakes = 2106;
    const int PlayedToTheEnd = 1;

    /// <summary>All rooms where a single frame decides.</summary>
    static readonly int[] rooms =
    [
        .. new[] { (1101, 7), (1109, 3), (2101, 10), (4101, 5), (5101, 3), (5201, 3), (5301, 3) }.SelectMany(static list =>
            Enumerable.Range(list.Item1, list.Item2)),
    ];

    public static TheoryData<int, int> Frames()
    {
        TheoryData<int, int> frames = new()
        {
            { Standard, 1 }, { Calls, 1 }, { NineBall, 1 }, { Cards, 1 }, { Stakes, 1 },
            { ThreeCushion, 1 }, { FourBall, 1 }, { CaromStakes, 1 },
        };
        _ = int.TryParse(Environment.GetEnvironmentVariable("FRAMES"), out int more);
        for (int seed = 0; seed < more; seed++) frames.Add(rooms[seed % rooms.Length], 100 + seed);
        return frames;
    }

    [Theory]
    [MemberData(nameof(Frames))]
    public void Each_frame_ends_by_the_rules_in_time_and_to_the_coin(int room, int seed)
    {
        Client[] players = [EnterLobby("Anna"), EnterLobby("Ben")];
        // Also makes sure that nobody reaches a new level, which would bring coins as well.
        OpenAllRooms();
        // The server's random numbers decide how the balls are racked and who breaks. Each seed skips another count of them.
        Server.Do(context => context.Random.NextBytes(new byte[seed]));
        List<Message> heard = [];
        WireOf(players[0]).Listener = heard.Add;
        long coins = Coins();
        foreach (Client one in players) one.Do(Seat.EnterRoom, room);
        Until("both have a table", () => players.All(static one => one.Ask(Seat.IsAiming)), seconds: 60);
        Client first = players.Single(static one => one.Ask(Seat.HasTurn));
        Until("the first one has his cue", () => first.Ask(Seat.CanStrike));
        first.Do(Seat.PullTheBar);
        foreach (Client one in players) one.Do(LetComputerPlay, seed);
        TableTalk? talk = TableTalk.ListFile == null ? null : Listen(players, heard);
        Until("somebody has won", () =>
        {
            talk?.Follow();
            return heard.OfType<rs_pvp_result>().Any();
        }, seconds: 3600);

        Assert.Equal(PlayedToTheEnd, heard.OfType<rs_pvp_result>().Single().result);
        // Every turn had a shot, unless the time of the whole match ran out in one.
        Assert.InRange(
            heard.OfType<rs_pvp_turn_start>().Count() - heard.OfType<rs_pvp_shot_b>().Count(),
            0,
            heard.OfType<rs_pvp_turn_start>().First().remainTime > 0 ? 1 : 0);
        Assert.All(heard.OfType<rs_pvp_shot_b>(), static shot => Assert.InRange(shot.remainTime, 0, 34000));
        // Players who can play make three points before the clock has run down.
        if (room == ThreeCushion) Assert.InRange(heard.OfType<rs_pvp_match_score>().Max(static told => told.score), 3, 4);
        (long made, long bonus) = Bring(room);
        // Each bonus at a pocket was paid once or not at all.
        long bonuses = Coins() - coins - made;
        Assert.InRange(bonuses, 0, bonus * heard.OfType<rs_pvp_turn_start>().Count(static turn => turn.comboPocket.Count > 0));
        Assert.Equal(0, bonus == 0 ? bonuses : bonuses % bonus);
        Until("both know the winner", () => players.All(static one => one.Ask(Seat.Winner) != 0));
        Assert.Equal(players[0].Ask(Seat.Winner), players[1].Ask(Seat.Winner));
        Until("both are in the lobby", () =>
        {
            talk?.Follow();
            return players.All(static one => one.Ask(Seat.Scene) == "LobbyScene2");
        });
        talk?.List();
    }

    TableTalk Listen(Client[] players, List<Message> heard)
    {
        foreach (Client one in players) one.Do(Reader.Begin);
        return new(Server, players, heard);
    }

    /// <summary>Returns what both players together gain by a frame in this room, and what the bonus at a pocket pays.</summary>
    (long Made, long Bonus) Bring(int number)
    {
        (long, long) coins = default;
        Server.Do(context =>
        {
            BS_GAMETABLE room = context.Row<BS_GAMETABLE>(number);
            long bonus = room.combo_reward_index == 0 ? 0 : context.Row<BS_COMBO_REWARD_ITEM>(room.combo_reward_index).Reward_Param1[0];
            coins = (room.game_RoomPrizeGold - (2 * room.game_RoomEntranceMoney), bonus);
        });
        return coins;
    }

    long Coins()
    {
        long coins = 0;
        Server.Do(context => coins = context.OnlinePlayers.Sum(player => context.PlayerOf(player).Purse.Gold));
        return coins;
    }

    /// <summary>Lets the computer play for this player once the test has played the break.</summary>
    static void LetComputerPlay(int seed)
    {
        Stage.Random = new(seed);
        MatchHelper.GetPlayer(0)!.aiPlayer = true;
    }

    [Fact]
    public void An_all_in_series_ends_within_three_frames_and_the_house_keeps_five_percent()
    {
        const int AllIn = 1108;
        Client[] players = [EnterLobby("Anna"), EnterLobby("Ben")];
        OpenAllRooms();
        List<Message> heard = [];
        WireOf(players[0]).Listener = heard.Add;
        long coins = Coins();
        foreach (Client one in players) one.Do(Seat.EnterRoom, AllIn);
        for (int game = 1; !heard.OfType<rs_pvp_result>().Any(); game++)
        {
            Assert.InRange(game, 1, 3);
            Until("both have a table", () => players.All(static one => one.Ask(Seat.IsAiming)), seconds: 60);
            Client first = players.Single(static one => one.Ask(Seat.HasTurn));
            Until("the first one has his cue", () => first.Ask(Seat.CanStrike));
            first.Do(Seat.PullTheBar);
            foreach (Client one in players) one.Do(LetComputerPlay, game);
            Until(
                "the game is over",
                () => heard.OfType<rs_pvp_rematch>().Count() == game || heard.OfType<rs_pvp_result>().Any(),
                seconds: 3600);
            Run(1);
        }

        long fee = heard.OfType<rs_pvp_entry_fee>().Single().entryFee;
        Assert.Equal(coins - (2 * fee / 100 * 5), Coins());
    }
}
