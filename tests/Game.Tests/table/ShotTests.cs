/*
 * Checks that a shot depends on its input alone, and that it looks right on the screen. Layouts
 * are taken as raw bytes after whole shots and compared between frame rates and between repeated
 * plays, each begun with Restart and Open. Relayed makes an opponent's shots in packed form, both
 * for the repeated plays and, once spoiled, for the test of refused ones. The screen tests shoot
 * from the middle of the table and compare directions there.
 */
using System.Runtime.InteropServices;

namespace Felthaven.Game.Tests.Table;

/// <summary>Both players' tables have to agree to the last bit, however fast their machines are.</summary>
public sealed class ShotTests : TableTest
{
    [Fact]
    public void In_a_match_overlapping_balls_are_not_moved_apart_after_a_shot()
    {
        Open(GameMode.Mode8Ball);
        // Only the cue ball and the two overlapping balls stay in play, so no other ball can
        // disturb them.
        for (int i = 0; i < Table.GetBallCount(); i++) Table.GetBall(i)!.in_game = i is 0 or 8 or 9;
        // Two balls overlap. If this table moved them apart, it would differ from the opponent's.
        (Table.GetBall(8)!.r, Table.GetBall(9)!.r) = (new(0.3, 0.6, 0), new(0.3, 0.62, 0));
        Table.SetCuePower(0.1);
        Shoot(7);
        Assert.Equal((new Vect(0.3, 0.6, 0), new Vect(0.3, 0.62, 0)), (Table.GetBall(8)!.r, Table.GetBall(9)!.r));
    }

    [Fact]
    public void A_break_ends_the_same_at_any_frame_rate()
    {
        List<byte[]> ends = [];
        // One frame is longer than the usual 0.02 s and one is shorter, and neither is a whole
        // multiple of another.
        foreach (double frame in new[] { 0.02, 0.05, 0.013 })
        {
            Restart();
            Open(GameMode.Mode8Ball);
            Table.CueAngle(0.3);
            Table.SetCuePower(1);
            Shoot(13, isBreak: true, frame);
            // Waits until the last potted ball has come to rest in the return.
            Run(20);
            // The layouts have to be copied, since the next round replaces the table.
            ends.Add(LayoutBytes());
        }

        Assert.Equal(ends[0], ends[1]);
        Assert.Equal(ends[0], ends[2]);
    }

    [Theory]
    [InlineData(GameMode.Mode8Ball)]
    [InlineData(GameMode.Mode9Ball)]
    [InlineData(GameMode.Mode3Cushion)]
    [InlineData(GameMode.Mode4Ball)]
    public void Two_tables_report_the_same_layout_ten_relayed_shots_long(GameMode mode)
    {
        List<byte[]> Play()
        {
            Restart();
            Open(mode);
            // The opening roll must be over before the first shot is queued.
            if (mode == GameMode.Mode3Cushion) Run(20);
            List<byte[]> layouts = [];
            for (int shot = 0; shot < 10; shot++)
            {
                // A potted cue ball has to be put back before the next shot. Both plays decide
                // this from their own layout, so it happens at the same shots in both.
                if (!Table.IsCarom && Table.isBallInHole(0)) Table.InitCueBallBreakCenter();
                Table.QueueRelayedShot(Relayed(shot), isBreak: shot == 0);
                Finish();
                layouts.Add(LayoutBytes());
            }

            return layouts;
        }

        List<byte[]> mine = Play(), theirs = Play();
        Assert.Equal(mine, theirs);
        // Ten different layouts prove that each shot moved something; otherwise two plays in which
        // nothing happened would agree as well.
        Assert.Equal(10, mine.Select(Convert.ToHexString).Distinct().Count());
    }

    [Fact]
    public void A_shot_that_nobody_can_have_played_is_refused_whole()
    {
        Open(GameMode.Mode8Ball);
        byte[] before = LayoutBytes();
        Table.CueAngle(30);
        // Nine separate copies of a valid shot, each of which is then spoiled in one respect, so
        // that every refusal has its own cause.
        rs_pvp_shot_b[] refused = [.. Enumerable.Range(0, 9).Select(_ => Relayed(1))];
        refused[0].cueDir = ShotBytes.Pack(double.NaN);
        refused[1].cuePower = ShotBytes.Pack(double.PositiveInfinity);
        refused[2].shotParam = ShotBytes.Pack(1e9);
        refused[3].lineParam = ShotBytes.Pack(new Vect(0, double.NaN, 0));
        // Lists that hold no number, and a cue ball far beyond the rails.
        refused[4].cueDir = [];
        refused[5].lineParam = [1, 2, 3];
        // This shot gives x for the cue ball but no y.
        refused[6].cueBallPosX = ShotBytes.Pack(0.1);
        // Seven bytes are one too few for a double.
        refused[7].cueBallPosX = refused[7].cueBallPosY = [1, 2, 3, 4, 5, 6, 7];
        refused[8].cueBallPosX = refused[8].cueBallPosY = ShotBytes.Pack(50.0);
        Assert.All(refused, shot => Assert.False(Table.QueueRelayedShot(shot, isBreak: true)));
        // The angle was set to 30 before, while the shots carry 137.5. It must not have been taken
        // over even from a shot whose fault lies in a later field.
        Assert.Equal(30, Table.GetCurrentCueAngle());
        Assert.Equal(before, LayoutBytes());
        Errors.Clear();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(-30)]
    [InlineData(200)]
    public void The_cue_ball_leaves_where_the_cue_points_on_the_screen(double angle)
    {
        Open(GameMode.Mode8Ball);
        Table.InitBallCenter(Table.GetBall(0)!);
        Vector3 from = BPUIHelper.FooToUIPosition(Table.GetCueBallPos());
        // The cue's angle runs opposite to the angle on the screen, so it is negated: 90 on the
        // screen is -90 for the cue and sends the ball straight up.
        Table.CueAngle(-angle);
        Table.QueueShot8Ball(false, 2);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        Run(0.1);
        // Normalizing removes the distance covered, which leaves the cosine and sine of the angle.
        Vector3 way = Vector3.Normalize(BPUIHelper.FooToUIPosition(Table.GetCueBallPos()) - from);
        var (sine, cosine) = Math.SinCos(angle * Math.PI / 180);
        Assert.Equal(cosine, way.X, 3);
        Assert.Equal(sine, way.Y, 3);
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(180, -1, 0)]
    [InlineData(90, 0, 1)]
    public void The_top_of_a_rolling_ball_moves_ahead_on_the_screen(double angle, float right, float up)
    {
        Open(GameMode.Mode8Ball);
        Table.InitBallCenter(Table.GetBall(0)!);
        Table.CueAngle(-angle);
        Table.QueueShot8Ball(false, 1.5);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        // After the stroke the ball slides for a moment before it rolls.
        Run(0.3);
        SceneObject ball = Scene.ballControllers[0].Object;
        // Marks the point now on top in the ball's own coordinates, so that it turns along with
        // the ball.
        Vector3 top = ball.FromScenePoint(ball.ScenePosition + Vector3.UnitY);
        Run(0.02);
        Camera camera = Camera.Of(ball.Layer)!;
        // Subtracting the ball's centre removes the travel, and what remains is the turning alone.
        // A ball that turned backwards would give the opposite direction.
        Vector3 moved = camera.ToScreen(ball.ToScenePoint(top)) - camera.ToScreen(ball.ScenePosition);
        Vector2 way = Vector2.Normalize(new Vector2(moved.X, moved.Y));
        // For unit vectors a distance of 0.05 is an angle of about 3 degrees.
        Assert.True(Vector2.Distance(new Vector2(right, up), way) < 0.05f, $"{way}");
    }

    /// <summary>The opponent's shot with this number. Spin, power, cut and the cue's angles differ from shot to shot.</summary>
    static rs_pvp_shot_b Relayed(int shot) => new()
    {
        hitPointX = ShotBytes.Pack((shot % 3 - 1) * 0.03),
        hitPointY = ShotBytes.Pack((shot % 4 - 2) * 0.02),
        cueDir = ShotBytes.Pack(shot * 137.5),
        cuePower = ShotBytes.Pack(1 - shot * 0.05),
        shotParam = ShotBytes.Pack(11.3),
        lineParam = ShotBytes.Pack(default(Vect)),
        additionalParam1 = ShotBytes.Pack(shot % 2 == 0 ? 0.5 : 0.8),
        additionalParam2 = ShotBytes.Pack(shot % 5 == 4 ? -40.0 : -83),
    };

    /// <summary>
    /// Turns positions and axes into bytes without rounding, so that comparing them finds a
    /// difference in any bit, even between 0.0 and -0.0.
    /// </summary>
    static byte[] LayoutBytes() => MemoryMarshal.AsBytes<Vect>(Layout()).ToArray();
}
