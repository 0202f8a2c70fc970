/*
 * Plays shots through the power bar as a finger would, by reporting pointer positions to the game
 * step by step. OpenWithPower prepares a practice table with a known strength and waits for the
 * bar, Pull makes the gesture, and Shot reads what the game has recorded. Strength decides how far
 * the ball can be pulled, and the pull's share of that length decides the power. The remaining
 * tests cover the conditions under which letting go is no shot: position, time, the back key and
 * the tutorial.
 */
using Felthaven.Engine.Services.Sound;
using Felthaven.Game.Tests.Match;
using static Felthaven.Game.Hud.CuePowerUI.CuePowerState;

namespace Felthaven.Game.Tests.Hud;

/// <summary>Shots with the power bar: a finger pulls its ball and lets go.</summary>
public sealed class PowerBarTests : PracticeTest
{
    static CuePowerUI Bar => CuePowerUI.Instant!;

    /// <summary>
    /// The shot most recently recorded, or null as long as none has been played. The tests use that
    /// null as proof that a pull didn't fire.
    /// </summary>
    static PlayedShot? Shot => ShotRecordManager.Instant.keepShot.currShot?.shotData;

    static SceneObject Part(string name) => Bar.Object.Find(name)!;

    /// <summary>
    /// The bar's ball rests at a height of 178, so the distance from there down to the indicator is
    /// the longest pull.
    /// </summary>
    static float LongestPull => 178f - Part("PowerIndicator").Position.Y;

    /// <summary>Opens practice with this power for the shooter: a bonus from characters makes up the difference to the cue's own.</summary>
    static void OpenWithPower(int stat)
    {
        OpenPractice();
        GiveStat(stat);
        // The bar needs 0.58 seconds to slide in and takes a pull only when it is idle, so this
        // wait must not be shorter.
        Run(0.6);
        Assert.Equal(Idle, Bar.State);
    }

    /// <summary>
    /// The bonus is the wanted strength minus the cue's own, so it is negative when the cue is
    /// stronger than the test wants.
    /// </summary>
    static void GiveStat(int stat) => Frame.GetCurrTurnPlayer()!.CharStat.stat_power = stat - CueModel.MyCue.CurrStats[0];

    /// <summary>Puts a finger on the bar, pulls it down by this many units, ends this far to the right, and lets go.</summary>
    static void Pull(float by, float right = 0f, bool letGo = true)
    {
        SceneObject input = Part("PowerCueInput");
        Pointer.Report(Hand.OnScreen(input, new(0f, 150f)), true);
        Run(0.02);
        // A small movement comes first, or the press would count as a click. The pull is measured from here.
        Pointer.Report(Hand.OnScreen(input, new(0f, 140f)), true);
        Run(0.02);
        // The pull counts from 140, not from the press at 150, so a pull of 100 ends at a height
        // of 40.
        Pointer.Report(Hand.OnScreen(input, new(right, 140f - by)), true);
        Run(0.02);
        if (!letGo) return;
        Pointer.Report(Pointer.Position, false);
        Run(0.02);
    }

    [Fact]
    public void The_bar_slides_in_within_29_steps()
    {
        OpenPractice();
        Bar.TurnOff();
        Run(1);
        // The state is Idle both when the bar is out of sight and when it is ready, so only the
        // position tells the two apart. The way from -716 to -658 is 58 units, or 2 for each of
        // the 29 steps.
        Assert.Equal((Idle, -716f), (Bar.State, Bar.At.X));
        Bar.TurnOn();
        Run(28 * 0.02);
        Assert.Equal(In, Bar.State);
        Run(0.02);
        Assert.Equal((Idle, -658f), (Bar.State, Bar.At.X));
    }

    /// <summary>
    /// The length starts at 180 and grows by 0.34375 for each point of strength: 200 points add
    /// 68.75. At 364 the sum would be 305.125, so the limit of 305 already applies, and 400 points
    /// bring nothing more.
    /// </summary>
    [Theory]
    [InlineData(0, 180)]
    [InlineData(200, 248.75)]
    [InlineData(364, 305)]
    [InlineData(400, 305)]
    public void A_stronger_cue_can_be_pulled_further(int stat, float longest)
    {
        OpenWithPower(stat);
        Assert.Equal(longest, LongestPull, 0.001f);
        Pull(400, letGo: false);
        Assert.Equal(1, Table.GetCurrentCuePower());
        Assert.Equal(178f - longest, Part("PowerCue").Position.Y, 0.001f);
    }

    /// <summary>
    /// Power isn't proportional to the pull. Half the length gives 0.5 × 0.75 = 0.375, a share of
    /// 0.65 is multiplied by 0.8, and the two longest pulls here by 0.9.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0.375, "CUE_COLLISION_WEAK")]
    [InlineData(0.65, 0.52, "CUE_COLLISION_STRONG")]
    [InlineData(0.72, 0.648, "CUE_COLLISION_STRONG")]
    [InlineData(0.75, 0.675, "CUE_COLLISION_STRONG")]
    public void The_length_of_the_pull_decides_power_and_sound(double share, double power, string sound)
    {
        AddResource(
            "Sound/SoundListConfig.txt",
            "id=CUE_COLLISION_WEAK type=EFFECT name=weak\r\nid=CUE_COLLISION_STRONG type=EFFECT name=strong\r\n");
        // The two sounds last one and two seconds, so the length of the clip that is playing tells
        // which one was chosen.
        AddResource("Sound/weak.wav", TestSound.Tone(1));
        AddResource("Sound/strong.wav", TestSound.Tone(2));
        OpenWithPower(200);
        // Slightly more than the share, so that rounding can't leave the finger just before the mark.
        Pull((float)(share * LongestPull) + 0.001f);
        Assert.Equal(power, Shot!.CuePower, 0.0005);
        Assert.Equal(power, Table.GetCurrentCuePower(), 0.0005);
        SoundSource heard = Assert.Single(JukeBox.Instant.Object.GetAll<SoundSource>(), source => source.IsPlaying);
        Assert.Equal(sound == "CUE_COLLISION_WEAK" ? 1 : 2, heard.Clip!.Seconds, 0.01);
    }

    /// <summary>
    /// The finger may stray up to about 120 units to the right; beyond that, letting go cancels the
    /// pull. Power and ball then return to their resting values, and the next pull must work as
    /// usual.
    /// </summary>
    [Theory]
    [InlineData(100, 119.9, true)]
    [InlineData(100, 120.1, false)]
    [InlineData(0, 0, false)]
    public void Letting_go_over_the_table_or_without_a_pull_is_no_shot(float pull, float right, bool fires)
    {
        OpenWithPower(200);
        Pull(pull, right);
        Assert.Equal(fires, Shot != null);
        Assert.Equal(fires ? MatchState.Shot : MatchState.ShotWait, Frame.GetMatchState);
        if (fires) return;
        Assert.Equal((0, 178f), (Table.GetCurrentCuePower(), Part("PowerCue").Position.Y));
        Pull(100);
        Assert.NotNull(Shot);
    }

    [Fact]
    public void The_back_key_takes_a_pull_back()
    {
        OpenWithPower(200);
        using Hand hand = new();
        Pull(100, letGo: false);
        // The finger is still down when the key is hit, so letting go afterwards must not shoot.
        // The key is used up by the pull and doesn't open the pause menu as well.
        hand.Hit(Key.Escape);
        hand.Release();
        Assert.Equal((null, 0, false), (Shot, Table.GetCurrentCuePower(), PauseUI.Instant!.IsShown));
        Pull(100);
        Assert.NotNull(Shot);
    }

    [Fact]
    public void A_shot_goes_where_the_player_has_aimed()
    {
        OpenWithPower(200);
        // This first shot is the break. The recorded angle has the opposite sign to the cue's, so
        // their sum is the scatter, which must be there but small.
        Pull(248.75f);
        Run(0.1);
        // A break scatters by a tenth of a degree at most.
        Assert.InRange(Math.Abs(Shot!.CueAngle + Cue.GetCurrentCueAngle()), 1e-6, 0.1001);
        while (Frame.GetMatchState != MatchState.ShotWait) Run(0.02);
        Put((0, 0.1, -0.4), (5, 0, 0.1), (8, 0.4, 0.8));
        GiveStat(200);
        Cue.SetCueAngle(AngleTo(5));
        Run(0.7);
        // Direction and place are read before the pull, because the shot sets the cue ball moving.
        // Unlike the break, this shot must match them exactly.
        Vect promised = Table.GetCurrentWhiteBallFCV();
        Vect place = Table.GetCueBallPos();
        Pull(120);
        Assert.Equal(1, Vect.vec_abs(Shot.LineParam), 1e-12);
        Assert.Equal((promised, place), (Shot.LineParam, Shot.CueBallPos));
        Assert.Equal(Out, Bar.State);
    }

    [Theory]
    [InlineData(MatchType.Exercise, false)]
    [InlineData(MatchType.MissionStage, true)]
    public void A_pull_after_the_time_is_up_is_no_shot_except_in_stages(MatchType type, bool fires)
    {
        OpenWithPower(200);
        GlobalGameData.Instant.matchType = type;
        Frame.GetCurrTurnPlayer()!.SetPlayRemainTime(0);
        Pull(100);
        Assert.Equal(fires, Shot != null);
    }

    /// <summary>
    /// The count is kept in the preferences and so survives each restart. It stops at 3, and the
    /// fourth shot no longer shows any help.
    /// </summary>
    [Fact]
    public void The_first_three_shots_show_how_to_pull()
    {
        for (int shot = 1; shot <= 4; shot++)
        {
            OpenWithPower(200);
            Run(0.6);
            Assert.Equal(shot <= 3, Part("PowerTutorial").Active);
            Assert.Equal(shot <= 3, Part("ShotText").Active);
            Pull(100);
            Assert.Equal(Math.Min(shot, 3), PrefsX.GetInt("POWER_BEGINNER_COUNT"));
            Restart();
        }
    }

    [Fact]
    public void The_tutorial_opens_the_bar_at_its_own_step()
    {
        OpenWithPower(200);
        TutorialManager.IsTutorialMode = true;
        MatchHelper.SetTutorialStep(MatchTutorialStep.Spin);
        Pull(100);
        Assert.Null(Shot);
        MatchHelper.SetTutorialStep(MatchTutorialStep.Power);
        Pull(100);
        // The flag is static, so it is reset before the last assertion; a failure there can't
        // leave the tutorial on for other tests.
        TutorialManager.IsTutorialMode = false;
        Assert.Equal((MatchTutorialStep.EndPopup, MatchState.Shot), (MatchHelper.GetTutorialStep(), Frame.GetMatchState));
    }
}
