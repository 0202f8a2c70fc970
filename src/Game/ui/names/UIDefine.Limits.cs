using Felthaven.Core.Data.Views;

namespace Felthaven.Game.Ui.Names;

/// <summary>Limits and fixed numbers of the game.</summary>
public static partial class UIDefine
{
    public const int UserMaxLvl = 150;
    public const long UserIDPrefix = 800000000;
    public const float AnnouncementTiming = 15;
    public const int CueStatCount = 4;
    public const int CueLvlUpMatCount = 3;
    public const float CueMaxStatMultiply = 0.0025f;
    public const int CueMaxLvl = 60;
    public const int CueGradeMaxLvlMult = CueChains.LevelsPerGrade;
    public const int CueMaxGrade = 6;
    public const int CueEffectShowTime = 5;
    public const int CharMaxGrade = 6;
    public const int CharMaxLvl = 60;
    public const float CharFXSizeMultiplier = 0.275f;
    public const float RqPostCountTimeLimit = 60;
    public const float MatchingTimeLimit = 10;
    public const int ClubCreationLevel = 10;
    public const int MaxClubLeagueJoinMember = 10;
    public const int ClubEmblemCount = 9;
    public const float ClubLeagueUpdateLimit = 5;
    public const float ClubLeagueReadyUpdateLimit = 60;
    public const int ClubDefaultEmblem = 1001;
    public const int ClubDefaultFlag = 224;
    public const int ClubLeagueRoomIndex = 10000;
    public const int ShopTableClubGachaIndex = 110007;
    public const int ShopTableClubBattleGachaIndex = 110008;
    public const int ShopClubNameChangeIndex = 110005;
    public const int ShopClubEmblemChangeIndex = 110009;
    public const int EventAllInMoneyPopupShowCoinLimit = 50;
    public const int RacePlayerCount = 4;
    public const int RaceWinnerCount = 2;
    public const int DefaultSaleRate = 10;
    public const int StageCount = 8;
    public const float SliderOnValue = 0.825f;
    public const float SliderOffValue = 0.175f;
    public const int NumberLimit = 100000;
    public const int RankCardLimit = 250;
    public const int TimesOfRankDataRequested = 6;
    public const int SendMoneyLimit = 25;
    public const float DailyPurchasePackOrginalPrice = 99000;

    // Level-up chips S to XL, and the materials that the cue spin pays
    public static readonly int[] CueUpgradeMaterialIndex = [2000, 2001, 2002, 2003];
    public static readonly int[] CueSpinMaterialIndex = [2006, 2007, 2008];
}
