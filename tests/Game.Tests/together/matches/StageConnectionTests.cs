/*
 * Checks on a client and a server that a mission stage survives a broken connection, a change of
 * cue and a slow start, and that the server's count of waves, failures and stars agrees with the
 * game. The tests enter a stage through Enter or the menu, wait until the cue can strike, and then
 * play by the wave's answer, by a deliberate miss or, in free play, by a shot found in a
 * StageTrial. Wire stands between the two sides and is cut, held or silenced at chosen moments.
 */
using Felthaven.Core.Rules.Stages;
using Felthaven.Core.Strategy;
using Felthaven.Game.Missions.Stages;
using Felthaven.Server.Missions.Stages;

namespace Felthaven.Game.Tests.Together.Matches;

/// <summary>A mission stage goes on whenever the connection breaks, and each try is counted once.</summary>
public sealed class StageConnectionTests : TogetherTest
{
    [Theory]
    [InlineData("while she aims", false)]
    [InlineData("while she aims", true)]
    [InlineData("while the balls roll", false)]
    [InlineData("while the balls roll", true)]
    [InlineData("before the server hears", false)]
    [InlineData("before the server hears", true)]
    [InlineData("before she hears", false)]
    [InlineData("before she hears", true)]
    [InlineData("with the server", false)]
    [InlineData("with the server", true)]
    public void A_shot_in_a_mission_stage_counts_once_whenever_the_connection_breaks(string breaks, bool isGood)
    {
        Client anna = EnterLobby("Anna");
        Wire wire = WireOf(anna);
        anna.Do(Enter, 1);
        Until("the cue is there", () => anna.Ask(Seat.CanStrike), seconds: 20);
        int tries = anna.Ask(Tries);
        if (breaks == "while she aims") wire.Cut();
        // IsMute is set in both "before" cases and so also marks them for the branch further down;
        // IsDeaf is what tells them apart, being set only where the server must not hear.
        if (breaks.StartsWith("before", StringComparison.Ordinal)) (wire.IsMute, wire.IsDeaf) = (true, breaks == "before the server hears");
        anna.Do(isGood ? Seat.SolveWave : Seat.Miss);
        Run(1);
        if (breaks == "while the balls roll") wire.Cut();
        if (breaks == "with the server") StartServerAgain();
        // The cut has to fall after the shot has ended and its report is under way, which an open
        // call shows. Cutting earlier would only repeat the case of rolling balls. Both flags are
        // cleared before the cut, so that they do not hinder the game when it connects again.
        if (wire.IsMute)
        {
            Until("she has reported how it ended", () => anna.Ask(static () => NetworkSession.Instant.OpenCalls.Count > 0), seconds: 15);
            Run(0.2);
            wire.IsMute = wire.IsDeaf = false;
            wire.Cut();
        }

        Run(2);
        // IsPlaying is asked as well as CanStrike, so the test goes on only when the stage itself
        // has resumed.
        Until("she plays on", () => anna.Ask(Seat.IsPlaying) && anna.Ask(Seat.CanStrike), seconds: 20);
        Run(1);
        long account = anna.Ask(Seat.Account);
        (int wave, int failures) = (0, 0);
        // The callback fills the two locals, which the asserts below read as soon as Server.Do
        // returns.
        Server.Do(context =>
            (wave, failures) = (context.PlayerOf(account).Get<StageRun>().Wave, context.PlayerOf(account).Get<StageRun>().Failures));
        // One solved wave gives (1, 0) and one miss (0, 1). A miss that was sent again and counted
        // twice would give (0, 2).
        Assert.Equal(isGood ? (1, 0) : (0, 1), (wave, failures));
        Assert.Equal(wave, anna.Ask(static () => MissionStageMatch.Instant!.StageData!.GetWaveIndex));
        // The game keeps its own count of the tries left, so a miss must lower that by exactly
        // one, too.
        if (!isGood) Assert.Equal(tries - 1, anna.Ask(Tries));
        Assert.False(anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
    }

    [Fact]
    public void Another_cue_is_taken_in_the_middle_of_a_wave_and_costs_no_try()
    {
        const int Ember = 1501;
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"cue {anna.Ask(Seat.Account)} {Ember} 3");
        anna.Do(Enter, 1);
        Until("the cue is there", () => anna.Ask(Seat.CanStrike), seconds: 20);
        int tries = anna.Ask(Tries);
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(0.5);
        anna.Do(Seat.Press, Say.ChangeCue);
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press($"Use {Ember}"));
        Until("it is in her hand", () => anna.Ask(static () => CueModel.MyCue.ThisCueData!.Index) == Ember);
        anna.Do(static () => Seat.Hand.Press("Close"));
        Run(0.5);
        // The count is compared before the next stroke, so that only the change of cue could have
        // altered it. The stroke after that shows that the wave can still be solved with the new
        // cue.
        Assert.Equal(tries, anna.Ask(Tries));
        anna.Do(Seat.SolveWave);
        Until("the next wave begins", () => anna.Ask(static () => MissionStageMatch.Instant!.StageData!.GetWaveIndex) == 1, seconds: 20);
    }

    /// <summary>Otherwise the server would begin the first shot late, and still see balls roll when they rest in the game.</summary>
    [Fact]
    public void Nobody_can_shoot_before_the_server_has_begun_the_mission_stage()
    {
        Client anna = EnterLobby("Anna");
        // The wire is held before the stage is entered, so the game loads its table while the
        // start of the stage is still kept back.
        WireOf(anna).IsHeld = true;
        anna.Do(Enter, 1);
        // Ten seconds leave time for the table to appear, so that a cue missing afterwards is due
        // to the held wire and not to loading.
        Run(10);
        Assert.False(anna.Ask(Seat.CanStrike));
        WireOf(anna).IsHeld = false;
        Until("the cue is there", () => anna.Ask(Seat.CanStrike));
        anna.Do(Seat.SolveWave);
        Until("the next wave begins", () => anna.Ask(static () => MissionStageMatch.Instant!.StageData!.GetWaveIndex) == 1, seconds: 20);
    }

    [Fact]
    public void In_a_stage_that_was_chosen_in_the_menu_the_back_key_works()
    {
        Client anna = EnterLobby("Anna");
        // Enter would go round the menu, and the way through it is what matters here.
        anna.Do(static () => ReferenceManager.ShowSingleMissionMenu());
        Run(1);
        anna.Do(static () => Seat.Hand.Press("StartMissionButton"));
        Until("the cue is there", () => anna.Ask(Seat.CanStrike), seconds: 20);
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Assert.True(anna.Ask(static () => PauseUI.Instant!.IsShown));
    }

    /// <summary>The server plays every shot itself, and a wave counts as solved only if it is solved there, too.</summary>
    [Theory]
    [InlineData(6, false)]
    [InlineData(6, true)]
    [InlineData(16, true)]
    public void A_player_who_solves_a_mission_stage_gets_its_stars(int stage, bool isCutOff)
    {
        Client anna = EnterLobby("Anna");
        // Ends at the stage before, 5 for stage 6, because the loop below plays only while the
        // tested stage has no stars.
        Server.RunCommand($"stages all {stage - 1} 3");
        anna.Do(Enter, stage);
        long account = anna.Ask(Seat.Account);
        // Each round is one stroke, and a stage with several waves takes several. The server's
        // stars end the loop, so a wave that only the game holds for solved does not.
        while (Stars() == 0)
        {
            Until("the cue is there", () => anna.Ask(Seat.CanStrike), seconds: 20);
            // The shot begins before the game is connected again.
            if (isCutOff) WireOf(anna).Cut();
            anna.Do(Score);
            Run(1);
            // After the last wave there may be no further stroke to wait for, so the stars are a
            // second way out.
            Until("the shot is over", () => anna.Ask(Seat.CanStrike) || Stars() > 0, seconds: 40);
        }

        Assert.Equal(3, Stars());

        // Asks the server anew on each call, as the stars change while the test runs.
        int Stars()
        {
            int stars = 0;
            Server.Do(context => stars = context.PlayerOf(account).Get<StageProgress>().StarsOf(1, (short)stage));
            return stars;
        }
    }

    static void Enter(int stage)
    {
        // The stage data is built here only to learn the game mode that Play needs.
        BS_MISSIONSTAGE row = TableUtil.missionStageTable(1, stage)!;
        StageEntry.Play(row, MissionStageData.Create(row)!.GameMode);
    }

    /// <summary>Solves the current wave by the answer in its file or, where points are collected, by trying out shots.</summary>
    static void Score()
    {
        const double Spin = 0.0224, Speed = 7.15;
        MissionStageData data = MissionStageMatch.Instant!.StageData!;
        StageWave wave = data.CurrentWave!;
        // A wave without free play has an answer to follow; free play has to be searched for a
        // shot.
        if (!wave.freeplay)
        {
            Seat.SolveWave();
            return;
        }

        // The fixed seed makes each call try the same row of shots, so the same layout leads to
        // the same stroke in every run.
        Random random = new(1);
        StageTrial table = new(data.GameMode == GameMode.Mode4Ball);
        table.SetCueBallIndex(wave.cueball);
        // The trial starts from the balls as they lie in the running game, so a shot that solves
        // the wave there fits the present layout.
        table.LayOut(GameManager.Instant!.GetBallsType());
        PlannedShot shot;
        // Draws any angle, a power from 0.3 up to 0.8 and two spins until the trial table reports
        // the wave solved. Speed goes both to the trial and to Strike, for otherwise the stroke
        // played would differ from the one tried.
        do shot = new(360 * random.NextDouble(), 0.3 + (0.5 * random.NextDouble()), AnySpin(), AnySpin());
        while (!table.Solves(wave, shot, Speed, Spin));
        Seat.Strike(shot.Angle, shot.Power, shot.SpinX, shot.SpinY, Speed);

        // Half of Spin to either side: a draw of 0 gives -0.0112, 0.5 gives no spin, and values
        // near 1 come close to 0.0112.
        double AnySpin() => Spin * (random.NextDouble() - 0.5);
    }

    /// <summary>
    /// These are the tries left, not those used, so a failure makes the number smaller.
    /// </summary>
    static int Tries() => MissionStageMatch.Instant!.StageData!.GetRemainTryCount;
}
