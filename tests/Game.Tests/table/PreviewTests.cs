/*
 * Covers the look ahead: the trail of points at carom and the cue ball's way after a cushion at
 * pool. The tests set an angle, ask for a preview and read the points or direction it gives. Above
 * all, a preview must leave the real balls untouched, so layouts are compared before and after it,
 * and whole shots with and without it.
 */
namespace Felthaven.Game.Tests.Table;

public sealed class PreviewTests : TableTest
{
    const int BestCue = 400;

    /// <summary>Opens a carom table on which the shooter is aiming.</summary>
    static void OpenCarom()
    {
        Open(GameMode.Mode4Ball);
        MatchHelper.ChangeMatchState(MatchState.ShotWait);
        Table.CueAngle(20);
    }

    static void LookAhead(int stat = BestCue, int extraAim = 0) => Table.SimulationBalls(0.7f, 10, stat, 0, false, extraAim);

    [Fact]
    public void A_long_way_shows_all_points_of_the_cue_and_four_added_ones()
    {
        OpenCarom();
        LookAhead(extraAim: 6);
        Assert.Equal((25, 4), (Table.GetSimulActiveCount(), Table.GetSimulExtraActiveCount()));
        Vect[] points = [.. Table.GetSimulDataList().Take(25).Select(point => point.r)];
        // Neighbouring points lie at most 0.05 apart; the extra 0.0001 leaves room for rounding.
        Assert.All(points.Zip(points.Skip(1)), pair => Assert.InRange(Vect.Distance(pair.First, pair.Second), 0, 0.0501));

        Table.CueAngle(-35);
        // With a stat of 0 and no extra aim only two points remain, and none of the 29 from the
        // longer preview may stay active.
        LookAhead(stat: 0);
        Assert.Equal((2, 0), (Table.GetSimulActiveCount(), Table.GetSimulExtraActiveCount()));
    }

    [Fact]
    public void Looking_ahead_moves_no_ball_and_changes_no_shot()
    {
        Vect[] Play(bool looks)
        {
            // Both plays need a fresh start, or the second would go on from the first one's
            // layout.
            Restart();
            OpenCarom();
            Vect[] before = Layout();
            if (looks) LookAhead();
            Run(0.5);
            Assert.Equal(before, Layout());
            Table.SetCuePower(0.9);
            Table.QueueShot3Cushion(10);
            MatchHelper.ChangeMatchState(MatchState.Shot);
            for (int i = 0; i < 1000; i++)
            {
                Run(0.02);
                // Looks ahead also during the first 100 frames, 2 s of the shot, when a
                // disturbance of moving balls would change where they end.
                if (looks && i < 100) LookAhead();
            }

            return Layout();
        }

        // Exact equality is meant: even a difference in the last digit would show that the preview
        // had touched the shot.
        Assert.Equal(Play(looks: false), Play(looks: true));
    }

    [Fact]
    public void Pool_players_get_no_trail()
    {
        Open(GameMode.Mode8Ball);
        MatchHelper.ChangeMatchState(MatchState.ShotWait);
        // The same call draws 25 points at a carom table when it has extra aim; at pool it must
        // draw none.
        LookAhead();
        Assert.Equal(0, Table.GetSimulActiveCount());
    }

    [Theory]
    [InlineData(30, 0.3, 0.5, true)]
    [InlineData(30, 0.9, 0.9, true)]
    [InlineData(0, 0.02, 0.5, false)]
    public void At_pool_the_cue_balls_way_after_its_first_cushion_can_be_foreseen(double angle, double power, double kept, bool meets)
    {
        Open(GameMode.Mode8Ball);
        MatchHelper.ChangeMatchState(MatchState.ShotWait);
        Vect[] before = Layout();
        Table.CueAngle(angle);
        Table.SetCuePower(power);
        Vect way = Table.Simulaton8BallCushionLine(meets ? 10 : 0.5);
        // Afterwards the power is at least 0.5: 0.3 and 0.02 have become 0.5, while 0.9 stays.
        Assert.Equal(kept, Table.GetCurrentCuePower());
        Assert.Equal(before, Layout());
        // With a power of 0.02 no cushion is met, and the default vector says so.
        if (!meets) Assert.Equal(default, way);
        // The cue ball rolls towards +x, and the long cushion sends it back and on up the table.
        else Assert.True(way is { x: < 0, y: > 0 });
    }
}
