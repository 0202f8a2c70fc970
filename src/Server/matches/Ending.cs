using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Clubs;
using Felthaven.Server.Clubs.Battle;
using Felthaven.Server.Cups;
using Felthaven.Server.Friends;
using Felthaven.Server.Goods;
using Felthaven.Server.Missions;
using Felthaven.Server.Money;
using Felthaven.Server.Profile;
using Felthaven.Server.Races;
using Felthaven.Server.Rankings;

namespace Felthaven.Server.Matches;

/// <summary>Ends a frame: decides who gets what, and whether the two players go on.</summary>
static class Ending
{
    const int FramesOfAllIn = 2;

    public static void Win(Match match, int winner, EndReason reason)
    {
        if (match.Race is { } race)
        {
            RaceEnd.Finish(race);
            return;
        }

        bool isPlayedOut = reason is EndReason.Played or EndReason.TookTooLong;
        match.Frames++;
        match.Series[winner]++;
        Seat[] seats = match.Seats;
        if (match.Table.IsAllIn && match.Series[winner] < FramesOfAllIn && reason is EndReason.Played or EndReason.TimeOuts)
        {
            match.Send(new rs_pvp_rematch { winnerSerial = seats[winner].Player, result = (int)reason });
            // Both clients add 1, too: on the same rack the same break would win again.
            match.Seed++;
            MatchStart.Enter(match);
            return;
        }

        seats[winner].Wins++;
        Stakes.TakePot(match, seats[winner]);
        (long prize, bool isEarned) = (match.Prize, true);
        if (!isPlayedOut && seats.All(static seat => seat.IsPerson))
            (prize, isEarned) = match.Context.PlayerOf(seats[winner].Player).Get<Forfeits>().Take(match, prize, match.Staked);
        Stakes.Pay(match, seats[winner], prize);
        for (int seat = 0; seat < seats.Length; seat++)
        {
            // Otherwise a player whose account can't be read would keep the opponent at the table.
            if (seats[seat].IsPerson)
                match.Context.DoOrSkip(seats[seat].Player, () =>
                    Finish(match, seat, seat == winner, isRewarded: seat == winner ? isEarned : isPlayedOut));
        }

        if (!isEarned) match.Send(new rs_pvp_forfeit { prize = prize });
        // In a cup only the final has a prize: the winner of an earlier round just plays on.
        if (match.Prize > 0 && seats[winner].IsPerson) match.Context.PlayerOf(seats[winner].Player).Get<MatchStatus>().HasWon = true;
        rs_pvp_result result = new() { winnerSerial = seats[winner].Player, result = (int)reason };
        if (match.Cup is { } cup)
        {
            Rounds.Finish(cup, match, result);
            return;
        }

        match.Send(result);
        match.Phase = MatchPhase.Over;
        foreach (Seat seat in seats)
        {
            seat.BeginFrame();
            if (seat.HasLeft) match.Send(new rs_pvp_leave { userSerial = seat.Player });
            else if (seat.Missing != null) Leaving.Leave(match.Context.PlayerOf(seat.Player));
        }
    }

    /// <summary>
    /// Ends a match because a player isn't back after the server has failed, or because both are away at an even score: nobody has won or
    /// lost anything.
    /// </summary>
    public static void CallOff(Match match)
    {
        Stakes.GiveBack(match);
        foreach (Seat seat in match.Seats)
        {
            if (seat.IsHere) match.Context.Send(seat.Player, new rs_pvp_called_off());
            // The message may be lost on a dead connection. A client that was only minimised reads it, and says that it is back.
            if (!seat.IsHere || (seat.IsPerson && MatchClock.IsSilent(match, seat)))
                match.Context.PlayerOf(seat.Player).Get<MatchStatus>().IsCalledOff = true;
        }

        Leaving.Clear(match);
    }

    static void Finish(Match match, int seat, bool hasWon, bool isRewarded)
    {
        Player player = match.Context.PlayerOf(match.Seats[seat].Player);
        // A player who left the cup between two rounds may have deleted the account since.
        if (!FriendBook.Exists(match.Context, player.Serial)) return;
        player.Get<MatchStatus>().HasLost = !hasWon;
        BS_GAMETABLE room = match.Table;
        player.Get<FriendBook>().Remember(match.Seats[1 - seat].Player, match.Room);
        // The client of a winner who was away asks for the rewards once more, and would show those of the match before.
        player.Get<MatchReward>().Items = [];
        // Some wins by forfeit don't count. Every defeat does, or players would leave before losing.
        if (hasWon && !isRewarded) return;
        player.Get<PlayerStats>().Count(room, [match.Seats[1 - seat].Player], hasWon, match.Seats[seat].Score, hasWon ? match.Prize : 0);
        if (room.game_RoomRule1 == BS_DATA.EGAME_ROOM_RULE1._3CUSHION_CHAMPION_RANDOM)
            RankingWeek.Now(match.Context).Winners.CountChampion(player, hasWon);
        if (isRewarded && !match.Seats[seat].HasLeft) Reward(player, room, hasWon ? match.Prize : null, room.index);
    }

    /// <summary>
    /// Gives what a match brings besides the prize: experience, random items and progress in missions, and to the winner also a PvP coin,
    /// the league's bonus and points for the club.
    /// </summary>
    /// <param name="player">Has played to the end.</param>
    /// <param name="prize">Null for the loser.</param>
    /// <param name="battle">The room in which a win counts for the player's club.</param>
    public static void Reward(Player player, BS_GAMETABLE room, long? prize, int battle)
    {
        bool hasWon = prize != null;
        player.Get<MissionList>().CountMatch(room, hasWon);
        player.Learn(hasWon ? room.game_RoomWinEXP : room.game_RoomLoseEXP);
        List<Item> items = Drops.Draw(player.Context, hasWon ? room.game_WinDropIndex : room.game_LoseDropIndex);
        if (hasWon)
        {
            items.Add(Item.Of(ServerMoneyType.BattleCoin, 1));
            int bonus = (int)Math.Min(prize.GetValueOrDefault() * player.League.vipBonus / 100, int.MaxValue);
            if (bonus > 0) items.Add(Item.Of(ServerMoneyType.Gold, bonus));
            if (player.Club is { } club) BattleRoom.Count(club, battle, club.Earn(player.Serial, Club.PointsPerWin));
        }

        player.Get<MatchReward>().Give(items);
    }
}
