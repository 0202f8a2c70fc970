using Felthaven.Core.Data.Views;

namespace Felthaven.Game.Ui.Names;

/// <summary>Limits and fixed numbers of the game.</summary>
public static partial class UIDefine
{
    public const long UserIDPrefix = 800000000;
    public const int CueStatCount = 4;
    public const int CueGradeMaxLvlMult = CueChains.LevelsPerGrade;
    public const int ClubCreationLevel = 10;
    public const int ClubEmblemCount = 9;
    public const int ClubDefaultEmblem = 1001;
    public const int ClubDefaultFlag = 224;

    // Goods of the shop that menus of clubs sell or pay out
    public const int ShopClubNameChangeIndex = 110005;
    public const int ShopTableClubGachaIndex = 110007;
    public const int ShopTableClubBattleGachaIndex = 110008;
    public const int ShopClubEmblemChangeIndex = 110009;

    /// <summary>Leagues are numbered from the next one on.</summary>
    public const int LeagueStartIndex = 100;

    /// <summary>The row with the champions' prizes.</summary>
    public const int ChampionRewardInfo = 500;

    // Between these two lie the rooms that differ only in their stakes.
    public const int _8BallComboExtraStartIndex = 5100;
    public const int _3CushionComboExtraEndIndex = 5399;

    /// <summary>Level-up chips S to XL.</summary>
    public static readonly int[] CueUpgradeMaterialIndex = [2000, 2001, 2002, 2003];
}
