/*
 * Describes 8-ball to the rest of the game; table, rack, emblem and score display come from Pool,
 * which reads them from the judge named here.
 */
using Cloths = Felthaven.Game.Table.Look.Cloth;

namespace Felthaven.Game.Match.Disciplines;

/// <summary>
/// EightBallEvent inherits from this class, so a change here reaches it too.
/// </summary>
public class EightBall : Pool
{
    public override string Name => Say.EightBall;
    public override string OneOnOne => Say.EightBall1On1;
    public override string InSentence => Say.EightBallInSentence;
    public override PoolJudge Judge => EightBallJudge.Standard;
    public override int PracticeKind => 3;
    public override string Cloth => Cloths.EightBall;
    public override Colour Colour => Palette.EightBall;
    public override string Trophy => "trophy_1";
    public override RoomSelectionType Rooms => RoomSelectionType.Room8Ball;
    public override SharedGame SharedAs => SharedGame.EightBall;
}
