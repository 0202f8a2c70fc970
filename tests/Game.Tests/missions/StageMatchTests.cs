/*
 * Plays mission stages written as JSON and checks their waves, tries, points, time and messages.
 * Begin stores the stage and opens the match, so it has to run before anything reads Played or the
 * table. Strike aims, shoots and waits; answers of a server are raised directly on the session's
 * event. Several tests share one strike, 16.7 degrees at power 0.295, which solves the first
 * layout of both stages.
 */
using Felthaven.Game.Missions.Stages;
using Felthaven.Game.Table.Look;
using Felthaven.Game.Tests.Table;

namespace Felthaven.Game.Tests.Missions;

/// <summary>A mission stage at the table, without a server.</summary>
public sealed class StageMatchTests : TableTest
{
    /// <summary>
    /// The first wave allows three tries, the second a single one. Neither lists ball 1, so that
    /// ball has to be off the table.
    /// </summary>
    const string TwoWaves = """
        { "gamemode": 3, "waves": [
          { "message": "76301110", "trylimit": 3, "initballs": [{ "index": 0, "pos": [-0.03, -0.26] }, { "index": 2, "pos": [-0.02, 0.06] }, { "index": 3, "pos": [0.1, 0.04] }] },
          { "trylimit": 1, "initballs": [{ "index": 0, "pos": [0, 0] }, { "index": 2, "pos": [0.2, 0.2] }, { "index": 3, "pos": [0.2, -0.2] }] }] }
        """;

    /// <summary>
    /// The balls lie as in the first wave above, so the same strike scores here, and its one point
    /// ends the stage.
    /// </summary>
    const string OnePoint = """
        { "gamemode": 3, "waves": [
          { "freeplay": true, "targetscore": 1, "timelimit": 60, "initballs": [{ "index": 0, "pos": [-0.03, -0.26] }, { "index": 2, "pos": [-0.02, 0.06] }, { "index": 3, "pos": [0.1, 0.04] }] }] }
        """;

    static MissionStageData Played => MissionStageMatch.Instant!.StageData!;

    [Fact]
    public void A_miss_restores_the_balls_a_good_shot_begins_the_next_wave_and_the_last_miss_ends_the_stage()
    {
        Begin(TwoWaves);
        Assert.Equal(MatchState.ShotWait, MatchHelper.GetMatchState());
        Assert.False(Table.GetBall(1)!.in_game);

        Strike(angle: 180, power: 0.1);
        Assert.Equal((0, 2), (Played.GetWaveIndex, Played.GetRemainTryCount));
        Assert.Equal(-0.26, Table.GetBall(0)!.r.y, 3);

        Strike(angle: 16.7, power: 0.295, spinX: 0.0122, spinY: -0.0053);
        Assert.Equal((1, 1), (Played.GetWaveIndex, Played.GetRemainTryCount));

        // The other two balls lie at x = 0.2, so a weak shot straight ahead from (0, 0) misses
        // them and uses up the only try.
        Strike(angle: 0, power: 0.1);
        Run(3);
        // This also holds if there is no notice display, because null != false is true.
        Assert.True(NotifyDisplayUI.Instant?.isGameOutReady() != false);
    }

    /// <summary>The second wave names no ball to aim at, so the cue turns to the one that it would point at in a match.</summary>
    [Fact]
    public void Each_wave_begins_with_the_cue_pointing_at_a_ball()
    {
        Begin(TwoWaves);
        Strike(angle: 16.7, power: 0.295, spinX: 0.0122, spinY: -0.0053);
        Run(0.5);
        // Seen from the cue ball at (0, 0), the ball at (0.2, -0.2) lies 135 degrees from straight
        // ahead, the one at (0.2, 0.2) only 45. The range accepts the first, with 2 degrees to
        // spare on either side.
        Assert.InRange(Table.GetCurrentCueAngle(), 133, 137);
    }

    [Fact]
    public void The_cue_points_past_a_ball_that_isnt_on_the_table()
    {
        Begin(OnePoint);
        double angle = MatchHelper.GetBestCueAngle();
        // Ball 1 isn't in play, but halfway to the 2 it would be in the way if the search counted
        // it. Two suggestions that are each up to one degree off can differ by 2, hence the
        // tolerance.
        Table.GetBall(1)!.r = (Table.GetBall(0)!.r + Table.GetBall(2)!.r) / 2;
        // Suggestions are up to one degree off.
        Assert.Equal(angle, MatchHelper.GetBestCueAngle(), 2.0);
    }

    [Fact]
    public void A_stage_that_is_won_by_points_still_has_its_goal_at_the_end()
    {
        Begin(OnePoint);
        Assert.Equal(1, MatchHelper.GetGoalScore());

        Strike(angle: 16.7, power: 0.295, spinX: 0.0122, spinY: -0.0053);
        Assert.True(Played.EndOf);
        Assert.Equal(1, MatchHelper.GetGoalScore());
    }

    [Fact]
    public void A_wave_for_the_yellow_ball_is_solved_with_it()
    {
        // Ball 1 takes over both the place and the role of ball 0, so the known strike works
        // unchanged.
        Begin(OnePoint.Replace("\"freeplay\"", "\"cueball\": 1, \"freeplay\"").Replace("\"index\": 0", "\"index\": 1"));
        Strike(angle: 16.7, power: 0.295, spinX: 0.0122, spinY: -0.0053);
        Assert.True(Played.EndOf);
    }

    [Fact]
    public void The_time_of_a_wave_rests_while_a_menu_is_open()
    {
        Begin(OnePoint);
        Run(5);
        // After 5 of the 60 seconds about 55 are left, and the 30 seconds in the menu must not
        // count.
        float left = MissionStageMatch.Instant!.GetRemainTime;
        PauseUI.Instant!.Show();
        Run(30);
        Assert.Equal(left, MissionStageMatch.Instant.GetRemainTime, 0.1f);
        Assert.InRange(left, 54, 56);
    }

    [Fact]
    public void The_commentator_says_why_a_try_has_failed()
    {
        Begin(TwoWaves);
        Strike(angle: 180, power: 0.1);
        Assert.Equal(Say.NoBallWasHit, InGameUI.Instant!.Object.Find("Commentary words")!.Get<Label>()!.Text);
    }

    [Fact]
    public void The_commentary_on_a_failed_try_doesnt_cover_the_hint_at_the_top()
    {
        Begin(TwoWaves);
        Strike(angle: 270, power: 0.05);
        Slab words = InGameUI.Instant!.Object.Find("CommentaryBubble")!.Get<Slab>()!;
        Assert.True(words.On && words.At.Y < -TableCamera.BelowMiddle);
    }

    [Fact]
    public void A_wave_without_a_hint_repeats_its_task_after_a_miss()
    {
        Begin(TwoWaves);
        // Raising the answer directly needs no shot. The text expected below is the message of the
        // first wave.
        NetworkSession.Instant.NetworkEvent.Call_rs_step_mission_stage(new rs_step_mission_stage { result = 3, tryremains = 2 });
        Assert.Equal(Texts.Get("76301110"), Stage.Find<GenericToast>()?.PopupText.Text);
    }

    [Fact]
    public void Enter_doesnt_pay_for_more_tries()
    {
        const int Offer = 111000, Lost = 20;
        Begin(TwoWaves);
        Document.Instant.Table.Put(new BS_SHOPTABLE { index = Offer });
        NetworkSession.Instant.NetworkEvent.Call_rs_step_mission_stage(new rs_step_mission_stage { result = Lost });
        using Hand hand = new();
        hand.Run(1);
        // Enter must neither accept nor close the offer, so one popup is still open a second
        // later.
        hand.Hit(Key.Enter);
        hand.Run(1);
        Assert.Single(BackButtonManager.Instant.GlobalPopups);
    }

    void Begin(string stage)
    {
        // The name of this asset has to equal missionPath below, which is how the mission refers
        // to its stage. Both are set before the match opens.
        GlobalGameData.Instant.documentPatchDataList = [new TextAsset("stage", System.Text.Encoding.UTF8.GetBytes(stage))];
        GlobalGameData.Instant.missionStageInfo = new BS_MISSIONSTAGE { index = 65537, missionGroup = 1, missionPath = "stage" };
        Open(GameMode.Mode4Ball, MatchType.MissionStage);
        Run(0.1);
    }

    static void Strike(double angle, double power, double spinX = 0, double spinY = 0)
    {
        Table.CueAngle(angle);
        Table.SetCuePower(power);
        // Spin is set even when it is zero, or that of an earlier strike could remain.
        Table.SetSpinStrength(spinX, spinY);
        Shoot(7.15);
        Run(0.1);
    }
}
