/*
 * Pots the 2 in a practice frame and records which pocket lights are on after each frame of 0.02
 * seconds.
 */
using Felthaven.Game.Table.Effects;

namespace Felthaven.Game.Tests.Match;

public sealed class PocketLightTests : PracticeTest
{
    [Fact]
    public void Where_a_ball_drops_the_pocket_lights_up_once_and_is_dark_before_the_ball_counts()
    {
        OpenPractice();
        Strike(0, power: 1);
        Put((0, 0.25, 0), (2, 0.35, 0), (9, 0, 0.54), (8, -0.3, 0.5));
        Cue.SetCueAngle(AngleTo(2));
        Table.SetCuePower(0.4);
        Table.QueueShot8Ball(false, 7);
        MatchHelper.ChangeMatchState(MatchState.Shot);
        // Only changes are added, so the list must read dark, pocket 4, dark. The light has to be
        // off by the frame in which the 2 leaves TableBalls.
        List<string> lit = [""];
        while (Frame.TableBalls.Contains(2))
        {
            Stage.RunFrame(0.02);
            if (Lit != lit[^1]) lit.Add(Lit);
        }

        Assert.Equal(["", "4", ""], lit);
    }

    /// <summary>Numbers of the pockets that are lit.</summary>
    static string Lit => string.Join(
        ' ',
        HoleInBallEffect.Instant!.Object.Children.Index().Where(static light => light.Item.Active).Select(static light => light.Index));
}
