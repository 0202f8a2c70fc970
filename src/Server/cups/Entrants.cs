using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Rooms;

namespace Felthaven.Server.Cups;

/// <summary>Persons between two rounds: who waits for the next one, who has to come back, and who has gone.</summary>
static class Entrants
{
    extension(Player player)
    {
        /// <summary>The one that he can still win.</summary>
        public Cup? Cup => player.Get<Place>().Cup is not 0 and var number ? player.Work.Get<Cup>(number) : null;
    }

    /// <summary>He is at the screen where the next round is called.</summary>
    public static void Return(Player player)
    {
        if (player.Cup is not { } cup)
        {
            // What he is ready for is over, unless somebody else is looked for.
            if (!player.Work.Get<WaitingLine>().All.Exists(one => one.Player == player.Serial)) player.Tell(new rs_pvp_closed());
            return;
        }

        cup.Away.Remove(player.Serial);
        Remind(cup, player);
        Rounds.GoOn(cup);
    }

    /// <summary>He has signed in. If he hasn't heard how his last round ended, his game doesn't know that it goes on.</summary>
    public static void Expect(Cup cup, Player player)
    {
        Remind(cup, player);
        player.Tell(new rs_pvp_next_round { stageIndex = cup.Room });
    }

    /// <summary>Whoever comes from elsewhere has forgotten who plays.</summary>
    public static void Remind(Cup cup, Player player)
    {
        player.Tell(cup.Group);
        player.Tell(cup.Standing());
    }

    /// <summary>He gives away the round that comes.</summary>
    public static void Leave(Player player)
    {
        if (player.Cup is not { } cup) return;
        Drop(cup, player);
        if (cup.Room != 0) Rounds.GoOn(cup);
    }

    /// <summary>His line is lost, and no table stands.</summary>
    public static void Miss(Player player)
    {
        if (player.Cup is not { } cup) return;
        if (!cup.HasPaid(player.Serial))
        {
            Leave(player);
            return;
        }

        if (player.Match is { } match) CallOff(cup, match);
        Await(cup, player.Serial);
    }

    /// <summary>Without him the next round can't begin, but not for ever.</summary>
    /// <param name="cup">Where he can still win.</param>
    /// <param name="player">His serial.</param>
    /// <param name="isExcused">The server has failed, not his line: if he comes too late, he gets his fee back.</param>
    public static void Await(Cup cup, long player, bool isExcused = false)
    {
        cup.Away.TryAdd(player, cup.Now);
        long number = cup.Number;
        cup.Work.After(MatchClock.Patience, work =>
        {
            if (work.PlayerOf(player).Cup is not { } later || later.Number != number || !later.Away.TryGetValue(player, out DateTime since) || later.Now + MatchClock.Blur < since + MatchClock.Patience) return;
            // His line stands: only his window is minimised.
            bool mayStayAway = work.Server.Visitors.Of(player) != null && later.Now + MatchClock.Blur < since + MatchClock.LongestAbsence;
            if (!later.CanPlay(player)) later.Away.Remove(player);
            if (!later.CanPlay(player) || mayStayAway)
            {
                Await(later, player, isExcused);
                return;
            }

            if (isExcused) PayBack(later, player);
            Leave(work.PlayerOf(player));
            work.Tell(player, new rs_pvp_closed());
        });
    }

    /// <summary>He can't win it any more. Without persons nobody needs it.</summary>
    public static void GoOut(Cup cup, long player)
    {
        cup.Work.PlayerOf(player).Get<Place>().Cup = 0;
        cup.Away.Remove(player);
        if (cup.Room != 0 && cup.People.Length == 0) cup.Work.Get<OpenCups>().Close(cup);
    }

    /// <summary>The server has failed. Rounds that had begun go on, and the cup with them; if there are none, all get their fees back.</summary>
    public static void Wake(Cup cup)
    {
        if (cup.Run == cup.Work.Server.Run) return;
        cup.Run = cup.Work.Server.Run;
        foreach (Pairing pairing in cup.Pairings) pairing.IsPlayed &= pairing.Table != 0;
        ILookup<bool, Player> people = cup.People.ToLookup(static player => player.Match is { HasBegun: true });
        foreach (Player player in people[false])
        {
            // Somebody still plays for it, and may be his next opponent.
            if (people[true].Any() && cup.HasPaid(player.Serial))
            {
                cup.Away.Remove(player.Serial);
                Await(cup, player.Serial, isExcused: true);
                continue;
            }

            if (cup.HasPaid(player.Serial)) PayBack(cup, player.Serial);
            Drop(cup, player);
        }

        if (cup.Room == 0) return;
        Rounds.GoOn(cup);
        foreach (Player player in people[true])
            if (player.Match is { } match) LostLines.Wake(match);
    }

    /// <summary>Nobody loses his fee because the server has failed.</summary>
    public static void PayBack(Cup cup, long player)
    {
        Player late = cup.Work.PlayerOf(player);
        late.Purse.Gold += cup.Table.game_RoomEntranceMoney;
        late.Get<Place>().IsCalledOff = true;
    }

    static void Drop(Cup cup, Player player)
    {
        if (player.Match is { } match) CallOff(cup, match);
        GoOut(cup, player.Serial);
        // Nobody has won anything by that: somebody else takes his place.
        if (cup.Room != 0 && !cup.HasPaid(player.Serial)) Draw.Replace(cup, player.Serial);
    }

    /// <summary>Before the table stands. The round is called once more when both are there.</summary>
    static void CallOff(Cup cup, Match match)
    {
        cup.Pairings[cup.SlotOf(match)].Table = 0;
        Leavetaking.Clear(match);
        foreach (Seat seat in match.Seats.Where(static seat => seat is { IsPerson: true, IsReady: false })) Await(cup, seat.Player);
    }
}
