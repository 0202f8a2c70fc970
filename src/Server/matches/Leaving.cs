using Felthaven.Server.Cups;
using Felthaven.Server.Friends;
using Felthaven.Server.Races;
using Felthaven.Server.Rooms;

namespace Felthaven.Server.Matches;

/// <summary>Handles a player who leaves for good. What follows depends on how far the match has come.</summary>
static class Leaving
{
    [Answers(IsSentOnce = true)]
    public static void Leave(RequestContext context, rq_pvp_leave _)
    {
        Leave(context.Player);
        // Players who leave know of their defeat, so the next login needn't report it.
        context.Player.Get<MatchStatus>().HasLost = false;
    }

    public static void Leave(Player player)
    {
        if (player.Match is not { HasBegun: true } && player.Cup != null)
        {
            Entrants.Leave(player);
            return;
        }

        if (player.Match is not { } match) return;
        if (match.Race is { } race)
        {
            RaceEnd.Leave(race, match);
            return;
        }

        int seat = match.SeatOf(player.Serial), other = 1 - seat;
        bool begun = match.HasBegun;
        GetUp(match, seat);
        if (begun) Ending.Win(match, other, EndReason.Left);
        else if (match.Phase == MatchPhase.Over) match.Send(new rs_pvp_leave { userSerial = player.Serial });
        else CallOff(match, other);
        if (match.Seats.All(one => one.HasLeft || !one.IsPerson)) End(match);
    }

    /// <summary>Ends a match that hasn't begun: nobody pays, and the remaining player is free for another opponent.</summary>
    public static void CallOff(Match match, int left)
    {
        if (match.Phase == MatchPhase.Entering)
        {
            foreach (Seat seat in match.Seats)
            {
                Stakes.Pay(match, seat, match.Fee);
                // Nobody has left: the server has failed.
                if (seat.IsPerson && match.Run != match.Context.Server.InstanceId)
                    match.Context.PlayerOf(seat.Player).Get<MatchStatus>().IsCalledOff = true;
            }
        }

        if (match.Seats[left] is not { IsPerson: true } other) return;
        bool hasSeenOpponent = match.Phase == MatchPhase.Entering || match.Frames > 0;
        GetUp(match, left);
        if (match is { IsAmongFriends: false, Frames: 0 }) match.Context.PlayerOf(other.Player).Get<MatchStatus>().IsStoodUp = true;
        if (hasSeenOpponent) match.Context.Send(other.Player, new rs_pvp_closed());
        else if (match.IsAmongFriends)
            Challenges.SendReason(match.Context.PlayerOf(other.Player), match.Seats[1 - left].Player, match.Room);
        else if (match.Context.OnlinePlayers.Contains(other.Player)) Matchmaking.LookFor(match.Context.PlayerOf(other.Player), match.Room);
    }

    static void GetUp(Match match, int seat)
    {
        match.Seats[seat].HasLeft = true;
        match.Context.PlayerOf(match.Seats[seat].Player).Get<MatchStatus>().Match = 0;
    }

    /// <summary>Takes all players from the table, and deletes the match.</summary>
    public static void Clear(Match match)
    {
        for (int seat = 0; seat < match.Seats.Length; seat++)
            if (match.Seats[seat] is { IsPerson: true, HasLeft: false }) GetUp(match, seat);
        End(match);
    }

    static void End(Match match)
    {
        if (match.Phase == MatchPhase.None) return;
        match.Phase = MatchPhase.None;
        // After a server failure, only matches that have gone on are counted.
        if (match.Run == match.Context.Server.InstanceId) match.Context.Get<PlayersAtTables>().Remove(match);
        match.Context.Remove(match);
    }
}
