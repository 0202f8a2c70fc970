/*
 * Deals hands of cards in rooms judged by a CardJudge and keeps them in step with the balls on the
 * table. The hands live in the seats: Deal fills them, Hold turns them into sets of balls for the
 * judge, and Drop moves cards to the dropped pile. The code counts on two seats, since the
 * opponent is found as 1 - seat.
 */
using Felthaven.Core.Rules;

namespace Felthaven.Server.Matches;

/// <summary>In some rooms each player has to get rid of seven cards; every one stands for a ball.</summary>
static class Cards
{
    const int Deck = 52, HandSize = 7, Suit = 13;

    public static void Deal(Match match)
    {
        if (match.PoolJudge is not CardJudge) return;
        int[] deck = [.. Enumerable.Range(1, Deck)];
        match.Context.Random.Shuffle(deck);
        // Each seat takes the next seven cards of the shuffled deck, 0 to 6 and then 7 to 13, so
        // no card is dealt twice.
        for (int seat = 0; seat < match.Seats.Length; seat++)
            (match.Seats[seat].Cards, match.Seats[seat].DroppedCards) =
                ([.. deck.Skip(seat * HandSize).Take(HandSize).Select(card => (sbyte)card)], []);
        Send(match);
    }

    /// <summary>Completes the turn with the balls for which the players hold cards.</summary>
    public static PoolTurn Hold(Match match, PoolTurn turn) =>
        turn with { Cards = BallsOf(match.Seats[turn.Seat]), OpponentsCards = BallsOf(match.Seats[1 - turn.Seat]) };

    /// <summary>Discards the cards of potted balls.</summary>
    public static void Drop(Match match, BallSet left)
    {
        if (match.PoolJudge is not CardJudge) return;
        bool changes = false;
        foreach (Seat seat in match.Seats)
        {
            // Copied into an array first, because RemoveAll below changes the list that this query
            // reads.
            sbyte[] dropped = [.. seat.Cards.Where(card => !left.Contains(BallOf(card)))];
            seat.DroppedCards.AddRange(dropped);
            changes |= seat.Cards.RemoveAll(dropped.Contains) > 0;
        }

        if (changes) Send(match);
    }

    static void Send(Match match)
    {
        for (int seat = 0; seat < match.Seats.Length; seat++)
        {
            Seat own = match.Seats[seat], other = match.Seats[1 - seat];
            match.Send(seat, new rs_pvp_card_list
            {
                myRemainCard = [.. own.Cards],
                myDropedCardIndex = [.. own.DroppedCards],
                otherRemainCard = [.. other.Cards],
                otherDropedCardIndex = [.. other.DroppedCards],
            });
        }
    }

    static BallSet BallsOf(Seat seat) => BallSet.Of(seat.Cards.Select(BallOf));

    /// <summary>
    /// Four cards share each ball from 1 to 13: card 18 gives 5, and card 26, with remainder 0,
    /// gives 13.
    /// </summary>
    static int BallOf(sbyte card) => card % Suit == 0 ? Suit : card % Suit;
}
