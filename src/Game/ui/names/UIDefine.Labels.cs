using System.Globalization;

namespace Felthaven.Game.Ui.Names;

/// <summary>Words and parameters that many menus need. Always those of the language and the data patch that are loaded now.</summary>
public static partial class UIDefine
{
    /// <summary>In the order of <see cref="CueStat"/>.</summary>
    public static string[] CueStatName => [Texts.Get("11500200"), Texts.Get("11500201"), Texts.Get("11500202"), Texts.Get("11500203")];

    public static string TestLockString => Texts.Get("22000241");
    public static string ProductionLockString => Texts.Get("11500008");
    public static string TemporaryCueUpgradeBan => Texts.Get("22000245");
    public static string AM => Texts.Get("22000409");
    public static string PM => Texts.Get("22000410");
    public static string StarString => Texts.Get("22000038");
    public static string CountString => Texts.Get("22000039");
    public static string CueGachaMessage => Texts.Get("22000239");
    public static string CharacterGachaMessage => Texts.Get("22010058");
    public static string DefaultClubName => Texts.Get("22000441");
    public static string LibraryTitle => Texts.Get("10100039");
    public static string MyEquipmentTitle => Texts.Get("10100040");
    public static string ShopTitle => Texts.Get("10100041");
    public static string PvPShopTitle => Texts.Get("10100042");
    public static string Mascot => Texts.Get("22010047");
    public static string BestShotTitle => Texts.Get("62003001");
    public static string ShareShotTitle => Texts.Get("62003002");
    public static string MyShotTitle => Texts.Get("62003003");
    public static string SingleMission => Texts.Get("10100051");
    public static string ClubMenuTitle => Texts.Get("22000435");

    public static int AnnouncementDisplayDelay => PAM.Instant.AllMsgTime;
    public static int AnnouncementDisplayCount => PAM.Instant.AllLoopCount;
    public static int AnnouncementDisplayLoopTime => PAM.Instant.AllLoopTime * 30;
    public static int CurrentSingleGachaSaleRate => PAM.Instant.ShopGachaOneSalePercent;
    public static int ClubGachaWeeklyPointLimit => PAM.Instant.ClubGachaWeeklyPoint;
    public static int ClubGachaLastWeekRankLimit => PAM.Instant.ClubGachaRound;

    /// <summary>
    /// How the player's language writes dates: <c>day.ToString("D", UIDefine.CultureInfo)</c>. Its patterns and months come
    /// from the texts, because the game is built to look alike on every machine and knows no languages by name.
    /// </summary>
    public static CultureInfo CultureInfo
    {
        get
        {
            CultureInfo language = (CultureInfo)CultureInfo.InvariantCulture.Clone();
            DateTimeFormatInfo dates = language.DateTimeFormat;
            dates.ShortDatePattern = Texts.Get("22000662");
            dates.LongDatePattern = Texts.Get("53000013");
            (dates.AMDesignator, dates.PMDesignator) = (AM, PM);
            dates.ShortTimePattern = Texts.Get("70230055");
            // There are calendars with thirteen.
            dates.MonthNames = dates.MonthGenitiveNames = [.. Enumerable.Range(53000001, 12).Select(Texts.Get), ""];
            return language;
        }
    }
}
