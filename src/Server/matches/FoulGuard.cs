using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Records;

namespace Felthaven.Server.Matches;

/// <summary>A character of the shooter may forgive a foul.</summary>
public sealed class FoulGuard : TransientEntity
{
    const int Thousand = 1000;

    /// <summary>Null leaves it to chance, at the rate of the character's level.</summary>
    public bool? Override { get; set; }

    [Command("whether characters who can forgive fouls do")]
    public static void Guards(RequestContext context, bool on) => context.Get<FoulGuard>().Override = on;

    /// <summary>Clients ask with each shot. Only the first time in a turn counts, or they could ask until they are lucky.</summary>
    [Answers(IsSentOnce = true)]
    public static void Ask(RequestContext context, rq_pvp_foul_guard _)
    {
        if (context.Player.Match is not { Verdict: null, IsGuarded: null } match || match.ShootingSeat.Player != context.Player.Serial)
            return;
        match.IsGuarded = RateOf(match) is > 0 and var rate && (context.Get<FoulGuard>().Override ?? context.Random.Next(Thousand) < rate);
        if (match.IsGuarded == true) match.Send(new rs_pvp_foul_guard { userSerial = context.Player.Serial });
    }

    /// <summary>The chance that a character forgives the shooter's foul, in thousandths; 0 if none can.</summary>
    static int RateOf(Match match)
    {
        SkillGameMode where = match.Context.Data.Parameters.FoulGuardGameMode;
        if (where != SkillGameMode.All && (where != SkillGameMode.RaceMode || !match.IsRace)) return 0;
        return Teams.Of(match.Context, match.ShootingSeat).Select(static one => one.Skill)
            .Where(static skill => skill?.Passive_Skill_Index == (int)CHAR_SKILL_TYPE.CHAR_SKILL_FOUL_GUARD)
            .Select(static skill => skill!.Passive_Rate).DefaultIfEmpty().Max();
    }
}
