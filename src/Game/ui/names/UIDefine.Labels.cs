using System.Globalization;

namespace Felthaven.Game.Ui.Names;

/// <summary>Texts and parameters that many menus need, always in the current language and from the current data.</summary>
public static partial class UIDefine
{
    public static string AM => Texts.Get(Say.BeforeNoon);
    public static string PM => Texts.Get(Say.AfterNoon);
    public static string DefaultClubName => Texts.Get(Say.NewClub);

    public static int AnnouncementDisplayDelay => PAM.Instant.AllMsgTime;
    public static int AnnouncementDisplayCount => PAM.Instant.AllLoopCount;
    public static int AnnouncementDisplayLoopTime => PAM.Instant.AllLoopTime * 30;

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
