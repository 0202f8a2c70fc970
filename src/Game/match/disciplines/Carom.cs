namespace Felthaven.Game.Match.Disciplines;

/// <summary>Games without pockets, won by points.</summary>
public abstract class Carom : Discipline
{
    public override string InSentence => Say.CaromInSentence;
    public override int EmblemBall => 2;
    public override string Emblem => "ball_red";
    public override string Trophy => "trophy_3cushion_05_on";
    public override ScoreKind Score => ScoreKind.Points;
    public override RoomSelectionType Rooms => RoomSelectionType.Room3Cushion;
    public override SharedGame SharedAs => SharedGame.Carom;
    public override bool IsPool => false;

    /// <summary>A twentieth larger than at pool, in single precision like all sizes of the scene.</summary>
    public override double BallScale => 1.05f;
    public override int PracticeGoal => 10;

    public override RunningMatch NewMatch() => new Cushion3Match();
}
