using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Match.Disciplines;

/// <summary>
/// A game that can be played, such as 9-ball: its table, cloth and score display, and the match with its rules. A new game is a new class
/// here; what else it needs, from the rack to the lobby, stands in <c>docs/ways.md</c>.
/// </summary>
public abstract class Discipline
{
    static readonly EightBall eightBall = new();
    static readonly EightBallEvent eightBallEvent = new();
    static readonly NineBall nineBall = new();
    static readonly ThreeCushion threeCushion = new();
    static readonly FourBall fourBall = new();

    /// <summary>The game that is chosen for the table, even before a match begins.</summary>
    public static Discipline Current => Of(GlobalGameData.Instant.gameMode);

    /// <summary>A damaged file may hold a number that is no mode: for that the answer is the 8-ball event, which has no table.</summary>
    public static Discipline Of(GameMode mode) => !Enum.IsDefined(mode) ? eightBallEvent : mode switch
    {
        GameMode.Mode8Ball => eightBall,
        GameMode.Mode9Ball => nineBall,
        GameMode.Mode3Cushion => threeCushion,
        GameMode.Mode4Ball => fourBall,
        GameMode.Mode8BallEvent => eightBallEvent,
    };

    /// <summary>Text key of the game's name.</summary>
    public abstract string Name { get; }

    /// <summary>Text key for a match of two players.</summary>
    public abstract string OneOnOne { get; }

    /// <summary>Text key of the game's name inside a sentence that players share; empty if the sentence names no game.</summary>
    public virtual string InSentence => "";

    /// <summary>Null for a game that has no table yet.</summary>
    public abstract PhysicGameType? Table { get; }

    /// <summary>All balls but the white cue ball.</summary>
    public abstract BallSet Rack { get; }

    public abstract string Cloth { get; }

    public abstract ScoreKind Score { get; }

    /// <summary>The list of rooms where players find opponents for this game.</summary>
    public abstract RoomSelectionType Rooms { get; }

    /// <summary>The list in which players share their shots of this game.</summary>
    public abstract SharedGame SharedAs { get; }

    public abstract Colour Colour { get; }

    /// <summary>Number of the ball that stands for this game; <see cref="Emblem"/> is its picture.</summary>
    public abstract int EmblemBall { get; }

    public abstract string Emblem { get; }

    /// <summary>Picture for rooms without a trophy of their own, such as races.</summary>
    public abstract string Trophy { get; }

    /// <summary>Whether the table has pockets.</summary>
    public abstract bool IsPool { get; }

    public virtual double BallScale => 1;

    /// <summary>Whether the balls roll to random places before the first shot.</summary>
    public virtual bool BeginsWithRoll => false;

    /// <summary>Points that end a practice; 0 where it isn't won by points.</summary>
    public virtual int PracticeGoal => 0;

    /// <summary>Points that win a race; null where the room sets them.</summary>
    public virtual int? RaceGoal => null;

    /// <summary>Share of its full length that each ball's aim line keeps, however little the ball moves after the contact.</summary>
    public virtual float LeastWay => 0;

    /// <summary>Seconds for which a stored shot stays on the screen after its balls have come to rest.</summary>
    public abstract float TimeToLook { get; }

    public abstract RunningMatch NewMatch();

    /// <summary>Whether players of this game bet in rooms with this rule.</summary>
    public bool IsBettingRule(EGAME_ROOM_RULE1 rule) => BS_GAMETABLE.IsBettingRule(rule) && GameJudge.Of(rule)?.Table == Table;
}
