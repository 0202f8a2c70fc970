/*
 * Describes 9-ball; table, rack, emblem and score display aren't set here, since Pool takes them
 * from the judge.
 */
using Cloths = Felthaven.Game.Table.Look.Cloth;

namespace Felthaven.Game.Match.Disciplines;

public sealed class NineBall : Pool
{
    public override string Name => Say.NineBall;
    public override string OneOnOne => Say.NineBall1On1;
    public override PoolJudge Judge => NineBallJudge.Instance;
    public override int PracticeKind => 4;
    public override string Cloth => Cloths.NineBall;
    public override Colour Colour => Palette.NineBall;
    public override string Trophy => "trophy_9ball_05_on";
    public override RoomSelectionType Rooms => RoomSelectionType.Room9Ball;
    public override SharedGame SharedAs => SharedGame.NineBall;
    /// <summary>
    /// A race is won at nine points in any room; where this is null, the room sets the goal.
    /// </summary>
    public override int? RaceGoal => 9;
}
