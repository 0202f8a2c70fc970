// Dormant until the game has pages of these kinds; the numbers of those that it has are in UIDefine.Events.cs.
namespace Felthaven.Game.Dormant;

/// <summary>Where the numbers of each kind of page, banner or event begin.</summary>
public static class PageNumbers
{
    public const int ShotClipBannerPageBaseID = 3000;
    public const int SlotChartPageBaseID = 5000;
    public const int RedirectEventPageBannerBaseID = 20000;
    public const int ShotClipBannerPageBannerBaseID = 30000;
    public const int EventAllInBaseID = 100000;
    public const int EventMissionPvPGuideID = 3000000;
    public const int CrystalHelpInfoBaseID = 20000000;
    public const int ClubBattleEventBaseID = 30000000;
    public const int CharacterManualBaseID = 40000000;
}
