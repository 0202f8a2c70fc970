using Felthaven.Engine.Spheres;
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Rooms;

/// <summary>How a room's game looks on cards and tables: its cloth, its ball and its trophy.</summary>
static class RoomLooks
{
    public static Colour ClothOf(BS_GAMETABLE? room) => GameOf(room).Colour;

    /// <summary>The ball that stands for the game.</summary>
    public static string BallOf(BS_GAMETABLE? room) => GameOf(room).Emblem;

    /// <summary>The ball that stands for the game, as it looks on the table.</summary>
    public static SphereSkin SkinOf(BS_GAMETABLE? room) => TableView.Skins(GameOf(room).IsPool)[GameOf(room).EmblemBall];

    /// <summary>Champions play a carom game that is only chosen later: their rooms look like 3-cushion.</summary>
    public static Discipline GameOf(BS_GAMETABLE? room) => Discipline.Of(room?.Game switch
    {
        GameMode.Mode4Ball when !RoomUtils.Is4Ball(room!) => GameMode.Mode3Cushion,
        { } mode => mode,
        null => GameMode.Mode8Ball,
    });

    /// <summary>
    /// The room's own trophy. Rooms without one, such as races, show a golden one with the game's ball, and cups the cup to be won.
    /// </summary>
    public static string TrophyOf(BS_GAMETABLE room) =>
        TableUtil.Find<BS_TROPHY>(room.trophy_index) is { } trophy ? $"{trophy.trophyFile}_on"
        : room.IsCup ? "trophy_cup"
        : GameOf(room).Trophy;
}
