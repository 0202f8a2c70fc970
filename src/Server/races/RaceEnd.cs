using Felthaven.Core.Data.Records;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;
using Felthaven.Server.Profile;
using Felthaven.Server.Rooms;

namespace Felthaven.Server.Races;

/// <summary>Ends a race, at the same moment for all: a racer has reached the score, or the time is up.</summary>
static class RaceEnd
{
    /// <summary>If the server fails, at most this much of a race's time runs twice.</summary>
    static readonly TimeSpan betweenLooks = TimeSpan.FromSeconds(5);

    public static void Await(Race race)
    {
        race.Seen = race.Now;
        long number = race.Number;
        race.Context.After(race.TimeLeft < betweenLooks ? race.TimeLeft : betweenLooks, context => Look(context.Get<Race>(number)));
    }

    static void Look(Race race)
    {
        if (race.Ends == null) return;
        // This look is late if the disk was full. Shots had to wait for room, too, and made-up racers scored nothing.
        if (race.Now - race.Seen > 2 * betweenLooks)
        {
            race.LeaveOutPause();
            foreach (Match table in race.Tables) MatchTime.Remind(race.Context.PlayerOf(table.ShootingSeat.Player));
        }

        if (race.TimeLeft <= MatchClock.Blur) Finish(race);
        else Await(race);
    }

    /// <summary>
    /// Pays the racers: the winner gets the prize, or without a point only the fee back, the second gets the fee back, and each place may
    /// bring a gift. A racer who is left alone gets what all have staked, up to the prize.
    /// </summary>
    /// <param name="race">Has begun.</param>
    /// <param name="quitter">The racer who has just left the last one alone; 0 if several are left.</param>
    public static void Finish(Race race, long quitter = 0)
    {
        List<Racer> places = race.Racers;
        long winner = places[0].Player, second = places.Count > 1 ? places[1].Player : 0;
        BS_GAMETABLE room = race.Table;
        BS_STAGE_EVENT_INFO? rewards = race.Context.Data.Tables.FindData<BS_STAGE_EVENT_INFO>(race.Room);
        foreach (Match table in race.Tables)
        {
            long serial = table.ShootingSeat.Player;
            Player player = race.Context.PlayerOf(serial);
            int place = places.FindIndex(racer => racer.Player == serial);
            // Without a prize the winner only gets the fee back, which doesn't count as won.
            bool hasPrize = place == 0 && (second == 0 || places[0].Score > 0);
            (long prize, bool isEarned) = (hasPrize ? room.game_RoomPrizeGold : place <= 1 ? table.Fee : 0, true);
            if (second == 0)
            {
                long staked = Math.Min(room.game_RoomPrizeGold, table.Fee + race.Forfeited);
                (prize, isEarned) = player.Get<Forfeits>().Take(table, staked, staked);
            }

            long gift = 0;
            // Otherwise a racer whose gifts or results can't be read would keep the others in the race.
            if (isEarned)
                race.Context.DoOrSkip(serial, () =>
                {
                    RaceGifts gifts = player.Get<RaceGifts>();
                    // A client that was started during the race doesn't know yet whether today's gifts are used up.
                    table.Send(gifts.Told());
                    gift = gifts.Take(rewards?.RewardParam1.ElementAtOrDefault(place) ?? 0);
                });
            player.Purse.Gold += prize + gift;
            if (second == 0) table.Send(new rs_pvp_forfeit { prize = prize + gift });
            race.Context.DoOrSkip(serial, () =>
            {
                if (isEarned)
                {
                    long won = hasPrize ? prize : 0;
                    long[] beaten = [.. second == 0 ? [quitter] : places.Skip(1).Select(static racer => racer.Player)];
                    player.Get<PlayerStats>().Count(room, place == 0 ? beaten : [winner], place == 0, places[place].Score, won);
                    Ending.Reward(player, room, place == 0 ? won : null, race.Replaces);
                }

                // A race's rewards are never doubled, but the client of a winner who signs in again asks for it.
                player.Get<MatchReward>().Items = [];
            });

            MatchStatus status = player.Get<MatchStatus>();
            // A racer who is at the table reads the result there, so the next login needn't report a defeat.
            (status.HasWon, status.HasLost) = (place == 0, place != 0 && !table.ShootingSeat.IsHere);
            table.Send(new rs_race_result { winnerSerial = winner, secondSerial = second });
            Leaving.Clear(table);
        }

        Forget(race);
    }

    /// <summary>Takes a racer out. Before the start a made-up player steps in; later the last racer who is left has won.</summary>
    public static void Leave(Race race, Match table)
    {
        Seat seat = table.ShootingSeat;
        // Nobody has shot yet, so the racer gets the fee back.
        if (table.Phase == MatchPhase.Entering) Stakes.Pay(table, seat, table.Fee);
        race.Racers.RemoveAll(racer => racer.Player == seat.Player);
        if (table.HasBegun) Lose(race, table);
        race.Send(new rs_pvp_leave { userSerial = seat.Player });
        Leaving.Clear(table);
        if (race.Tables is not [var other, ..])
        {
            Forget(race);
        }
        else if (race.Ends == null)
        {
            RaceStart.Replace(race);
            MatchStart.GoOn(other);
        }
        else if (race.Racers.Count == 1)
        {
            Finish(race, seat.Player);
        }
    }

    /// <summary>Counts the defeat of a racer who gives up: otherwise players would leave before losing.</summary>
    static void Lose(Race race, Match table)
    {
        race.Forfeited += table.Fee;
        Seat seat = table.ShootingSeat;
        // While others race on, nobody knows yet to whom the player has lost.
        long[] winner = race.Racers is [var last] ? [last.Player] : [];
        // Otherwise a racer whose results can't be read could never leave.
        race.Context.DoOrSkip(seat.Player, () =>
            race.Context.PlayerOf(seat.Player).Get<PlayerStats>().Count(race.Table, winner, hasWon: false, seat.Score, prize: 0));
    }

    static void Forget(Race race)
    {
        race.Ends = null;
        // The bots of a race that never began, or not again after a server failure, haven't been counted.
        if (race.Run == race.Context.Server.InstanceId) race.Context.Get<PlayersAtTables>().Add(race.Room, -race.Bots);
        race.Context.Remove(race);
    }
}
