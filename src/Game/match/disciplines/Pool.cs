namespace Felthaven.Game.Match.Disciplines;

/// <summary>Games with pockets. What their rules say, nobody says again here.</summary>
public abstract class Pool : Discipline
{
    /// <summary>As one practises it; a room may have a rule of its own.</summary>
    public abstract PoolJudge Judge { get; }

    /// <summary>The number by which the server tells practices of this game from others.</summary>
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
