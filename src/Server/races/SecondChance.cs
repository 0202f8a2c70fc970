/*
 * Puts a race table back to where it was before the last shot, for diamonds, while its player is
 * aiming. TakeBack restores what match.Earlier holds and then clears it, so another request is
 * refused until a new state is stored there. Points that the shot cost return through GiveBack.
 */
using Felthaven.Core.Data.Parameters;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;

namespace Felthaven.Server.Races;

/// <summary>In a race, players can take back a few shots for diamonds.</summary>
static class SecondChance
{
    const sbyte Granted = 0, Refused = 1;

    [Answers]
    public static void TakeBack(RequestContext context, rq_pvp_second_chance _)
    {
        PAM parameters = context.Data.Parameters;
        if (context.Player.Match is not { Phase: MatchPhase.Aiming, IsRace: true, Earlier.Layout: { } layout } match
            || match.TakenBack >= parameters.RaceShotBackCount)
        {
            context.Answer(new rs_pvp_second_chance { result = Refused });
            return;
        }

        context.Player.Purse.Diamonds -= parameters.RaceShotBackDiaCount;
        match.TakenBack++;
        // Has to come before Earlier is cleared; if no points were lost, the scores stay as they
        // are.
        if (match.Earlier.LostPoints is > 0 and var lost) GiveBack(match, lost);
        (match.Layout, match.Pool, match.CueBall, match.HeldUntil, match.Earlier) = (layout, match.Earlier.Pool, null, default, null);
        // The whole right side is read before anything is assigned, so Earlier.Pool is still
        // there.
        context.Answer(new rs_pvp_second_chance { result = Granted });
    }

    /// <summary>Tells a returning client how many shots were taken back. Otherwise it would count from 0 again.</summary>
    public static void Remind(Match match) =>
        match.Send(new rs_race_match_sub_info { infoType = (int)RaceInfo.TakenBack, param = match.TakenBack });

    static void GiveBack(Match match, int points)
    {
        (Race race, Seat seat) = (match.Race!, match.ShootingSeat);
        seat.Score += points;
        // Seat, Carom and race each keep the score, so all three must change together.
        match.Carom = match.Carom with { Score = seat.Score };
        race.Score(seat.Player, seat.Score);
        match.Send(race.ScoreOf(race.Find(seat.Player)!));
    }
}
