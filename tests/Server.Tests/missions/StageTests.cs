/*
 * Checks that the server passes a wave after a real solving stroke, how it counts tries, stars and
 * prizes, and that the solutions in the stage files work. The server tests send step requests,
 * where step 0 begins a stage and later steps report a wave, and keep replies in Answer. Stages
 * open in order, so a test that enters a later one first marks those before it as done. The last
 * test sends no requests and plays the stored strokes on a StageTrial.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Physics;
using Felthaven.Core.Rules.Stages;
using Felthaven.Core.Strategy;

namespace Felthaven.Server.Tests.Missions;

/// <summary>The way through mission stages: what the server counts, and what it pays.</summary>
public sealed class StageTests : ServerTest
{
    const sbyte Begun = 1, Passed = 2, Failed = 3, Completed = 10, Lost = 20;

    /// <summary>Tries every stage with the solutions from the files, and with mere claims.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_passes_a_wave_by_saying_so(bool strikes)
    {
        TestGame anna = SignIn("Anna");
        foreach (BS_MISSIONSTAGE row in Data.Tables.Rows<BS_MISSIONSTAGE>())
        {
            // Keeps the lowest 15 bits of the index as the stage's number, so an index of 65,537
            // would give 1.
            short stage = (short)(row.index & short.MaxValue);
            Server.RunCommand($"stages {anna.Serial} {stage - 1} 3");
            sbyte step = anna.Ask<rs_step_mission_stage>(new rq_step_mission_stage { groupid = 1, stageid = stage }).stepid;
            foreach (StageWave wave in Data.StageOf(row)!.waves)
            {
                // Where points are collected, the files hold no more than the first shot.
                if (wave.freeplay && strikes) break;
                // The wave's Answer is the solution from the file, while the property Answer of
                // this class holds the server's last reply.
                if (strikes) Strike(anna, wave.Answer!.Value);
                // The balls still roll, if there was a shot at all.
                Assert.Equal((stage, wave.freeplay ? Lost : Failed), (stage, Claim().result));
                if (!strikes) break;
                // Lets the balls of the first stroke come to rest. The same stroke is then played
                // again and claimed after another 30 seconds, when it must count.
                PassSeconds(30);
                Strike(anna, wave.Answer!.Value);
                PassSeconds(30);
                // The reply names the wave that comes next, and the following claim must carry it.
                step = Claim().stepid;
                Assert.True(Answer.result is Passed or Completed, $"{row.missionPath}, wave {step}");
            }

            // Reads step at the moment of the call, so it claims the current wave, and stores the
            // reply for the checks that follow.
            rs_step_mission_stage Claim() => Answer = anna.Ask<rs_step_mission_stage>(
                new rq_step_mission_stage { groupid = 1, stageid = stage, stepid = step, result = 1 });
        }
    }

    static void Strike(TestGame game, StageStroke stroke) => game.Ask(new rq_pvp_shot_b
    {
        hitPointX = ShotBytes.Pack((double)stroke.SpinX),
        hitPointY = ShotBytes.Pack((double)stroke.SpinY),
        cueDir = ShotBytes.Pack((double)stroke.Angle),
        cuePower = ShotBytes.Pack((double)stroke.Power),
        shotParam = ShotBytes.Pack((double)stroke.Speed),
        lineParam = ShotBytes.Pack(default(Vect)),
        additionalParam1 = ShotBytes.Pack(BallPoolDef.INIT_CUTSHOT_VALUE),
        additionalParam2 = ShotBytes.Pack(BallPoolDef.INIT_MASSE_VALUE),
    });

    [Fact]
    public void A_player_who_pays_for_more_tries_wins_one_star_and_the_prize_once()
    {
        // With this off, the server takes the client's word for a wave, so results can be reported
        // here without a stroke.
        Server.RunCommand("watchshots off");
        TestGame anna = SignIn("Anna");
        Server.RunCommand($"money {anna.Serial} diamond 20");
        Assert.Equal((Begun, 1), Step(anna, 0, false));
        int tries = Answer.tryremains;
        // With 3 tries, the loop fails twice and sees 2 and 1 left. The failure after it uses up
        // the last try and loses the stage.
        for (int left = tries - 1; left > 0; left--)
        {
            Assert.Equal((Failed, 1), Step(anna, 1, false));
            Assert.Equal(left, Answer.tryremains);
        }

        Assert.Equal((Lost, 1), Step(anna, 1, false));
        // Nobody goes on without paying.
        Assert.Equal(107, anna.Ask<rs_error>(new rq_step_mission_stage { groupid = 1, stageid = 1, stepid = 1, result = 1 }).cmd);
        // Paying brings back the full number of tries, and play goes on at the same wave.
        Assert.Equal(
            tries, anna.Ask<rs_step_mission_stage>(new rq_retry_mission_stage { groupid = 1, stageid = 1, stepid = 1 }).tryremains);
        Assert.Equal((Passed, 2), Step(anna, 1, true));
        anna.Heard.Clear();
        Assert.Equal(Completed, Step(anna, 2, true).Result);
        Assert.Equal(1, Assert.Single(anna.Heard.OfType<rs_mission_stage_complete>()).stars);
        Assert.Single(anna.Heard.OfType<rs_reward_item_list>());

        // A second run without a failure raises the stars from 1 to 3, but the prize isn't paid
        // again.
        Step(anna, 0, false);
        Step(anna, 1, true);
        anna.Heard.Clear();
        Step(anna, 2, true);
        Assert.Equal(3, Assert.Single(anna.Heard.OfType<rs_mission_stage_complete>()).stars);
        Assert.Empty(anna.Heard.OfType<rs_reward_item_list>());
        Assert.Equal([3], anna.Ask<rs_load_mission_stages>(new rq_load_mission_stages { groupid = 1 }).stars);
    }

    [Fact]
    public void Only_the_next_stage_is_open_and_a_retry_needs_enough_diamonds()
    {
        TestGame anna = SignIn("Anna");
        Assert.Equal(106, anna.Ask<rs_error>(new rq_step_mission_stage { groupid = 1, stageid = 2 }).cmd);
        Server.RunCommand($"stages {anna.Serial} 5 3");
        Server.RunCommand($"money {anna.Serial} diamond -30");
        // This stage counts points against the clock, so the client reports nothing before the end.
        anna.Ask<rs_step_mission_stage>(new rq_step_mission_stage { groupid = 1, stageid = 6 });
        // The result is left at 0, so this reports a failure, which loses the stage at once.
        Assert.Equal(Lost, anna.Ask<rs_step_mission_stage>(new rq_step_mission_stage { groupid = 1, stageid = 6, stepid = 1 }).result);
        Assert.Equal(3, anna.Ask<rs_error>(new rq_retry_mission_stage { groupid = 1, stageid = 6, stepid = 1 }).cmd);
    }

    /// <summary>Plays the solutions from the files with a beginner's cue.</summary>
    [Fact]
    public void Every_wave_of_every_stage_can_be_solved()
    {
        const double Spin = 0.0224;
        // Gathers the names of the failed waves, so that one run shows them together and not just
        // the first.
        List<string> unsolved = [];
        foreach (BS_MISSIONSTAGE row in Data.Tables.Rows<BS_MISSIONSTAGE>())
        {
            StageFile stage = Data.StageOf(row)!;
            StageTrial table = new(stage.gamemode == GameMode.Mode4Ball);
            for (int i = 0; i < stage.waves.Count; i++)
            {
                StageWave wave = stage.waves[i];
                table.LayOut(wave);
                // A wave without a stored answer counts as unsolved, and no shot is tried.
                bool isSolved = wave.Answer is { } answer
                    && table.Solves(wave, new PlannedShot(answer.Angle, answer.Power, answer.SpinX, answer.SpinY), answer.Speed, Spin);
                if (!isSolved) unsolved.Add($"{row.missionPath}, wave {i + 1}");
            }
        }

        Assert.Empty(unsolved);
    }

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so replies don't carry over from
    /// one to another.
    /// </summary>
    rs_step_mission_stage Answer { get; set; } = new();

    (sbyte Result, int Wave) Step(TestGame game, int wave, bool passed)
    {
        Answer = game.Ask<rs_step_mission_stage>(
            new rq_step_mission_stage { groupid = 1, stageid = 1, stepid = (sbyte)wave, result = (sbyte)(passed ? 1 : 0) });
        return (Answer.result, Answer.stepid);
    }
}
