using static Felthaven.Core.Data.Records.BS_DATA;
using Cloths = Felthaven.Game.Table.Look.Cloth;

namespace Felthaven.Game.Match.Disciplines;

public sealed class EightBall : Discipline
{
    public override PhysicGameType? Table => PhysicGameType.GAME_8BALL;
    public override string Cloth => Cloths.EightBall;
    public override Colour Colour => Palette.EightBall;
    public override string Emblem => "UI_BALL_08";
    public override ScoreKind Score => ScoreKind.OwnBalls;

    public override RunningMatch NewMatch() => new BallPoolMatch();

    public override bool IsBettingRule(EGAME_ROOM_RULE1 rule) => RoomUtils.Is8BallBettingRule(rule);
}
