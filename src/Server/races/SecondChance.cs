using Felthaven.Core.Data.Parameters;
using Felthaven.Server.Matches;
using Felthaven.Server.Money;

namespace Felthaven.Server.Races;

/// <summary>In a race, players can take back a few shots for diamonds.</summary>
static class SecondChance
{
    const sbyte Granted = 0, Refused = 1;

    [Answers]
    public static void TakeBack(Work work, rq_pvp_second_chance _)
    {
        PAM parameters = work.Data.Parameters;
        if (work.Player.Match is not { Phase: MatchPhase.Aiming, IsRace: true, Earlier.Layout: { } layout } match || match.TakenBack >= parameters.RaceShotBackCount)
        {
            work.Answer(new rs_pvp_second_chance { result = Refused });
            return;
        }

        work.Player.Purse.Diamonds -= parameters.RaceShotBackDiaCount;
        match.TakenBack++;
        (match.Layout, match.Pool, match.CueBall, match.HeldUntil, match.Earlier) = (layout, match.Earlier.Pool, null, default, null);
        work.Answer(new rs_pvp_second_chance { result = Granted });
    }

    /// <summary>Tells a returning client how many shots were taken back. Otherwise it would count from 0 again.</summary>
    public static void Remind(Match match) => match.Tell(new rs_race_match_sub_info { infoType = (int)RaceInfo.TakenBack, param = match.TakenBack });
}
