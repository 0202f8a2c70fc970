using Felthaven.Server.Money;
using Felthaven.Server.Rooms;

namespace Felthaven.Server.Matches;

/// <summary>Lets two players play each other again, if both want to.</summary>
public sealed class Rematch : TransientEntity
{
    /// <summary>One made-up player in this many declines.</summary>
    const int Tired = 8;

    /// <summary>No made-up player declines a rematch with a player below this level: a beginner might not come back.</summary>
    const int Experienced = 10;

    static readonly TimeSpan timeToThink = TimeSpan.FromSeconds(1);

    /// <summary>What made-up players answer; null leaves it to chance.</summary>
    public bool? Override { get; set; }

    [Command("whether bots accept a rematch")]
    public static void Rematches(RequestContext context, bool on) => context.Get<Rematch>().Override = on;

    [Answers(IsSentOnce = true)]
    public static void Ask(RequestContext context, rq_pvp_reentry _)
    {
        if (context.Player.Match is not { Phase: MatchPhase.Over } match || match.Seats.Any(seat => !seat.IsHere))
            throw new RefusedException(Refusal.OpponentGone);
        if (Entrance.Ask(context.Player, match.Room) != RegisterAnswer.Welcome) throw new RefusedException(Refusal.CoinsShort);
        int seat = match.SeatOf(context.Player.Serial);
        if (match.Seats[seat].IsReady) return;
        Agree(match, seat);
        if (match.Seats[1 - seat].IsPerson) return;
        long number = match.Number;
        context.After(timeToThink, later => Answer(later.Get<Match>(number), 1 - seat));
    }

    static void Agree(Match match, int seat)
    {
        match.Seats[seat].IsReady = true;
        match.Send(new rs_pvp_reentry { userSerial = match.Seats[seat].Player });
        if (match.Seats.All(one => one.IsReady)) MatchStart.Call(match);
    }

    static void Answer(Match match, int seat)
    {
        if (match.Phase != MatchPhase.Over) return;
        bool isBeginner = match.Context.PlayerOf(match.Seats[1 - seat].Player).Purse.Level < Experienced;
        if (match.Context.Get<Rematch>().Override ?? (isBeginner || match.Context.Random.Next(Tired) > 0))
        {
            match.Seats[seat].Coins = BotOpponents.CoinsFor(match.Context, match.Room);
            Agree(match, seat);
            return;
        }

        match.Seats[seat].HasLeft = true;
        match.Send(new rs_pvp_closed());
    }
}
