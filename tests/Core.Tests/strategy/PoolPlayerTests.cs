/*
 * Lets a computer player play three frames of pool against itself and checks the sums: each frame
 * has a winner, fouls are rare and the share of pots lies between two limits. PlayedFrame does the
 * counting.
 */
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Strategy;

namespace Felthaven.Core.Tests.Strategy;

public class PoolPlayerTests(ITestOutputHelper output)
{
    const int Frames = 3;

    [Theory]
    [InlineData(PhysicGameType.GAME_8BALL, 1, 0.55, 0.9)]
    [InlineData(PhysicGameType.GAME_9BALL, 1, 0.55, 0.9)]
    // A beginner, who has to miss often enough for new players to get their turns.
    [InlineData(PhysicGameType.GAME_8BALL, 3, 0.25, 0.65)]
    public void Computers_play_fair_frames_to_their_end_and_miss_now_and_then(
        PhysicGameType game, double unsteadier, double fewestPots, double mostPots)
    {
        PoolJudge judge = game == PhysicGameType.GAME_8BALL ? EightBallJudge.Standard : NineBallJudge.Instance;
        List<PlayedFrame> played = [.. Enumerable.Range(1, Frames).Select(Play)];
        int shots = played.Sum(frame => frame.Shots), fouls = played.Sum(frame => frame.Fouls);
        int tries = played.Sum(frame => frame.Tries), pots = played.Sum(frame => frame.Pots);
        output.WriteLine(
            $"{shots} shots, {fouls} fouls, {pots} of {tries} pots, slowest plan {played.Max(frame => frame.SlowestPlan):0} ms");
        // Winner is null if a frame ran into the limit of shots.
        Assert.All(played, frame => Assert.NotNull(frame.Winner));
        // The limit grows with the unsteadiness: 1 allows fouls in 10 % of the shots, 3 in 20 %.
        Assert.InRange(fouls / (double)shots, 0, 0.05 * (1 + unsteadier));
        Assert.InRange(pots / (double)tries, fewestPots, mostPots);

        PlayedFrame Play(int seed)
        {
            // One player takes both seats, so its random numbers run on from turn to turn; the
            // same seed also racks the balls.
            PoolPlayer player = new(game, new Random(seed), new Handicap(unsteadier, Mercy: 0));
            return PlayedFrame.Play(game, judge, seed, player.Plan, player.Plan);
        }
    }
}
