using Felthaven.Server.Matches;
using Felthaven.Server.Notices;
using Felthaven.Server.Profile;
using Felthaven.Server.Rooms;

namespace Felthaven.Server.Races;

/// <summary>Takes racers from the queue to their first shots.</summary>
static class RaceStart
{
    /// <summary>Creates a race for these players, with made-up ones for the places that are left.</summary>
    public static void Arrange(RequestContext context, int room, IReadOnlyList<long> players)
    {
        Race race = context.Get<Race>(context.NewSerial());
        (race.Room, race.Replaces) = (room, context.Get<RoomEvents>().PlaceOf(room));
        race.Racers = [.. players.Select(static player => new Racer { Player = player })];
        while (race.Racers.Count < context.Get<RaceSize>().Racers) AddBot(race);
        foreach (long player in players)
        {
            // While the client waits for the start, it shows the name of one opponent, no matter which, and how many more there are.
            context.Send(player, new rs_group_match_user_count { userCount = race.Racers.Count });
            Seat rival = new()
            {
                Player = race.Racers.First(racer => racer.Player != player).Player,
                Kind = SeatKind.Elsewhere,
                Coins = BotOpponents.CoinsFor(context, room),
            };
            Match table = MatchStart.Arrange(context, room, Seat.For(player), rival);
            table.RaceNumber = race.Number;
            race.Find(player)!.Table = table.Number;
        }
    }

    /// <summary>Puts a made-up player in the place of a racer who has left before the start.</summary>
    public static void Replace(Race race)
    {
        AddBot(race);
        foreach (Match table in race.Tables.Where(static table => table.Phase == MatchPhase.Entering)) Introduce(race, table);
    }

    static void AddBot(Race race) => race.Racers.Add(new()
    {
        Player = BotOpponents.Another(
            race.Context, PlayerInfo.Of(race.Context, race.Racers[0].Player).lv, race.Racers.Select(static racer => racer.Player)),
    });

    /// <summary>Tells a table who races, the leader first, and how many points each has.</summary>
    public static void Introduce(Race race, Match table)
    {
        rs_user_info[] all = [.. race.Racers.Select(racer => PlayerInfo.Of(race.Context, racer.Player))];
        table.Send(new rs_group_match_user_info
        {
            userSerial = [.. all.Select(one => one.userSerial)],
            nickname = [.. all.Select(one => one.nickname)],
            profile = [.. all.Select(one => one.profile)],
            grade = [.. all.Select(one => one.grade)],
            lv = [.. all.Select(one => one.lv)],
        });
        table.Send(new rs_race_match_info
        {
            userSerial = [.. all.Select(one => one.userSerial)],
            score = [.. race.Racers.Select(static racer => racer.Score)],
        });
    }

    /// <summary>Starts the race's clock, once all racers are at their tables.</summary>
    public static void Begin(Race race)
    {
        race.Ends = race.Now + TimeSpan.FromSeconds(race.Table.game_Time);
        Resume(race);
    }

    /// <summary>Schedules the next steps of the race. They are lost when the server ends, so this is also called after a restart.</summary>
    public static void Resume(Race race)
    {
        if (race.Run == race.Context.Server.InstanceId) return;
        race.Run = race.Context.Server.InstanceId;
        race.Context.Get<PlayersAtTables>().Add(race.Room, race.Bots);
        // Time without a server doesn't count: made-up racers score nothing then, so the leader could win by closing the game.
        race.LeaveOutPause();
        RaceEnd.Await(race);
        foreach (Racer racer in race.Racers.Where(racer => racer.Table == 0)) Pace.Keep(race, racer);
    }
}

/// <summary>How many players race against each other; developers can change it.</summary>
public sealed class RaceSize : TransientEntity
{
    const int Fewest = 2, Most = 8;

    public int Racers { get; set; } = 4;

    [Command("sets how many players a race has from now on, 2 to 8")]
    public static void Size(RequestContext context, int racers) => context.Get<RaceSize>().Racers = Math.Clamp(racers, Fewest, Most);
}
