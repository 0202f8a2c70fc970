using System.Globalization;

namespace Felthaven.Game.Ui.Names;

/// <summary>Words and parameters that many menus need. Always those of the language and the data patch that are loaded now.</summary>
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
    /// How the player's language writes dates: <c>day.ToString("D", UIDefine.CultureInfo)</c>. Its patterns and months come
    /// from the texts, because the game is built to look alike on every machine and knows no languages by name.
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
            // There are calendars with thirteen.
            dates.MonthNames = dates.MonthGenitiveNames = [.. Enumerable.Range(53000001, 12).Select(Texts.Get), ""];
            return language;
        }
    }
}
