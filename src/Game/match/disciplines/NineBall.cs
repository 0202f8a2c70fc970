using static Felthaven.Core.Data.Records.BS_DATA;
using Cloths = Felthaven.Game.Table.Look.Cloth;

namespace Felthaven.Game.Match.Disciplines;

public sealed class NineBall : Discipline
{
    public override string Name => Say.NineBall;
    public override PhysicGameType? Table => PhysicGameType.GAME_9BALL;
    public override string Cloth => Cloths.NineBall;
    public override Colour Colour => Palette.NineBall;
    public override string Emblem => "UI_BALL_09";
    public override ScoreKind Score => ScoreKind.NineBalls;
    public override RoomSelectionType Rooms => RoomSelectionType.Room9Ball;
    public override int? RaceGoal => 9;

    public override RunningMatch NewMatch() => new NineBallPoolMatch();

    public override bool IsBettingRule(EGAME_ROOM_RULE1 rule) => RoomUtils.Is9BallBettingRule(rule);
}
