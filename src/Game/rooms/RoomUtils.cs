using static Felthaven.Core.Data.Records.BS_DATA;
using static Felthaven.Core.Data.Records.BS_DATA.EGAME_ROOM_RULE1;

namespace Felthaven.Game.Rooms;

/// <summary>What is played in a room.</summary>
public static partial class RoomUtils
{
    /// <summary>The current room; null outside a room.</summary>
    public static BS_GAMETABLE? currentGameTable =>
        TableUtil.Find<BS_GAMETABLE>(GlobalGameData.Instant.CurrentRoomIndex);

    public static EGAME_ROOM_RULE1 RoomRule1() => currentGameTable?.game_RoomRule1 ?? _8BALL_STANDARD;

    public static int RoomScore() => currentGameTable?.game_TargetScore ?? 0;

    /// <summary>What each point or ball costs the opponent, in rooms for stakes.</summary>
    public static int RoomScoreGold() => currentGameTable?.game_RoomScoreGold ?? 0;

    /// <summary>The winner's prize as text.</summary>
    public static string MatchPrizeMoneyParse(long entryFee) =>
        currentGameTable is { } room ? CoinText.MoneyLimitParse(room.PrizeFor(entryFee)) : "";

    public static int RoomTime() => currentGameTable?.game_Time ?? 0;

    public static bool Is3CushionBettingRule(EGAME_ROOM_RULE1 rule) =>
        rule is _3CUSHION_BETTING or _3CUSHION_BETTING_OUTSIDERAIL_END or _3CUSHION_BETTING_OUTSIDERAIL;

    public static bool Is8BallCardRule(EGAME_ROOM_RULE1 rule) => rule == _8BALL_CARD;

    /// <summary>Whether a frame of 4-ball has to end with a shot over three cushions.</summary>
    public static bool Is3CushionEnd(EGAME_ROOM_RULE1 rule) => rule == _4BALL_END_WITH_3CUSHION;

    public static bool Is3CushionEnd() => currentGameTable is { } room && Is3CushionEnd(room.game_RoomRule1);

    public static bool Is4Ball(BS_GAMETABLE room) => room.game_RoomRule1 is _4BALL_NO_CUSHION or _4BALL_END_WITH_3CUSHION;

    /// <summary>The game to which a rule belongs. Needed in champions' rooms, whose rule the server chooses for each match.</summary>
    public static GameMode RoomRuleToGameMode(EGAME_ROOM_RULE1 rule) => GameJudge.Of(rule) is { } judge
        ? Enum.GetValues<GameMode>().First(mode => Discipline.Of(mode).Table == judge.Table)
        : GameMode.Mode3Cushion;

    /// <summary>Sets the current room, and with it the game and the kind of match.</summary>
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

        game.matchType = row.Match ?? game.matchType;
        game.gameMode = row.Game ?? game.gameMode;
        if (IsAllIn(row)) game.matchType = MatchType.AllIn;
        game.isGeoMatch = row.game_GeoMatch;
    }

    /// <summary>When a race takes place: "3:00 PM, 2h".</summary>
    public static string RaceEventTime(RaceModeData race)
    {
        // Only the lower 32 bits of the server's times count.
        int start = Math.Abs((int)race.StartTime), length = Math.Abs((int)race.StartTime - (int)race.EndTime);
        return $"{DateTime.MinValue.AddSeconds(start).ToString("t", UIDefine.CultureInfo)}, {RemainingTime.Length(length)}";
    }
}
