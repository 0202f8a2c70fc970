using System.Globalization;

namespace Felthaven.Game.Ui.Names;

/// <summary>Texts and parameters that many menus need, always in the current language and from the current data.</summary>
public static partial class UIDefine
{
    /// <summary>In the order of <see cref="CueStat"/>.</summary>
    public static string[] CueStatName => [Texts.Get(Say.Power), Texts.Get(Say.Aim), Texts.Get(Say.Spin), Texts.Get(Say.Time)];

    public static string TestLockString => Texts.Get(Say.ThisIsNotOpenYetPlease);
    public static string ProductionLockString => Texts.Get(Say.ComingSoon);
    public static string TemporaryCueUpgradeBan => Texts.Get(Say.TrialCuesCantBeUpgraded);
    public static string AM => Texts.Get(Say.BeforeNoon);
    public static string PM => Texts.Get(Say.AfterNoon);
    public static string StarString => Texts.Get(Say.Star);
    public static string CountString => Texts.Get(Say.Pcs);
    public static string CueGachaMessage => Texts.Get(Say.Form.HasWonThe);
    public static string CharacterGachaMessage => Texts.Get(Say.Form.HasFoundPiecesOf);
    public static string DefaultClubName => Texts.Get(Say.NewClub);
    public static string LibraryTitle => Texts.Get(Say.Collection);
    public static string MyEquipmentTitle => Texts.Get(Say.MyGear);
    public static string ShopTitle => Texts.Get(Say.Shop);
    public static string PvPShopTitle => Texts.Get(Say.WinnersShop);
    public static string Mascot => Texts.Get(Say.Characters);
    public static string BestShotTitle => Texts.Get(Say.BestShots);
    public static string ShareShotTitle => Texts.Get(Say.SharedShots);
    public static string MyShotTitle => Texts.Get(Say.MyShots);
    public static string SingleMission => Texts.Get(Say.Missions);
    public static string ClubMenuTitle => Texts.Get(Say.Club);

    public static int AnnouncementDisplayDelay => PAM.Instant.AllMsgTime;
    public static int AnnouncementDisplayCount => PAM.Instant.AllLoopCount;
    public static int AnnouncementDisplayLoopTime => PAM.Instant.AllLoopTime * 30;
    public static int CurrentSingleGachaSaleRate => PAM.Instant.ShopGachaOneSalePercent;
    public static int ClubGachaWeeklyPointLimit => PAM.Instant.ClubGachaWeeklyPoint;
    public static int ClubGachaLastWeekRankLimit => PAM.Instant.ClubGachaRound;

    /// <summary>
    /// The date format of the player's language, as in <c>day.ToString("D", UIDefine.CultureInfo)</c>. Patterns and months come from the
    /// game's texts, because the game is built without .NET's own data about languages.
    /// </summary>
    public static CultureInfo CultureInfo
    {
        get
        {
            CultureInfo language = (CultureInfo)CultureInfo.InvariantCulture.Clone();
            DateTimeFormatInfo dates = language.DateTimeFormat;
            dates.ShortDatePattern = Texts.Get(Say.MDYyyy);
            dates.LongDatePattern = Texts.Get(Say.DayInFull);
            (dates.AMDesignator, dates.PMDesignator) = (AM, PM);
            dates.ShortTimePattern = Texts.Get(Say.HMmTt);
            // The array needs a thirteenth entry, because some calendars have thirteen months.
            dates.MonthNames = dates.MonthGenitiveNames = [.. Enumerable.Range(53000001, 12).Select(Texts.Get), ""];
            return language;
        }
    }
}
