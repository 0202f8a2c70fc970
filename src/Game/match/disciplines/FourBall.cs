/*
 * Describes four-ball; what it has in common with three-cushion, such as rooms, score and match,
 * comes from Carom.
 */
using Cloths = Felthaven.Game.Table.Look.Cloth;

namespace Felthaven.Game.Match.Disciplines;

public sealed class FourBall : Carom
{
    public override string Name => Say.FourBall;
    public override string OneOnOne => Say.FourBall1On1;
    public override PhysicGameType? Table => PhysicGameType.GAME_4BALL;
    public override BallSet Rack => BallSet.Range(1, 3);
    /// <summary>
    /// Carom's emblem is ball 2 with the red picture; number and picture are overridden together so
    /// that they still match.
    /// </summary>
    public override int EmblemBall => 1;
    public override string Emblem => "ball_yellow";
    public override string Cloth => Cloths.FourBall;
    public override Colour Colour => Palette.FourBall;
    public override bool BeginsWithRoll => PAM.Instant.isBall4RandomRoll;
    public override float TimeToLook => 2.5f;
}
