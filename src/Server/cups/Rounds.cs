using Felthaven.Core.Rules;
using Felthaven.Server.Matches;
using Felthaven.Server.Rooms;

namespace Felthaven.Server.Cups;

/// <summary>From one round to the next.</summary>
static class Rounds
{
    /// <summary>Seconds that two made-up players need for a frame.</summary>
    const int Shortest = 120, Longest = 360;

    /// <summary>Somebody has won, come or gone: whoever can play now does.</summary>
    public static void GoOn(Cup cup)
    {
        for (int slot = 0; slot <= Bracket.Final;) slot = Settle(cup, slot) ? 0 : slot + 1;
        cup.Tell(cup.Standing());
        for (int slot = 0; slot <= Bracket.Final; slot++)
            if (cup.Pairings[slot] is { IsOpen: true } pairing && pairing.Players.Any(cup.Holds) && !pairing.Players.Any(cup.Away.ContainsKey)) Meeting.Call(Arrange(cup, slot));
    }

    /// <summary>The two get their table, and all others see that they play.</summary>
    public static void Begin(Cup cup, Match match)
    {
        cup.Pairings[cup.SlotOf(match)].IsPlayed = true;
        // Also who gives it up before the first turn gives it up early.
        match.FirstTurn = cup.Now;
        cup.Tell(cup.Standing());
    }

    /// <summary>Both get up. Whoever has won comes back for the next round; there is no other way to go on.</summary>
    public static void Finish(Cup cup, Match match, rs_pvp_result result)
    {
        int slot = cup.SlotOf(match);
        long[] people = [.. match.Seats.Select(static seat => seat.Player).Where(cup.Holds)];
        foreach (long player in people) cup.Away[player] = cup.Now;
        Decide(cup, slot, result.winnerSerial);
        GoOn(cup);
        if (slot == Bracket.Final) match.Tell(new rs_tournament_result { winnerSerial = result.winnerSerial });
        match.Tell(result);
        Leavetaking.Clear(match);
        foreach (long player in people)
        {
            bool hasWon = player == result.winnerSerial;
            if (!hasWon && match.KeepsStake(match.Seats[match.SeatOf(player)])) Entrants.PayBack(cup, cup.Work.PlayerOf(player));
            if (!hasWon || slot == Bracket.Final) Entrants.GoOut(cup, player);
        }
    }

    /// <summary>Those who need no table: made-up players among themselves, and whoever should meet somebody who has gone.</summary>
    /// <returns>Whether there is a winner now.</returns>
    static bool Settle(Cup cup, int slot)
    {
        Pairing pairing = cup.Pairings[slot];
        if (!pairing.IsOpen) return false;
        long[] left = [.. pairing.Players.Where(player => !cup.HasLost(player))];
        if (left.FirstOrDefault(cup.Holds) is not 0 and var person)
        {
            // Who isn't back himself wins nothing yet.
            if (left.Length > 1 || cup.Away.ContainsKey(person)) return false;
            WinAlone(cup, slot, person);
            return true;
        }

        if (left.Length > 1 && !IsAwaited(cup, slot))
        {
            if (!pairing.IsPlayed) Play(cup, slot);
            return false;
        }

        Decide(cup, slot, left.Length == 1 ? left[0] : Draw.Lots(cup, pairing));
        return true;
    }

    /// <summary>Nobody comes to play against him.</summary>
    static void WinAlone(Cup cup, int slot, long person)
    {
        if (slot < Bracket.Final)
        {
            // It brings nothing by itself, but leads to the prize.
            cup.Work.PlayerOf(person).Get<Forfeits>().Count();
            Decide(cup, slot, person);
            return;
        }

        Match match = Arrange(cup, slot);
        (match.Phase, match.Fee, match.FirstTurn) = (MatchPhase.Over, cup.Table.game_RoomEntranceMoney, cup.Now);
        Ending.Win(match, match.SeatOf(person), EndReason.Left);
    }

    /// <summary>A person is further on, and whoever wins here may be his next opponent.</summary>
    static bool IsAwaited(Cup cup, int slot) => slot < Bracket.Final && (cup.Pairings[Bracket.After(slot)].Players.Any(cup.Holds) || IsAwaited(cup, Bracket.After(slot)));

    static void Play(Cup cup, int slot)
    {
        cup.Pairings[slot].IsPlayed = true;
        long number = cup.Number;
        cup.Work.After(TimeSpan.FromSeconds(cup.Work.Chance.Next(Shortest, Longest)), work =>
        {
            if (work.Get<Cup>(number) is not { Room: not 0 } later || later.Pairings[slot] is not { Winner: 0 } pairing) return;
            Decide(later, slot, Draw.Lots(later, pairing));
            GoOn(later);
        });
    }

    static void Decide(Cup cup, int slot, long winner)
    {
        cup.Pairings[slot].Winner = winner;
        cup.Delays.Remove(winner);
        if (slot == Bracket.Final) return;
        Pairing next = cup.Pairings[Bracket.After(slot)];
        next.Players[slot % 2] = winner;
        // Until now nobody has waited for them.
        foreach (long player in next.Players.Where(cup.Away.ContainsKey)) Entrants.Await(cup, player);
    }

    static Match Arrange(Cup cup, int slot)
    {
        Match match = Meeting.Prepare(cup.Work, cup.Room, [.. cup.Pairings[slot].Players.Select(SeatOf)]);
        (match.CupNumber, cup.Pairings[slot].Table) = (cup.Number, match.Number);
        return match;

        Seat SeatOf(long player) => cup.Holds(player) ? Seat.For(player)
            : cup.HasLost(player) ? new() { Player = player, HasLeft = true }
            : Rivals.SeatOf(cup.Work, player, cup.Room, cup.Work.Get<NextOpponent>().Kind);
    }
}
