using Felthaven.Game.Tests.Match;

namespace Felthaven.Game.Tests.Table.Cue;

/// <summary>
/// The same sweep of a hand turns the cue equally on all machines: some read the pointer every 4 ms, some draw 30 pictures a second, some
/// 144.
/// </summary>
public sealed class SweepTests : PracticeTest
{
    const float Reach = 400f;

    /// <summary>Sweeps like a hand, which speeds up and slows down again. Returns by how many degrees the cue has turned.</summary>
    double Sweep(double degrees, double seconds, double readEvery, double frame)
    {
        Restart();
        OpenPractice();
        Put((0, 0, 0), (1, 0, 0.6));
        double before = Cue.GetCurrentCueAngle(), read = 0;
        Report(0);
        for (double time = 0; time < seconds + 1; time += frame)
        {
            for (; read <= Math.Min(time, seconds); read += readEvery)
            {
                double part = read / seconds;
                Report(degrees * part * part * part * (10 - 15 * part + 6 * part * part));
            }

            Stage.RunFrame(frame);
        }

        return Cue.GetCurrentCueAngle() - before;
    }

    static void Report(double degrees)
    {
        (double sine, double cosine) = Math.SinCos(degrees * Math.PI / 180);
        Pointer.Report(BPUIHelper.BallToScreenPosition(0) + new Vector2((float)cosine, (float)sine) * Reach, true);
    }

    [Theory]
    [InlineData(37, 0.25, 36, 37)]
    [InlineData(-37, 0.4, -37, -35)]
    [InlineData(120, 0.5, 119, 120)]
    [InlineData(6, 1.5, 1, 1.2)]
    public void A_quick_sweep_turns_the_cue_as_far_as_the_hand_went_and_a_slow_one_a_fraction_of_it(
        double degrees, double seconds, double least, double most)
    {
        foreach (double frame in new[] { 1 / 30.0, 1 / 50.0, 1 / 60.0, 1 / 144.0 })
        {
            foreach (double readEvery in new[] { 0.001, 0.004, 0.0167 })
            {
                Assert.InRange(Sweep(degrees, seconds, readEvery, frame), least, most);
            }
        }
    }
}
