using static Felthaven.Core.Data.Records.BS_DATA;
using Cloths = Felthaven.Game.Table.Look.Cloth;

namespace Felthaven.Game.Match.Disciplines;

public sealed class ThreeCushion : Carom
{
    public override string Name => Say.ThreeCushion;
    public override PhysicGameType? Table => PhysicGameType.GAME_3CUSHION;
    public override string Cloth => Cloths.ThreeCushion;
    public override Colour Colour => Palette.ThreeCushion;
    public override bool BeginsWithRoll => true;
    public override float LeastWay => 0.2f;

    public override bool IsBettingRule(EGAME_ROOM_RULE1 rule) => RoomUtils.Is3CushionBettingRule(rule);
}
