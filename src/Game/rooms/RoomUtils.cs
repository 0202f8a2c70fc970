using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Core.Data.Records.BS_DATA.EGAME_ROOM_RULE1;

namespace Felthaven.Game.Rooms;

/// <summary>What is played in a room.</summary>
public static partial class RoomUtils
{
    /// <summary>The room's row; null outside a room.</summary>
    public static BS_GAMETABLE? currentGameTable =>
        TableUtil.Find<BS_GAMETABLE>(GlobalGameData.Instant.CurrentRoomIndex);

    public static EGAME_ROOM_RULE1 RoomRule1() => currentGameTable?.game_RoomRule1 ?? _8BALL_STANDARD;

    public static int RoomScore() => currentGameTable?.game_TargetScore ?? 0;

    /// <summary>What a point costs the other player, where they bet.</summary>
    public static int RoomScoreGold() => currentGameTable?.game_RoomScoreGold ?? 0;

    /// <summary>What the winner gets, as it is shown.</summary>
    public static string MatchPrizeMoneyParse(long entryFee) => currentGameTable is { } room ? CoinText.MoneyLimitParse(room.PrizeFor(entryFee)) : "";

    public static int RoomTime() => currentGameTable?.game_Time ?? 0;

    public static bool Is3CushionBettingRule(EGAME_ROOM_RULE1 rule) =>
        rule is _3CUSHION_BETTING or _3CUSHION_BETTING_OUTSIDERAIL_END or _3CUSHION_BETTING_OUTSIDERAIL;

    public static bool Is8BallBettingRule(EGAME_ROOM_RULE1 rule) => rule == _8BALL_BETTING;

    public static bool Is9BallBettingRule(EGAME_ROOM_RULE1 rule) => rule == _9BALL_BETTING;

    public static bool Is8BallCardRule(EGAME_ROOM_RULE1 rule) => rule == _8BALL_CARD;

    /// <summary>A frame of 4-ball ends with a shot over three cushions.</summary>
    public static bool Is3CushionEnd(EGAME_ROOM_RULE1 rule) => rule == _4BALL_END_WITH_3CUSHION;

    public static bool Is3CushionEnd() => currentGameTable is { } room && Is3CushionEnd(room.game_RoomRule1);

    public static bool Is4Ball(BS_GAMETABLE room) => room.game_RoomRule1 is _4BALL_NO_CUSHION or _4BALL_END_WITH_3CUSHION;

    /// <summary>For champions, whose rule the server chooses.</summary>
    public static GameMode RoomRuleToGameMode(EGAME_ROOM_RULE1 rule) => !Enum.IsDefined(rule) ? GameMode.Mode3Cushion : rule switch
    {
        _8BALL_STANDARD or _8BALL_CALL or _8BALL_ALLCALL or _8BALL_BETTING => GameMode.Mode8Ball,
        _4BALL_NO_CUSHION or _4BALL_END_WITH_3CUSHION => GameMode.Mode4Ball,
        _9BALL_STANDARD or _9BALL_BETTING => GameMode.Mode9Ball,
        _3CUSHION_STANDARD or _3CUSHION_STANDARD_OUTSIDERAIL or _3CUSHION_BETTING or _3CUSHION_BETTING_OUTSIDERAIL or _3CUSHION_BETTING_OUTSIDERAIL_END
            or _3CUSHION_CHAMPION_RANDOM => GameMode.Mode3Cushion,
        // Champions don't play with cards.
        _8BALL_CARD => GameMode.Mode3Cushion,
    };

    /// <summary>The player enters a room: this alone decides what will be played.</summary>
    public static void SetGameInfo(int room)
    {
        const int HighestRoom = 9999;
        if (room > HighestRoom) return;
        GlobalGameData game = GlobalGameData.Instant;
        game.CurrentRoomIndex = room;
        if (currentGameTable is not { } row)
        {
            LogFile.Write($"SetGameInfo: room not found {room}");
            return;
        }

        game.matchType = MatchTypeOf(row.game_RoomType) ?? game.matchType;
        game.gameMode = GameModeOf(row) ?? game.gameMode;
        if (IsAllIn(row)) game.matchType = MatchType.AllIn;
        game.isGeoMatch = row.game_GeoMatch;
    }

    /// <summary>When a race takes place: "3:00 PM, 2h".</summary>
    public static string RaceEventTime(RaceModeData race)
    {
        // Only the lower half of the server's numbers is meant.
        int start = Math.Abs((int)race.StartTime), length = Math.Abs((int)race.StartTime - (int)race.EndTime);
        return $"{DateTime.MinValue.AddSeconds(start).ToString("t", UIDefine.CultureInfo)}, {RemainingTime.Length(length)}";
    }

    /// <summary>The file of tables may be newer than this release.</summary>
    static bool IsKnown(EGAME_ROOM_TYPE kind) => Enum.IsDefined(kind);

    static MatchType? MatchTypeOf(EGAME_ROOM_TYPE kind) => !IsKnown(kind) ? null : kind switch
    {
        EGAME_ROOM_TYPE._8BALL_1V1 or EGAME_ROOM_TYPE._3CUSHION_1V1 or EGAME_ROOM_TYPE._9BALL_1V1 => MatchType.OneVSOne,
        EGAME_ROOM_TYPE._8BALL_TOURNAMENT => MatchType.Tournament,
        EGAME_ROOM_TYPE._8BALL_PRACTICE or EGAME_ROOM_TYPE._3CUSHION_PRACTICE or EGAME_ROOM_TYPE._9BALL_PRACTICE => MatchType.Exercise,
        EGAME_ROOM_TYPE._3CUSHION_RACE or EGAME_ROOM_TYPE._9BALL_RACE => MatchType.Race,
        EGAME_ROOM_TYPE._8BALL_MISSION_EDIT => MatchType.EventMissionEdit,
        EGAME_ROOM_TYPE._8BALL_MISSION => MatchType.EventMission,
        EGAME_ROOM_TYPE.NONE => null,
    };

    /// <summary>What is played there; null for a kind of room that this release doesn't know.</summary>
    public static GameMode? GameModeOf(BS_GAMETABLE row) => !IsKnown(row.game_RoomType) ? null : row.game_RoomType switch
    {
        EGAME_ROOM_TYPE._8BALL_1V1 or EGAME_ROOM_TYPE._8BALL_TOURNAMENT or EGAME_ROOM_TYPE._8BALL_PRACTICE => GameMode.Mode8Ball,
        EGAME_ROOM_TYPE._8BALL_MISSION_EDIT or EGAME_ROOM_TYPE._8BALL_MISSION => GameMode.Mode8BallEvent,
        EGAME_ROOM_TYPE._3CUSHION_1V1 or EGAME_ROOM_TYPE._3CUSHION_RACE or EGAME_ROOM_TYPE._3CUSHION_PRACTICE =>
            row.game_RoomRule1 is >= _3CUSHION_STANDARD and <= _3CUSHION_BETTING_OUTSIDERAIL ? GameMode.Mode3Cushion : GameMode.Mode4Ball,
        EGAME_ROOM_TYPE._9BALL_1V1 or EGAME_ROOM_TYPE._9BALL_RACE or EGAME_ROOM_TYPE._9BALL_PRACTICE => GameMode.Mode9Ball,
        EGAME_ROOM_TYPE.NONE => null,
    };
}
