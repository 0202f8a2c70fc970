/*
 * Parses each stage file, lets a solver search its waves for strokes, and prints one line a wave
 * with the best stroke as a cueinput entry. Files run in parallel, each with its own solver and
 * list of lines.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Rules.Stages;
using Felthaven.Core.Strategy;

namespace Felthaven.Benchmarks.Stages;

/// <summary>Shows how hard each wave of the mission stages is for a player with the first cue.</summary>
static class StageDifficulty
{
    const int FirstCue = 12, Ideas = 4000;

    public static void Print(params string[] files) => Parallel.ForEach(files, path =>
    {
        StageFile stage = StageFile.Parse(File.ReadAllText(path))!;
        bool isFourBall = stage.gamemode == GameMode.Mode4Ball;
        PAM parameters = new();
        double speed = parameters.GetAbilityPower(stage.gamemode, isBreak: false, FirstCue, 0),
            spin = parameters.GetAbilitySpinX(FirstCue, 0);
        // Each file starts from the same seed, so its random numbers don't depend on which thread
        // runs first.
        StageSolver solver = new(isFourBall, speed, spin, new Random(1));
        List<string> lines = [];
        foreach (StageWave wave in stage.waves)
        {
            StageSolver.Difficulty found = solver.Solve(wave, Ideas);
            PlannedShot best = found.Best;
            lines.Add(FormattableString.Invariant(
                $"{Path.GetFileNameWithoutExtension(path),-18} {found.Share,6:P1} of sensible strokes, the best holds {found.Sureness,4:P0}  \"cueinput\": [{best.SpinX:0.####}, {best.SpinY:0.####}, {best.Angle:0.##}, {best.Power:0.###}, {speed:0.##}]"));
        }

        // Holding the shared array keeps one stage's lines together; stages appear in the order
        // they finish.
        lock (files) lines.ForEach(Console.WriteLine);
    });
}
