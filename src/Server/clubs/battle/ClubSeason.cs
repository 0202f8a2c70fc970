using Felthaven.Core.Data.Records;
using Felthaven.Server.Gifts;

namespace Felthaven.Server.Clubs.Battle;

/// <summary>The week in which clubs fight for the rooms. It ends in the night to Friday, when each room goes to its best club.</summary>
[StorageName("ClubSeason")]
public sealed class ClubSeason : Entity
{
    const int Week = 7;

    /// <summary>Seasons that count as played before the first player came, so that rooms have holders and clubs have trophies.</summary>
    const int Earlier = 8;

    static readonly DateTime first = new(2024, 1, 5);

    /// <summary>Number of the current season; 0 before anybody has asked for it.</summary>
    public int Round { get; set; }

    /// <summary>
    /// By how many seasons the count is ahead of the calendar: a developer has ended some early, or the machine's clock was wrong.
    /// </summary>
    [StorageName("Ordered")]
    public int Ahead { get; set; }

    public DateTime Began { get; set; }

    /// <summary>The last season whose prizes are all sent; null in a file from a former release, which sent them at once.</summary>
    public int? Paid { get; set; }

    /// <summary>How many rooms' prizes are all sent for the season after <see cref="Paid"/>.</summary>
    public int PaidRooms { get; set; }

    /// <summary>How many clubs have their prizes for the next of these rooms.</summary>
    public int PaidClubs { get; set; }

    DateTime Ends => first.AddDays(Week * (Round - Ahead + 1));

    /// <summary>How much of the season is over, from 0 to 1.</summary>
    public double Share => Math.Clamp((Context.Now - Began) / (Ends - Began), 0, 1);

    int RoundNow => (int)Math.Floor((Context.Now - first).TotalDays / Week) + Ahead;

    /// <summary>The current season. Seasons that have run out since the last call are closed first, one after the other.</summary>
    public static ClubSeason Current(RequestContext context)
    {
        ClubSeason season = context.Get<ClubSeason>();
        if (season.Round == 0)
        {
            season.Ahead = Math.Max(0, Earlier + 1 - season.RoundNow);
            season.Round = season.RoundNow - Earlier;
        }

        if (season.Paid == null)
        {
            season.Paid = season.Round - 1;
            foreach (BS_GAMETABLE room in BattleRoom.All(context)) context.Get<BattleRoom>(room.index).EnterFormerPoints();
        }

        season.FollowClock();
        while (season.Round < season.RoundNow) season.End();
        SeasonPrizes.GoOn(season);
        season.Await();
        return season;
    }

    [Command("ends the season in which clubs fight for rooms")]
    public static void EndSeason(RequestContext context)
    {
        ClubSeason season = Current(context);
        season.End();
        season.Ahead++;
        season.Began = context.Now;
        season.SendTimeToAll();
        // The client asks for the season's result when it receives this message. Otherwise it would ask only at midnight.
        context.ForOnlinePlayers(Attendance.Send);
    }

    /// <summary>Sends how long the season still lasts.</summary>
    public void SendTime(Player player) => player.Send(new rs_update_timer { type = 2, time = (long)(Ends - Context.Now).TotalSeconds });

    /// <summary>
    /// Corrects the count after the machine's clock was wrong. If it was far ahead, the current season now ends this week. If many weeks
    /// seem to have passed, only the last few seasons are closed, so that nobody gets prizes for years in which nobody could play.
    /// </summary>
    void FollowClock()
    {
        if (Ends.AddDays(-Week) > Context.Now.AddDays(1))
        {
            Ahead += Round - RoundNow;
            Began = Ends.AddDays(-Week);
        }

        if (RoundNow - Round > Earlier) Ahead -= RoundNow - Round - Earlier;
    }

    void End()
    {
        DateTime when = Ends < Context.Now ? Ends : Context.Now;
        foreach (BS_GAMETABLE room in BattleRoom.All(Context)) Context.Get<BattleRoom>(room.index).End(room, Round, when);
        Round++;
        Began = first.AddDays(Week * (Round - Ahead));
        SeasonPrizes.PaySome(this);
    }

    /// <summary>Schedules the season's end, so that players who are connected then hear of the new season at once.</summary>
    void Await()
    {
        SeasonEnd end = Context.Get<SeasonEnd>();
        if (end.IsAwaited) return;
        end.IsAwaited = true;
        Context.At(Ends, static context =>
        {
            context.Get<SeasonEnd>().IsAwaited = false;
            Current(context).SendTimeToAll();
        });
    }

    void SendTimeToAll() => Context.ForOnlinePlayers(static player => Current(player.Context).SendTime(player));

    sealed class SeasonEnd : TransientEntity
    {
        public bool IsAwaited { get; set; }
    }
}
