namespace Felthaven.Game.Match.Disciplines;

/// <summary>Games with pockets. All that depends on their rules is taken from <see cref="Judge"/>.</summary>
public abstract class Pool : Discipline
{
    /// <summary>The rules for practice; a room may have others.</summary>
    public abstract PoolJudge Judge { get; }

    /// <summary>Number of a practice of this game in the message to the server.</summary>
    public abstract int PracticeKind { get; }

    public override PhysicGameType? Table => Judge.Table;
    public override BallSet Rack => Judge.Rack;
    public override int EmblemBall => Judge.WinningBall;
    public override string Emblem => $"UI_BALL_{EmblemBall:00}";
    public override ScoreKind Score => Judge.SharesBalls ? ScoreKind.SharedBalls : ScoreKind.OwnBalls;
    public override bool IsPool => true;
    public override float TimeToLook => 0.1f;

    public override RunningMatch NewMatch() => new PoolMatch(this);
}
