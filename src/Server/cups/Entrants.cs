using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Rooms;

namespace Felthaven.Server.Cups;

/// <summary>Persons between two rounds: who waits for the next one, who has to come back, and who has gone.</summary>
static class Entrants
{
    /// <summary>How long others wait for somebody whose window is minimised.</summary>
    public static readonly TimeSpan LongestAbsence = TimeSpan.FromMinutes(3);

    extension(Player player)
    {
        /// <summary>The cup that the player can still win; null for none.</summary>
        public Cup? Cup => player.Get<MatchStatus>().Cup is not 0 and var number ? player.Context.Get<Cup>(number) : null;
    }

    /// <summary>Called when the player is at the screen where the next round is called.</summary>
    public static void Return(Player player)
    {
        if (player.Cup is not { } cup)
        {
            // The match that this client is ready for has ended. Players who already wait for a new opponent needn't be told. After a
            // server failure, players who are just signing in are about to hear that they have their fee back.
            bool isTold = player.Get<MatchStatus>().IsCalledOff
                || player.Context.Get<WaitingQueue>().All.Exists(one => one.Player == player.Serial);
            if (!isTold) player.Send(new rs_pvp_closed());
            return;
        }

        if (cup.Away.Remove(player.Serial, out DateTime since) && cup.HasOpponent(player.Serial)) cup.Delay(player.Serial, cup.Now - since);
        Remind(cup, player);
        Rounds.GoOn(cup);
    }

    /// <summary>Tells a client that has just signed in that the cup goes on: it may not know how the last round ended.</summary>
    public static void Expect(Cup cup, Player player)
    {
        Remind(cup, player);
        player.Send(new rs_pvp_next_round { stageIndex = cup.Room });
    }

    /// <summary>Sends the cup's players and pairings again, which a returning client no longer has.</summary>
    public static void Remind(Cup cup, Player player)
    {
        player.Send(cup.Group);
        player.Send(cup.Standing());
    }

    /// <summary>Takes the player out of the cup before their next round.</summary>
    public static void Leave(Player player)
    {
        if (player.Cup is not { } cup) return;
        Drop(cup, player);
        if (cup.Room != 0) Rounds.GoOn(cup);
    }

    /// <summary>Called when a player without a running match has lost the connection, or signs in again.</summary>
    public static void Miss(Player player)
    {
        if (player.Cup is not { } cup) return;
        if (!cup.HasPaid(player.Serial))
        {
            Leave(player);
            return;
        }

        if (player.Match is { } match)
        {
            CallOff(cup, match);
            if (cup.Delays.GetValueOrDefault(player.Serial) >= LongestAbsence)
            {
                Leave(player);
                return;
            }

            // Otherwise a client that is back at once could lose the connection at each call, and the match would never begin.
            cup.Delay(player.Serial, MatchClock.Patience);
        }

        // Losing the connection again doesn't restart the time of an absence.
        if (!cup.Away.ContainsKey(player.Serial)) Await(cup, player.Serial);
    }

    /// <summary>
    /// Waits for a player who isn't at the screen where the next round is called. Once the opponent is known, the player has a minute, or
    /// three while still connected, since then the window is only minimised.
    /// </summary>
    public static void Await(Cup cup, long player)
    {
        cup.Away[player] = cup.Now;
        LookAgain(cup, player);
    }

    static void LookAgain(Cup cup, long player)
    {
        long number = cup.Number;
        cup.Context.After(MatchClock.Patience, context => Look(context.Get<Cup>(number), player));
    }

    static void Look(Cup cup, long player)
    {
        if (!cup.HasOpponent(player) || !cup.Away.TryGetValue(player, out DateTime since)) return;
        bool isConnected = cup.Context.Server.Clients.Find(player) != null;
        DateTime end = since + (isConnected ? LongestAbsence - cup.Delays.GetValueOrDefault(player) : MatchClock.Patience);
        if (cup.Now + MatchClock.Blur < end || MatchClock.HasActed(cup.Context, player))
        {
            LookAgain(cup, player);
            return;
        }

        Player late = cup.Context.PlayerOf(player);
        if (late.Get<MatchStatus>().KeepsStake) PayBack(cup, late);
        Leave(late);
        late.Send(new rs_pvp_closed());
    }

    /// <summary>Ends the cup for one player. When no persons are left, the whole cup ends.</summary>
    public static void GoOut(Cup cup, long player)
    {
        cup.Context.PlayerOf(player).Get<MatchStatus>().Cup = 0;
        cup.Away.Remove(player);
        if (cup.Room != 0 && cup.People.Length == 0) cup.Context.Get<OpenCups>().Close(cup);
    }

    /// <summary>
    /// Resumes a cup after the server has failed. If a match had begun, it goes on, and the cup with it; otherwise all get their fees back.
    /// </summary>
    public static void Wake(Cup cup)
    {
        if (cup.Run == cup.Context.Server.InstanceId) return;
        cup.Away.Clear();
        cup.Delays.Clear();
        foreach (Pairing pairing in cup.Pairings) pairing.IsPlayed &= pairing.Table != 0;
        ILookup<bool, Player> people = cup.People.ToLookup(static player => player.Match is { HasBegun: true });
        foreach (Player player in people[false])
        {
            // Another match of the cup goes on, and its winner may be this player's next opponent.
            if (people[true].Any() && cup.HasPaid(player.Serial))
            {
                player.Get<MatchStatus>().KeepsStake = true;
                Miss(player);
                continue;
            }

            if (cup.HasPaid(player.Serial)) PayBack(cup, player);
            Drop(cup, player);
        }

        if (cup.Room == 0) return;
        cup.Run = cup.Context.Server.InstanceId;
        Rounds.GoOn(cup);
        foreach (Player player in people[true])
            if (player.Match is { } match) LostConnections.Wake(match);
    }

    /// <summary>Returns the fee to a player who is out of the cup because the server has failed.</summary>
    public static void PayBack(Cup cup, Player player)
    {
        player.Purse.Gold += cup.Table.game_RoomEntranceMoney;
        player.Get<MatchStatus>().IsCalledOff = true;
    }

    static void Drop(Cup cup, Player player)
    {
        if (player.Match is { } match) CallOff(cup, match);
        // The player may be away, and not even know that the cup has begun.
        player.Get<MatchStatus>().HasLost = cup.HasPaid(player.Serial);
        GoOut(cup, player.Serial);
        // Before the first match nobody wins by this: a made-up player takes the place.
        if (cup.Room != 0 && !cup.HasPaid(player.Serial)) Draw.Replace(cup, player.Serial);
    }

    /// <summary>Ends a match that was called but hasn't begun. It is called again once both players are there.</summary>
    static void CallOff(Cup cup, Match match)
    {
        cup.Pairings[cup.SlotOf(match)].Table = 0;
        Leaving.Clear(match);
        foreach (Seat seat in match.Seats.Where(static seat => seat is { IsPerson: true, IsReady: false }))
        {
            // A called match waits this long for its players; the part that has passed counts as their delay.
            cup.Delay(seat.Player, LongestAbsence - (match.Due - cup.Now));
            Await(cup, seat.Player);
        }
    }
}
