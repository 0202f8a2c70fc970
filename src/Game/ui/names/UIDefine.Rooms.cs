/*
 * Divides the numbers of leagues and rooms into blocks, so that code can compare a number with
 * these bounds instead of repeating it.
 */
namespace Felthaven.Game.Ui.Names;

/// <summary>Where the numbers of rooms and leagues begin and end.</summary>
public static partial class UIDefine
{
    public const int LeagueStartIndex = 100;
    public const int ChampionRewardInfo = 500;
    public const int RoomStartIndex = 1000;
    public const int _8BallRoomStartIndex = 1100;
    public const int _8BallTournamentStartIndex = 1200;
    public const int _8BallSingleStartIndex = 1300;
    public const int _3CushionRoomStartIndex = 2100;
    public const int _3CushionRoomChampIndex = 2120;
    public const int _3CushionRaceStartIndex = 2200;
    public const int _3CushionSingleStartIndex = 2300;
    public const int _GeoRoomStartIndex = 3100;
    public const int _GeoRoomEndIndex = 3200;
    public const int _9BallRoomStartIndex = 4100;
    public const int _9BallRaceStartIndex = 4200;
    public const int _9BallSingleStartIndex = 4300;
    public const int _8BallComboExtraStartIndex = 5100;
    /// <summary>
    /// The end is the last number of its block: 5199 still belongs to this one, and 5200 starts the
    /// next. These three blocks leave no gap, so none can grow without running into its neighbour.
    /// </summary>
    public const int _8BallComboExtraEndIndex = 5199;
    public const int _9BallComboExtraStartIndex = 5200;
    public const int _9BallComboExtraEndIndex = 5299;
    public const int _3CushionComboExtraStartIndex = 5300;
    public const int _3CushionComboExtraEndIndex = 5399;
}
