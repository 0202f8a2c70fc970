using Cloths = Felthaven.Game.Table.Look.Cloth;

namespace Felthaven.Game.Match.Disciplines;

/// <summary>Tasks on an 8-ball table, for which no scene exists yet.</summary>
public sealed class EightBallEvent : Discipline
{
    public override PhysicGameType? Table => null;
    public override string Cloth => Cloths.EightBall;
    public override Colour Colour => Palette.EightBall;
    public override string Emblem => "UI_BALL_08";
    public override ScoreKind Score => ScoreKind.None;

    public override RunningMatch NewMatch() => throw new NotSupportedException();
}
