using Felthaven.Core.Physics;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Core.Rules;

/// <summary>The rules of a game: a <see cref="PoolJudge"/> or a <see cref="CaromJudge"/>.</summary>
public abstract class GameJudge
{
    /// <summary>The kind of table and balls that the game is played with.</summary>
    public abstract PhysicGameType Table { get; }

    /// <summary>Null for a rule that this release doesn't know.</summary>
    public static GameJudge? Of(EGAME_ROOM_RULE1 rule) => !Enum.IsDefined(rule) ? null : rule switch
    {
        EGAME_ROOM_RULE1._8BALL_STANDARD or EGAME_ROOM_RULE1._8BALL_BETTING => EightBallJudge.Standard,
        EGAME_ROOM_RULE1._8BALL_CALL => EightBallJudge.CallsBlack,
        EGAME_ROOM_RULE1._8BALL_ALLCALL => EightBallJudge.CallsAll,
        EGAME_ROOM_RULE1._8BALL_CARD => CardJudge.Instance,
        EGAME_ROOM_RULE1._9BALL_STANDARD or EGAME_ROOM_RULE1._9BALL_BETTING => NineBallJudge.Instance,
        EGAME_ROOM_RULE1._4BALL_NO_CUSHION => FourBallJudge.Standard,
        EGAME_ROOM_RULE1._4BALL_END_WITH_3CUSHION => FourBallJudge.EndsWithThreeCushions,
        EGAME_ROOM_RULE1._3CUSHION_STANDARD_OUTSIDERAIL or EGAME_ROOM_RULE1._3CUSHION_BETTING_OUTSIDERAIL =>
            ThreeCushionJudge.BankShotsOnly,
        EGAME_ROOM_RULE1._3CUSHION_STANDARD or EGAME_ROOM_RULE1._3CUSHION_BETTING
            or EGAME_ROOM_RULE1._3CUSHION_BETTING_OUTSIDERAIL_END
            or EGAME_ROOM_RULE1._3CUSHION_CHAMPION_RANDOM => ThreeCushionJudge.Standard,
    };
}
