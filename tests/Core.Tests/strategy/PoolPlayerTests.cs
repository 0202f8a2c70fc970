using Felthaven.Core.Physics;
using Felthaven.Core.Rules;

namespace Felthaven.Core.Tests.Strategy;

public class PoolPlayerTests(ITestOutputHelper output)
{
    [Theory]
    [InlineData(PhysicGameType.GAME_8BALL, 300)]
    [InlineData(PhysicGameType.GAME_9BALL, 300)]
    public void Frames_end_by_the_rules_with_few_fouls(PhysicGameType game, int frames)
    {
        PoolJudge judge = game == PhysicGameType.GAME_8BALL ? EightBallJudge.Standard : NineBallJudge.Instance;
        List<PlayedFrame> played = [.. Enumerable.Range(1, frames).Select(seed => PlayedFrame.Play(game, judge, seed))];
        int shots = played.Sum(frame => frame.Shots), fouls = played.Sum(frame => frame.Fouls);
        output.WriteLine($"{shots} shots, {fouls} fouls, {played.Sum(f => f.Pots)} of {played.Sum(f => f.Tries)} pots, slowest plan {played.Max(f => f.SlowestPlan):0} ms, fair breaks {played.Count(f => f.BreakWasFair)}");
        Assert.All(played, frame => Assert.NotNull(frame.Winner));
        Assert.True(fouls < shots / 10);
    }
}
