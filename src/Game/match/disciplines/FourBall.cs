using Cloths = Felthaven.Game.Table.Look.Cloth;

namespace Felthaven.Game.Match.Disciplines;

public sealed class FourBall : Carom
{
    public override string Name => Say.FourBall;
    public override PhysicGameType? Table => PhysicGameType.GAME_4BALL;
    public override string Cloth => Cloths.FourBall;
    public override Colour Colour => Palette.FourBall;
    public override bool BeginsWithRoll => PAM.Instant.isBall4RandomRoll;
}
