/*
 * Plays twelve shots in a row on one table, each first in a ForeseenShot and then for real.
 * Describe turns a table into text, so that balls and events are compared at once. Each shot
 * starts from where the last one ended.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

/// <summary>A shot played in advance has to end exactly as the real one does.</summary>
public class ForeseenShotTests
{
    [Theory]
    [InlineData(PhysicGameType.GAME_8BALL)]
    [InlineData(PhysicGameType.GAME_9BALL)]
    [InlineData(PhysicGameType.GAME_3CUSHION)]
    [InlineData(PhysicGameType.GAME_4BALL)]
    public void Every_shot_ends_as_it_was_foreseen(PhysicGameType game)
    {
        const int Shots = 12;
        TableWorld table = new();
        table.Enter(game, randomSeed: 1, randomRoll: false);
        // One object serves all shots, so anything left over from an earlier shot would show.
        ForeseenShot foreseen = new(game);
        int down = 0;
        for (int shot = 0; shot < Shots; shot++)
        {
            table.CueAngle(shot * 40);
            table.SetCuePower(1);
            table.SetSpinStrength(0.01, -0.01);
            table.SetCutShotValue(shot % 2 == 0 ? 0.5 : 0.8);
            // Must come before the foreseen play, which takes the waiting stroke from the table.
            table.QueueShot(breakShot: shot == 0, 8.5);
            string before = Describe(table);
            foreseen.Play(table);
            // Playing in advance must leave the real table as it was.
            Assert.Equal(before, Describe(table));

            List<int> dropped = [];
            table.PlayOut(dropped);
            // The order in which balls dropped has to agree too.
            Assert.Equal(dropped, foreseen.Dropped);
            Assert.Equal(Describe(table), Describe(foreseen));
            down += dropped.Count;
            // A potted cue ball goes back to the centre, or the next shot would have none to
            // strike.
            if (dropped.Contains(0)) table.InitCueBallCenter();
        }

        // At least one ball must drop at pool, or the test would prove little; at carom none can.
        Assert.Equal(!table.IsCarom, down > 0);
    }

    /// <summary>Lists the balls in play, and what they have met in this shot.</summary>
    static string Describe(TableWorld table) => string.Join('\n',
    [
        .. table.GetBallsType().ball.Where(static ball => ball.in_game)
            .Select(static ball => $"{ball.nr} {ball.r} {ball.v} {ball.b[0]} {ball.wallcnt}"),
        .. table.Physic.get_3Cushion_events()
            .Select(static one => $"{one.eventType} {one.sourceBallId} {one.colliBallId} {one.colliWallId} {one.proceed_tick_num}"),
        $"{table.Physic.first_collision_ball_id()}",
    ]);
}
