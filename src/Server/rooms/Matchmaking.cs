using Felthaven.Core.Data.Records;
using Felthaven.Server.Cups;
using Felthaven.Server.Friends;
using Felthaven.Server.Matches;
using Felthaven.Server.Races;

namespace Felthaven.Server.Rooms;

/// <summary>Brings players together who want to play in the same room. If nobody else comes, a made-up player does.</summary>
static class Matchmaking
{
    const double Alone = 2;

    /// <summary>Seconds to wait while other players are online, who may want to play too.</summary>
    const double InCompany = 20;

    [Answers(IsSentOnce = true)]
    public static void Register(Work work, rq_pvp_register asked) => Register(work, asked.battleStage);

    /// <summary>The request names a room of the list, and then the race or stake that the player has chosen there; 0 for none.</summary>
    [Answers(IsSentOnce = true)]
    public static void RegisterChosen(Work work, rq_pvp_register_b asked) => Register(work, asked.eventStage == 0 ? asked.battleStage : asked.eventStage);

    /// <summary>For rooms with players nearby. All players of this server count as near each other.</summary>
    [Answers(IsSentOnce = true)]
    public static void RegisterNearby(Work work, rq_pvp_register_geomatch asked) =>
        Register(work, asked.stageindex, static answer => new rs_pvp_register_geomatch { result = (sbyte)(answer == RegisterAnswer.Welcome ? 0 : 1) });

    [Answers(IsSentOnce = true)]
    public static void Unregister(Work work, rq_pvp_unregister _)
    {
        StopLooking(work.Player);
        if (work.Player.Match is not { HasBegun: true }) Leavetaking.Leave(work.Player);
        work.Answer(new rs_pvp_unregister());
    }

    [Leaves]
    public static void StopLooking(Player player)
    {
        player.Work.Get<WaitingQueue>().Leave(player.Serial);
        Challenges.StopWaiting(player);
    }

    /// <summary>Puts the player in the queue, and starts a match, race or cup if enough players wait for it.</summary>
    public static void LookFor(Player player, int room)
    {
        Work work = player.Work;
        WaitingQueue queue = work.Get<WaitingQueue>();
        Waiting own = queue.Enter(player.Serial, room);
        if (work.Row<BS_GAMETABLE>(room) is { IsForTwo: false } many)
        {
            if (queue.In(room).Count >= (many.IsCup ? Cup.Size : work.Get<RaceSize>().Racers))
            {
                BeginTogether(work, room);
                return;
            }
        }
        else if (player.Get<MatchStatus>().IsStoodUp)
        {
            SeatSomebody(work, own);
            return;
        }
        else if (queue.FindOther(own) is { } other)
        {
            queue.Leave(other.Player);
            queue.Leave(own.Player);
            Meeting.Arrange(work, room, Seat.For(other.Player), Seat.For(own.Player));
            return;
        }

        work.After(TimeSpan.FromSeconds(PatienceIn(work, room)), later => SeatSomebody(later, own));
    }

    static void Register(Work work, int room) => Register(work, room, static answer => new rs_pvp_register { result = (int)answer });

    static void Register(Work work, int room, Func<RegisterAnswer, Response> tell)
    {
        RegisterAnswer answer = Entrance.Ask(work.Player, room);
        work.Answer(tell(answer));
        // A player who looks for another opponent leaves the last one.
        StopLooking(work.Player);
        Leavetaking.Leave(work.Player);
        // From now on a defeat can only be news to the player if it happens after this request.
        work.Player.Get<MatchStatus>().HasLost = false;
        if (answer == RegisterAnswer.Welcome && work.Row<BS_GAMETABLE>(room) is { IsPractice: false }) LookFor(work.Player, room);
    }

    /// <summary>Starts a race or a cup with all players who wait for it.</summary>
    static void BeginTogether(Work work, int room)
    {
        WaitingQueue queue = work.Get<WaitingQueue>();
        long[] players = [.. queue.In(room).Select(one => one.Player)];
        foreach (long player in players) queue.Leave(player);
        if (work.Row<BS_GAMETABLE>(room).IsCup) Draw.Arrange(work, room, players);
        else RaceStart.Arrange(work, room, players);
    }

    static double PatienceIn(Work work, int room)
    {
        if (work.Get<NextOpponent>().Seconds is { } ordered) return ordered;
        if (work.PlayersHere.Count < 2) return Alone;
        // In rooms for stakes the client tries the next smaller one after a while: an opponent has to come before that.
        return work.Row<BS_GAMETABLE>(room).IsForStakes ? Math.Max(Alone, work.Data.Parameters.ComboMatchingWaitTime - Alone) : InCompany;
    }

    static void SeatSomebody(Work work, Waiting one)
    {
        WaitingQueue queue = work.Get<WaitingQueue>();
        if (!queue.All.Contains(one)) return;
        if (!work.Row<BS_GAMETABLE>(one.Room).IsForTwo)
        {
            BeginTogether(work, one.Room);
            return;
        }

        queue.Leave(one.Player);
        work.PlayerOf(one.Player).Get<MatchStatus>().IsStoodUp = false;
        Meeting.Arrange(work, one.Room, Seat.For(one.Player), Rivals.Find(work.PlayerOf(one.Player), one.Room, work.Get<NextOpponent>().Kind));
    }
}
