using Felthaven.Core.Rules;
using Felthaven.Server.World;

namespace Felthaven.Server.Races;

/// <summary>Gives made-up racers a point every now and then, the better ones sooner. They need no table.</summary>
static class Pace
{
    /// <summary>Seconds that a beginner needs for a point.</summary>
    const double Pool = 44, Carom = 52;

    /// <summary>Seconds by which each level shortens a made-up racer's time for a point.</summary>
    const double Level = 0.4;

    public static void Keep(Race race, Racer racer)
    {
        double usual = (PoolJudge.For(race.Table.game_RoomRule1) != null ? Pool : Carom) - (Level * Bot.Find(racer.Player)!.Level);
        (long number, long player) = (race.Number, racer.Player);
        race.Context.After(
            TimeSpan.FromSeconds(usual * (0.5 + race.Context.Random.NextDouble())), context => Advance(context.Get<Race>(number), player));
    }

    static void Advance(Race race, long player)
    {
        if (race.Ends == null || race.Find(player) is not { } racer) return;
        race.Score(player, racer.Score + 1);
        if (racer.Score >= race.Table.game_TargetScore) RaceEnd.Finish(race);
        else Keep(race, racer);
    }
}
