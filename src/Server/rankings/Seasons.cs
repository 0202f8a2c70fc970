using Felthaven.Server.Clubs.Battle;

namespace Felthaven.Server.Rankings;

/// <summary>When weeks and seasons end.</summary>
static class Seasons
{
    /// <summary>The next midnight between Sunday and Monday.</summary>
    public static DateTime WeekEnd(DateTime now) => now.Date.AddDays(7 - (((int)now.DayOfWeek + 6) % 7));

    public static void SendEnds(Player player)
    {
        player.Send(new rs_update_timer { type = 1, time = (long)(WeekEnd(player.Context.Today) - player.Context.Now).TotalSeconds });
        ClubSeason.Current(player.Context).SendTime(player);
    }
}
