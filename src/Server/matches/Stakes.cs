using Felthaven.Server.Money;

namespace Felthaven.Server.Matches;

/// <summary>The coins of a match. Persons pay at once and from their purses, so that none are lost or made when something ends early.</summary>
static class Stakes
{
    public static long CoinsOf(Match match, Seat seat) => seat.IsPerson ? match.Work.PlayerOf(seat.Player).Purse.Gold : seat.Coins;

    public static void Pay(Match match, Seat seat, long amount)
    {
        if (seat.IsPerson) match.Work.PlayerOf(seat.Player).Purse.Gold += amount;
        else seat.Coins += amount;
    }
}
