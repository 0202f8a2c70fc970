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

    /// <summary>Seconds to wait while somebody else is online and not playing, who may want to play too.</summary>
    const double InCompany = 20;

    [Answers(IsSentOnce = true)]
    public static void Register(RequestContext context, rq_pvp_register asked) => Register(context, asked.battleStage);

    /// <summary>The request names a room of the list, and then the race or stake that the player has chosen there; 0 for none.</summary>
    [Answers(IsSentOnce = true)]
    public static void RegisterChosen(RequestContext context, rq_pvp_register_b asked) =>
        Register(context, asked.eventStage == 0 ? asked.battleStage : asked.eventStage);

    /// <summary>For rooms with players nearby. All players of this server count as near each other.</summary>
    [Answers(IsSentOnce = true)]
    public static void RegisterNearby(RequestContext context, rq_pvp_register_geomatch asked) =>
        Register(context, asked.stageindex, static answer =>
            new rs_pvp_register_geomatch { result = (sbyte)(answer == RegisterAnswer.Welcome ? 0 : 1) });

    [Answers(IsSentOnce = true)]
    public static void Unregister(RequestContext context, rq_pvp_unregister _)
    {
        StopLooking(context.Player);
        if (context.Player.Match is not { HasBegun: true }) Leaving.Leave(context.Player);
        context.Answer(new rs_pvp_unregister());
    }

    [OnDisconnect]
    public static void StopLooking(Player player)
    {
        player.Context.Get<WaitingQueue>().Leave(player.Serial);
        Challenges.StopWaiting(player);
    }

    /// <summary>Puts the player in the queue, and starts a match, race or cup if enough players wait for it.</summary>
    public static void LookFor(Player player, int room)
    {
        RequestContext context = player.Context;
        WaitingQueue queue = context.Get<WaitingQueue>();
        Waiting own = queue.Enter(player.Serial, room);
        if (context.Row<BS_GAMETABLE>(room) is { IsForTwo: false } many)
        {
            if (queue.In(room).Count >= (many.IsCup ? Cup.Size : context.Get<RaceSize>().Racers))
            {
                BeginTogether(context, room);
                return;
            }
        }
        else if (player.Get<MatchStatus>().IsStoodUp)
        {
            SeatSomebody(context, own);
            return;
        }
        else if (queue.FindOther(own) is { } other)
        {
            queue.Leave(other.Player);
            queue.Leave(own.Player);
            MatchStart.Arrange(context, room, Seat.For(other.Player), Seat.For(own.Player));
            return;
        }

        context.After(TimeSpan.FromSeconds(PatienceIn(context, room, player.Serial)), later => SeatSomebody(later, own));
    }

    static void Register(RequestContext context, int room) =>
        Register(context, room, static answer => new rs_pvp_register { result = (int)answer });

    static void Register(RequestContext context, int room, Func<RegisterAnswer, Response> tell)
    {
        RegisterAnswer answer = Entrance.Ask(context.Player, room);
        context.Answer(tell(answer));
        // A player who looks for another opponent leaves the last one.
        StopLooking(context.Player);
        Leaving.Leave(context.Player);
        // From now on a defeat can only be news to the player if it happens after this request.
        context.Player.Get<MatchStatus>().HasLost = false;
        if (answer == RegisterAnswer.Welcome && context.Row<BS_GAMETABLE>(room) is { IsPractice: false }) LookFor(context.Player, room);
    }

    /// <summary>Starts a race or a cup with all players who wait for it.</summary>
    static void BeginTogether(RequestContext context, int room)
    {
        WaitingQueue queue = context.Get<WaitingQueue>();
        long[] players = [.. queue.In(room).Select(one => one.Player)];
        foreach (long player in players) queue.Leave(player);
        if (context.Row<BS_GAMETABLE>(room).IsCup) Draw.Arrange(context, room, players);
        else RaceStart.Arrange(context, room, players);
    }

    static double PatienceIn(RequestContext context, int room, long seeker)
    {
        if (context.Get<NextOpponent>().Seconds is { } seconds) return seconds;
        if (!context.OnlinePlayers.Any(MayCome)) return Alone;
        // In rooms for stakes the client tries the next smaller one after a while: an opponent has to come before that.
        return context.Row<BS_GAMETABLE>(room).IsForStakes
            ? Math.Max(Alone, context.Data.Parameters.ComboMatchingWaitTime - Alone)
            : InCompany;

        bool MayCome(long other) => other != seeker
            && context.ReadOrDefault(other, () => !Challenges.IsPlaying(context.PlayerOf(other)), otherwise: false);
    }

    static void SeatSomebody(RequestContext context, Waiting one)
    {
        WaitingQueue queue = context.Get<WaitingQueue>();
        if (!queue.All.Contains(one)) return;
        if (!context.Row<BS_GAMETABLE>(one.Room).IsForTwo)
        {
            BeginTogether(context, one.Room);
            return;
        }

        queue.Leave(one.Player);
        context.PlayerOf(one.Player).Get<MatchStatus>().IsStoodUp = false;
        MatchStart.Arrange(
            context, one.Room, Seat.For(one.Player),
            BotOpponents.Find(context.PlayerOf(one.Player), one.Room, context.Get<NextOpponent>().Kind));
    }
}
