using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Match.Disciplines;

/// <summary>
/// What one plays: the table, its cloth, what the players see of their score, and the match with its rules. A new game is a new
/// class here; what else it takes, from the rack to the lobby, stands in <c>docs/ways.md</c>.
/// </summary>
public abstract class Discipline
{
    static readonly EightBall eightBall = new();
    static readonly EightBallEvent eightBallEvent = new();
    static readonly NineBall nineBall = new();
    static readonly ThreeCushion threeCushion = new();
    static readonly FourBall fourBall = new();

    /// <summary>What is set for the table, also before there is a match.</summary>
    public static Discipline Current => Of(GlobalGameData.Instant.gameMode);

    /// <summary>A number from a damaged file, which is no mode, gets the one without a table.</summary>
    public static Discipline Of(GameMode mode) => !Enum.IsDefined(mode) ? eightBallEvent : mode switch
    {
        GameMode.Mode8Ball => eightBall,
        GameMode.Mode9Ball => nineBall,
        GameMode.Mode3Cushion => threeCushion,
        GameMode.Mode4Ball => fourBall,
        GameMode.Mode8BallEvent => eightBallEvent,
    };

    /// <summary>The key of what players call it.</summary>
    public abstract string Name { get; }

    /// <summary>The key for a match of two.</summary>
    public abstract string OneOnOne { get; }

    /// <summary>The key of its name in a sentence that players share; empty where that names no game.</summary>
    public virtual string InSentence => "";

    /// <summary>Null where no table can be opened.</summary>
    public abstract PhysicGameType? Table { get; }

    /// <summary>All balls but the white one.</summary>
    public abstract BallSet Rack { get; }

    public abstract string Cloth { get; }

    public abstract ScoreKind Score { get; }

    /// <summary>Where one finds opponents for it.</summary>
    public abstract RoomSelectionType Rooms { get; }

    /// <summary>Among shots that players share; one of <see cref="SharedGame"/>.</summary>
    public abstract int SharedAs { get; }

    /// <summary>The colour that stands for this game.</summary>
    public abstract Colour Colour { get; }

    /// <summary>The ball that does, by its number and as a picture.</summary>
    public abstract int EmblemBall { get; }

    public abstract string Emblem { get; }

    /// <summary>What a room shows that has no trophy of its own, as races do.</summary>
    public abstract string Trophy { get; }

    /// <summary>A table with pockets.</summary>
    public abstract bool IsPool { get; }

    public virtual double BallScale => 1;

    /// <summary>The balls roll for the first shot.</summary>
    public virtual bool BeginsWithRoll => false;

    /// <summary>Points that end a practice; 0 where it isn't won by points.</summary>
    public virtual int PracticeGoal => 0;

    /// <summary>Points that win a race; null where the room says it.</summary>
    public virtual int? RaceGoal => null;

    /// <summary>So much of its way a ball is shown to go even after the thinnest contact.</summary>
    public virtual float LeastWay => 0;

    /// <summary>Seconds that one sees the balls of a stored shot at rest.</summary>
    public abstract float TimeToLook { get; }

    public abstract RunningMatch NewMatch();

    /// <summary>Players bet in rooms with this rule.</summary>
    public bool IsBettingRule(EGAME_ROOM_RULE1 rule) => BS_GAMETABLE.IsBettingRule(rule) && GameJudge.Of(rule)?.Table == Table;
}
