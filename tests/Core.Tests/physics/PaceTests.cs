/*
 * Compares two ways to run the same shots: FixedUpdateCustom steps one table, and Advance, which
 * shows slow balls quicker, moves the other. Both tables enter with the same seed and get the same
 * strokes from Strike. They aren't reset between the 70 shots, so a small difference in one shot
 * would carry over into those after it.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests.Physics;

public sealed class PaceTests
{
    /// <summary>Soft ones, which end before half a second is over, and hard ones, after which balls drop.</summary>
    static readonly double[] powers = [0, 0.001, 0.01, 0.1, 0.3, 0.6, 1];

    [Theory]
    [InlineData(PhysicGameType.GAME_8BALL)]
    [InlineData(PhysicGameType.GAME_9BALL)]
    [InlineData(PhysicGameType.GAME_3CUSHION)]
    [InlineData(PhysicGameType.GAME_4BALL)]
    public void Slow_balls_are_shown_quicker_and_lie_in_the_same_places(PhysicGameType game)
    {
        TableWorld stepped = new(), shown = new();
        foreach (TableWorld table in new[] { stepped, shown }) table.Enter(game, 5, randomRoll: false);
        int allSteps = 0, allFrames = 0;
        for (int shot = 0; shot < 70; shot++)
        {
            foreach (TableWorld table in new[] { stepped, shown }) Strike(table, shot);
            int steps = 0, frames = 0;
            List<int> dropped = [], seen = [];
            do
            {
                stepped.FixedUpdateCustom();
                NoteDropped(stepped, dropped);
            }
            while (++steps < 25 || !stepped.isShotFinish());
            do
            {
                shown.Advance();
                NoteDropped(shown, seen);
            }
            while (++frames < 25 || !shown.isShotFinish());

            // Until the next turn it is still the live table.
            shown.Advance();
            // The order counts as well as the set. Balls potted in earlier shots are noted in the
            // first round, in both lists alike.
            Assert.Equal(dropped, seen);
            Assert.Equal(Layout(stepped), Layout(shown));
            (allSteps, allFrames) = (allSteps + steps, allFrames + frames);
        }

        // The quick table must need clearly fewer rounds, at most 75 of 100, but one that needs
        // under 40 would be hurrying too much.
        Assert.InRange(allFrames, allSteps * 0.4, allSteps * 0.75);
    }

    /// <summary>
    /// Power repeats after 7 shots and the two spins after 3 and 5, so a combination would return
    /// only after 105 shots, more than are played. Shot 0 breaks at full power instead of the 0 in
    /// the list.
    /// </summary>
    static void Strike(TableWorld table, int shot)
    {
        if (table.isBallInHole(0)) table.InitCueBallCenter();
        table.CueAngle(shot * 77);
        table.SetCuePower(shot == 0 ? 1 : powers[shot % powers.Length]);
        table.SetSpinStrength(shot % 3 * 0.005, shot % 5 * 0.005);
        table.QueueShot(breakShot: shot == 0, 8.5);
    }

    static void NoteDropped(TableWorld table, List<int> dropped)
    {
        for (int ball = 0; ball < table.GetBallCount(); ball++)
        {
            if (!table.GetBall(ball)!.in_game && !dropped.Contains(ball)) dropped.Add(ball);
        }
    }

    /// <summary>
    /// Lists the place of each ball in play followed by the vectors of how it is turned, so a ball
    /// that lies right but looks different fails too.
    /// </summary>
    static List<Vect> Layout(TableWorld table) =>
        [.. table.GetBallsType().ball.Where(static ball => ball.in_game).SelectMany(static ball => ball.b.Prepend(ball.r))];
}
