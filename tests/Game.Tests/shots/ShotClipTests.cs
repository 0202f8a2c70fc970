/*
 * Strikes balls on a three-cushion table and checks the clips that ShotClipManager keeps of the
 * strokes: their results, replays, storage and use as stage data. Most tests call Open, which
 * returns when the table waits for a stroke, then Strike, which returns while the balls roll, and
 * Rest, which waits for the next turn. Clips and Places read the live state on each use, so
 * earlier places must be stored before a stroke.
 */
using Felthaven.Core.Rules.Stages;

namespace Felthaven.Game.Tests.Shots;

/// <summary>Shots that are kept for developers.</summary>
public sealed class ShotClipTests : GameTest
{
    const double LongestShot = 60;

    static ShotClipManager Store => ShotClipManager.Instant;

    static IReadOnlyList<ShotClip> Clips => Store.GetClips(GameMode.Mode3Cushion)!;

    static Vect[] Places => [.. GameManager.Instant!.GetBallsType().ball.Take(3).Select(static ball => ball.r)];

    /// <summary>
    /// This name hides System.IO.File inside the class, which is why the tests write that type out
    /// in full.
    /// </summary>
    string File => Path.Combine(DataFolder, "shotclips.db");

    [Fact]
    public void A_stroke_is_kept_laid_out_again_and_played_again()
    {
        Open("clips");
        Vect[] before = Places;
        Strike();
        ShotClip clip = Assert.Single(Clips);
        // A clip exists as soon as the balls roll; -1 is its result until the shot has ended.
        Assert.Equal(-1, clip.result);
        Rest();
        Assert.NotEqual(-1, clip.result);
        Assert.NotEqual(before, Places);

        using Hand hand = new();
        // R puts the balls back and strikes by itself a little later: after 0.1 seconds they still
        // lie in their old places, and after one more second the shot runs.
        hand.Hit(Key.R);
        hand.Run(0.1);
        Assert.All(before.Zip(Places), static ball => Assert.True(Vect.Distance(ball.First, ball.Second) < 1e-6));
        hand.Run(1);
        Assert.Equal(MatchState.Shot, MatchHelper.GetMatchState());
        Rest();

        // The stroke after T adds no clip, and neither did the replay by R, so there is still one.
        // The stroke after that is kept again.
        hand.Hit(Key.T);
        Strike();
        Rest();
        Assert.Single(Clips);
        Strike();
        Assert.Equal(2, Clips.Count);
    }

    [Fact]
    public void Only_clips_that_were_marked_for_saving_are_still_there_after_a_restart()
    {
        Open("clips");
        Strike();
        Store.SetResult(0, "", saveToDB: false, null);
        Rest();
        Strike();
        Store.SetResult(3, "Plate", saveToDB: true, null);
        Restart();
        Open("clips");
        ShotClip stored = Assert.Single(Clips);
        // The clip has seq 1 although it was the second stroke, as the first was not marked for
        // saving.
        Assert.Equal((1, 3, "Plate"), (stored.seq, stored.result, stored.pattern));
        Assert.True(Store.Replay(strikes: false, stored));
        Assert.Equal(stored.cueBall.x, GameManager.Instant!.GetCueBall().r.x, 1e-6);
    }

    [Fact]
    public void A_damaged_or_deleted_file_of_clips_keeps_nobody_from_playing()
    {
        Open("practice-3cushion");
        Strike();
        Assert.False(System.IO.File.Exists(File));

        // Stands where the database belongs before the place for clips is opened, so opening,
        // striking and saving all have to cope with it.
        System.IO.File.WriteAllText(File, "This is no database, and long enough to be one: " + new string('.', 2000));
        Open("clips");
        Strike();
        Store.SetResult(3, "Plate", saveToDB: true, null);
        // Deleted between saving and the end of the shot. Without a restart, the clip is still
        // listed afterwards.
        System.IO.File.Delete(File);
        Rest();
        Open("clips");
        Assert.Equal(1, Assert.Single(Clips).seq);
    }

    [Fact]
    public void A_clip_can_be_used_as_a_wave_of_a_stage()
    {
        Open("clips");
        Vect[] before = Places;
        Strike();
        // MakeStageData gives one wave, so the text around it supplies the rest of a stage.
        StageWave wave = Assert.Single(
            StageFile.Parse($"{{ \"gamemode\" : 2, \"waves\" : [ {Store.LastClip!.MakeStageData(null)} ] }}")!.waves);
        Assert.Equal(3, wave.trylimit);
        // The wave holds floats, so the table's doubles are narrowed before the exact comparison.
        Assert.Equal(before.Select(static ball => (float)ball.x), wave.initballs!.Select(static ball => ball.X));
    }

    /// <summary>Seen from the cue ball, the second target lies to the left of the first.</summary>
    [Theory]
    [InlineData(1, 1, 2)]
    [InlineData(-1, 2, 1)]
    public void The_targets_of_a_clip_are_ordered_from_right_to_left(double redY, int first, int second)
    {
        TableWorld table = new();
        table.Enter(PhysicGameType.GAME_3CUSHION, randomSeed: 1, randomRoll: false);
        // The cue ball lies at the origin and ball 1 at x = 1. With redY = 1, ball 2 is to the
        // left of ball 1, so the targets are 1, 2; with -1 it is to the right and they are 2, 1.
        BallsType balls = table.GetBallsType();
        (balls.ball[0].r, balls.ball[1].r, balls.ball[2].r) = (default, new(1, 0, 0), new(0, redY, 0));
        ShotClip clip = ShotClip.Of(PlayedShot.On(table, 1, 1, default), MatchType.Exercise, GameMode.Mode3Cushion, balls);
        Assert.Equal((balls.ball[first].r, balls.ball[second].r), (clip.target1, clip.target2));
    }

    static void Open(string place)
    {
        // With some random layouts the plain stroke of these tests would score.
        Stage.Random = new(1);
        OpenPlace(place);
        Run(0.1);
        Rest();
    }

    /// <summary>Strikes with the power bar, as a player does.</summary>
    static void Strike()
    {
        // Gives the power bar up to 100 frames, or 2 seconds, to become idle before it is touched.
        for (int frame = 0; frame < 100 && CuePowerUI.Instant!.State != CuePowerUI.CuePowerState.Idle; frame++) Run(0.02);
        SceneObject bar = CuePowerUI.Instant!.Object.Find("PowerCueInput")!;
        // Presses at 150, pulls to 60 and lets go there. A frame runs after each report, so the
        // bar sees every step of the pull.
        foreach ((float y, bool down) in new[] { (150f, true), (140f, true), (60f, true), (60f, false) })
        {
            Pointer.Report(Hand.OnScreen(bar, new Vector2(0f, y)), down);
            Run(0.02);
        }

        Assert.Equal(MatchState.Shot, MatchHelper.GetMatchState());
    }

    /// <summary>
    /// Runs until the table waits for a stroke, for at most 60 simulated seconds, and returns at
    /// once if it already does.
    /// </summary>
    static void Rest()
    {
        for (double time = 0; time < LongestShot && MatchHelper.GetMatchState() != MatchState.ShotWait; time += 0.02) Run(0.02);
        Assert.Equal(MatchState.ShotWait, MatchHelper.GetMatchState());
    }
}
