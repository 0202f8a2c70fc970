namespace Felthaven.Game.Match.Disciplines;

/// <summary>Tasks on an 8-ball table. They can't be played yet, as there is no scene for them.</summary>
public sealed class EightBallEvent : EightBall
{
    public override PhysicGameType? Table => null;
    public override ScoreKind Score => ScoreKind.None;

    public override RunningMatch NewMatch() => throw new NotSupportedException();
}
