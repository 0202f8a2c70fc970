using Felthaven.Core.Data.Records;
using Felthaven.Server.Money;

namespace Felthaven.Server.Matches;

/// <summary>
/// The coins of a match. Persons pay from their purses at once, not at the end, so that no coins are lost or made if the match ends early.
/// </summary>
static class Stakes
{
    public static long CoinsOf(Match match, Seat seat) => seat.IsPerson ? match.Context.PlayerOf(seat.Player).Purse.Gold : seat.Coins;

    public static void Pay(Match match, Seat seat, long amount)
    {
        if (seat.IsPerson) match.Context.PlayerOf(seat.Player).Purse.Gold += amount;
        else seat.Coins += amount;
    }

    /// <summary>In some rooms each point costs the opponent something, and a foul fills the pot for whoever scores next.</summary>
    /// <returns>What has changed hands.</returns>
    public static long Count(Match match, int points, bool isFoul)
    {
        BS_GAMETABLE room = match.Table;
        if (!room.IsForStakes || (points <= 0 && !isFoul)) return 0;
        Seat shooter = match.ShootingSeat, payer = isFoul ? shooter : match.Seats[1 - match.Shooter];
        // Nobody pays more than they have.
        long amount = Math.Min(CoinsOf(match, payer), (long)room.game_RoomScoreGold * Math.Max(points, 1));
        Take(match, payer, -amount);
        match.Pot += amount;
        return isFoul ? amount : TakePot(match, shooter);
    }

    /// <returns>What was in the pot.</returns>
    public static long TakePot(Match match, Seat seat)
    {
        long pot = match.Pot;
        match.Pot = 0;
        Take(match, seat, pot);
        return pot;
    }

    /// <summary>
    /// Undoes all payments of this frame. Winnings that were already spent aren't refunded, or two players could double their coins.
    /// </summary>
    public static void GiveBack(Match match)
    {
        long spent = Math.Max(0, match.Seats.Max(seat => seat.Takings - match.Fee - CoinsOf(match, seat)));
        foreach (Seat seat in match.Seats) Pay(match, seat, match.Fee - seat.Takings + (seat.Takings > 0 ? spent : -spent));
    }

    static void Take(Match match, Seat seat, long amount)
    {
        Pay(match, seat, amount);
        seat.Takings += amount;
    }
}
