/*
 * Checks that the first call stores a date seven days ahead, and that later visits send one event
 * in all.
 */
using Felthaven.Game.Tests.App.Device;

namespace Felthaven.Game.Tests.Lobby;

public sealed class StayingTests : GameTest
{
    const string Since = "CheckAdwords7Days_Ticks";

    [Fact]
    public void A_player_who_still_comes_after_two_weeks_is_reported_once()
    {
        AskedHost desktop = new();
        Stage.Host = desktop;
        MainLobbyModel.CheckAdwords7Days();
        long first = PrefsX.GetLong(Since);
        Assert.Equal(Clock.Wall.Date.AddDays(7).Ticks, first);
        foreach (double days in new[] { 13.5, 14.5, 30 })
        {
            // Moving the stored date back has the effect of days going by.
            PrefsX.SetLong(Since, first - (long)(days * TimeSpan.TicksPerDay));
            MainLobbyModel.CheckAdwords7Days();
        }

        Assert.Single(desktop.Asked, "Firebase_SendLogEvent");
    }
}
