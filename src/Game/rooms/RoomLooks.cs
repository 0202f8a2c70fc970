using Felthaven.Engine.Spheres;
using Felthaven.Game.Table.Look;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Rooms;

/// <summary>Each game has its cloth, on cards and on tables.</summary>
static class RoomLooks
{
    const string PlainTrophy = "trophy_1";

    public static Colour ClothOf(BS_GAMETABLE? room) => room?.game_RoomType switch
    {
        EGAME_ROOM_TYPE._3CUSHION_1V1 or EGAME_ROOM_TYPE._3CUSHION_RACE or EGAME_ROOM_TYPE._3CUSHION_PRACTICE =>
            RoomUtils.Is4Ball(room) ? Palette.FourBall : Palette.ThreeCushion,
        EGAME_ROOM_TYPE._9BALL_1V1 or EGAME_ROOM_TYPE._9BALL_RACE or EGAME_ROOM_TYPE._9BALL_PRACTICE => Palette.NineBall,
        _ => Palette.EightBall,
    };

    /// <summary>The ball that stands for the game.</summary>
    public static string BallOf(BS_GAMETABLE? room) => room?.game_RoomType switch
    {
        EGAME_ROOM_TYPE._3CUSHION_1V1 or EGAME_ROOM_TYPE._3CUSHION_RACE or EGAME_ROOM_TYPE._3CUSHION_PRACTICE => "ball_red",
        EGAME_ROOM_TYPE._9BALL_1V1 or EGAME_ROOM_TYPE._9BALL_RACE or EGAME_ROOM_TYPE._9BALL_PRACTICE => "UI_BALL_09",
        _ => "UI_BALL_08",
    };

    /// <summary>The same ball, as it lies on the table.</summary>
    public static SphereSkin SkinOf(BS_GAMETABLE? room) => BallOf(room) switch
    {
        "ball_red" => TableView.Skins(pool: false)[2],
        "UI_BALL_09" => TableView.Skins(pool: true)[9],
        _ => TableView.Skins(pool: true)[8],
    };

    public static string TrophyOf(BS_GAMETABLE room) =>
        TableUtil.Find<BS_TROPHY>(room.trophy_index) is { } trophy ? $"{trophy.trophyFile}_on" : PlainTrophy;
}
