/*
 * Checks how past results shape the Handicap of a computer opponent, and plays whole frames to see
 * how that handicap treats a newcomer.
 */
using Felthaven.Core.Physics;
using Felthaven.Core.Rules;
using Felthaven.Core.Strategy;

namespace Felthaven.Core.Tests.Strategy;

public class HandicapTests
{
    [Theory]
    [InlineData("w", "wll")]
    [InlineData("www", "w")]
    [InlineData("lwwwwww", "lwwwl")]
    public void Opponents_are_kinder_after_defeats_and_stronger_after_wins(string stronger, string kinder)
    {
        Handicap one = Handicap.Against(3, stronger), other = Handicap.Against(3, kinder);
        // A lower Mercy or a lower Unsteadier counts as stronger; one of them is enough.
        Assert.True(one.Mercy < other.Mercy || one.Unsteadier < other.Unsteadier, $"{one}, {other}");
    }

    [Theory]
    [InlineData(PhysicGameType.GAME_8BALL)]
    [InlineData(PhysicGameType.GAME_9BALL)]
    public void A_newcomer_can_lose_the_first_match_only_by_their_own_shot(PhysicGameType game)
    {
        const int Newcomer = 0;
        PoolJudge judge = game == PhysicGameType.GAME_8BALL ? EightBallJudge.Standard : NineBallJudge.Instance;
        Parallel.For(1, 5, seed =>
        {
            // Both players of a frame draw from this one Random. Each seed needs its own, since
            // the seeds 1 to 4 run in parallel.
            Random random = new(seed);
            PoolPlayer newcomer = new(game, random, new Handicap(4, Mercy: 0)), opponent = new(game, random, Handicap.Against(3, ""));
            PlayedFrame frame = PlayedFrame.Play(game, judge, seed, newcomer.Plan, opponent.Plan);
            // A frame the newcomer lost still passes if the newcomer played its last shot.
            Assert.True(frame.Winner == Newcomer || frame.Last.Seat == Newcomer, $"{seed}");
        });
    }
}
