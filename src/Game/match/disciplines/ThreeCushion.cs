/*
 * Describes three-cushion; emblem, trophy, rooms and match are those of Carom.
 */
using Cloths = Felthaven.Game.Table.Look.Cloth;

namespace Felthaven.Game.Match.Disciplines;

public sealed class ThreeCushion : Carom
{
    public override string Name => Say.ThreeCushion;
    public override string OneOnOne => Say.ThreeCushion1On1;
    public override PhysicGameType? Table => PhysicGameType.GAME_3CUSHION;
    public override BallSet Rack => BallSet.Range(1, 2);
    public override string Cloth => Cloths.ThreeCushion;
    public override Colour Colour => Palette.ThreeCushion;
    public override bool BeginsWithRoll => true;
    /// <summary>
    /// A ball that hardly moves after the contact still gets a fifth of the full aim line.
    /// </summary>
    public override float LeastWay => 0.2f;
    public override float TimeToLook => 1f;
}
