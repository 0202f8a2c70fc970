using Felthaven.Core.Rules;
using Felthaven.Server.Matches;
using Felthaven.Server.Rooms;

namespace Felthaven.Server.Cups;

/// <summary>Leads a cup from one round to the next.</summary>
static class Rounds
{
    /// <summary>Seconds that two made-up players need for a frame.</summary>
    const int Shortest = 120, Longest = 360;

    /// <summary>Decides or calls all matches that are due: when a cup begins, and whenever a player has won, come back or left.</summary>
    public static void GoOn(Cup cup)
    {
        for (int slot = 0; slot <= Bracket.Final;) slot = Settle(cup, slot) ? 0 : slot + 1;
        cup.Send(cup.Standing());
        for (int slot = 0; slot <= Bracket.Final; slot++)
        {
            Pairing pairing = cup.Pairings[slot];
            bool isDue = pairing.IsOpen && pairing.Players.Any(cup.Holds) && !pairing.Players.Any(cup.Away.ContainsKey);
            if (isDue) MatchStart.Call(Arrange(cup, slot));
        }
    }

    /// <summary>Marks a match as being played, and shows that to all players of the cup.</summary>
    public static void Begin(Cup cup, Match match)
    {
        cup.Pairings[cup.SlotOf(match)].IsPlayed = true;
        // Without this, a match given up before the first turn would count as a long one.
        match.FirstTurn = cup.Now;
        cup.Send(cup.Standing());
    }

    /// <summary>
    /// Ends a match of the cup. Its table is cleared, so the winner has to come back to the screen where the next round is called.
    /// </summary>
    public static void Finish(Cup cup, Match match, rs_pvp_result result)
    {
        int slot = cup.SlotOf(match);
        long[] people = [.. match.Seats.Select(static seat => seat.Player).Where(cup.Holds)];
        foreach (long player in people) cup.Away[player] = cup.Now;
        Decide(cup, slot, result.winnerSerial);
        GoOn(cup);
        if (slot == Bracket.Final) match.Send(new rs_tournament_result { winnerSerial = result.winnerSerial });
        match.Send(result);
        Leaving.Clear(match);
        foreach (long player in people)
        {
            bool hasWon = player == result.winnerSerial;
            if (!hasWon && match.KeepsStake(match.Seats[match.SeatOf(player)])) Entrants.PayBack(cup, cup.Context.PlayerOf(player));
            if (!hasWon || slot == Bracket.Final) Entrants.GoOut(cup, player);
        }
    }

    /// <summary>Decides a match that needs no table: both players are made up, or an opponent has gone.</summary>
    /// <returns>Whether there is a winner now.</returns>
    static bool Settle(Cup cup, int slot)
    {
        Pairing pairing = cup.Pairings[slot];
        if (!pairing.IsOpen) return false;
        long[] left = [.. pairing.Players.Where(player => !cup.HasLost(player))];
        if (left.FirstOrDefault(cup.Holds) is not 0 and var person)
        {
            // Even if the opponent has gone, the player wins only after coming back.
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

    /// <summary>Lets a player win whose opponent has gone.</summary>
    static void WinAlone(Cup cup, int slot, long person)
    {
        if (slot < Bracket.Final)
        {
            // Counts as a forfeit: this win pays nothing itself, but leads towards the prize.
            cup.Context.PlayerOf(person).Get<Forfeits>().Count();
            Decide(cup, slot, person);
            return;
        }

        Match match = Arrange(cup, slot);
        (match.Phase, match.Fee, match.FirstTurn) = (MatchPhase.Over, cup.Table.game_RoomEntranceMoney, cup.Now);
        Ending.Win(match, match.SeatOf(person), EndReason.Left);
    }

    /// <summary>Whether a person in a later round may meet this match's winner.</summary>
    static bool IsAwaited(Cup cup, int slot) =>
        slot < Bracket.Final && (cup.Pairings[Bracket.After(slot)].Players.Any(cup.Holds) || IsAwaited(cup, Bracket.After(slot)));

    static void Play(Cup cup, int slot)
    {
        cup.Pairings[slot].IsPlayed = true;
        long number = cup.Number;
        cup.Context.After(TimeSpan.FromSeconds(cup.Context.Random.Next(Shortest, Longest)), context =>
        {
            if (context.Get<Cup>(number) is not { Room: not 0 } later || later.Pairings[slot] is not { Winner: 0 } pairing) return;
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
        // The time for players who are away begins anew, since nobody has waited for them before.
        foreach (long player in next.Players.Where(cup.Away.ContainsKey)) Entrants.Await(cup, player);
    }

    static Match Arrange(Cup cup, int slot)
    {
        Match match = MatchStart.Prepare(cup.Context, cup.Room, [.. cup.Pairings[slot].Players.Select(SeatOf)]);
        (match.CupNumber, cup.Pairings[slot].Table) = (cup.Number, match.Number);
        return match;

        Seat SeatOf(long player) => cup.Holds(player) ? Seat.For(player)
            : cup.HasLost(player) ? new() { Player = player, HasLeft = true }
            : BotOpponents.SeatOf(cup.Context, player, cup.Room, cup.Context.Get<NextOpponent>().Kind);
    }
}
