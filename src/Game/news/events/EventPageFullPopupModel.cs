/*
 * Builds event pages from two server messages, which EventAnswers passes to the two Set methods.
 * Each replaces only its own list, so either may come first or be sent again alone. Rows picks the
 * wanted rows from the message's parallel lists, and Loaded starts the downloads that fill a
 * page's textures later. EventPages joins both lists anew at each reading, so an index into it
 * holds only until the next message.
 */
namespace Felthaven.Game.News.Events;

/// <summary>Pages about current events. They come in two messages after each login, in any order.</summary>
public sealed class EventPageFullPopupModel : MenuModel<EventPageFullPopupModel>
{
    const int Page = 1;
    const int PageWithLink = 5;

    List<EventPage> pages = [];
    List<EventPage> pagesWithLinks = [];

    public int CurrEventPageIndex { get; set; }

    /// <summary>All pages, those with links first.</summary>
    public IReadOnlyList<EventPage> EventPages => [.. pagesWithLinks, .. pages];

    /// <summary>
    /// The ID counts the row in the message, not the place among the pages: with types 3, 1, 1 the
    /// pages get the base ID plus 1 and plus 2.
    /// </summary>
    public void Set(rs_login_event_data message) => pages =
    [
        .. Rows(message.types, Page).Select(i => Loaded(new EventPage
        {
            ID = UIDefine.EventPageBaseID + i,
            URL = PictureLinkOf(message.msgs[i]),
            Message = PictureLinkOf(message.msgs[i]) == "" ? message.msgs[i] : "",
            Title = message.titles[i],
            Room = message.param2[i],
            Time = Days(message.beginDate[i], message.endDate[i]),
            EndsTime = EndOf(message.remainTime[i]),
        })),
    ];

    /// <summary>
    /// The rows are taken backwards, so the last one in the message becomes the first page.
    /// </summary>
    public void Set(rs_redirect_event message) => pagesWithLinks =
    [
        .. Rows(message.types, PageWithLink).Reverse().Select(i => Loaded(new EventPage
        {
            ID = UIDefine.RedirectEventPageBaseID + i,
            URL = PictureLinkOf(message.imgUrl[i]),
            Message = PictureLinkOf(message.imgUrl[i]) == "" ? message.imgUrl[i] : "",
            linkURL = message.linkUrl[i],
            Time = Days(message.beginDate[i], message.endDate[i]),
            EndsTime = EndOf(message.remainTime[i]),
        })),
    ];

    /// <summary>Empty for a page of text: the operator writes either a text or the address of a picture.</summary>
    internal static string PictureLinkOf(string text) =>
        text.Contains(".jpg", StringComparison.Ordinal) || text.Contains(".jpeg", StringComparison.Ordinal)
        || text.Contains(".png", StringComparison.Ordinal) ? text : "";

    /// <summary>
    /// The ending is .jpg whatever the picture's own is: cup.png has the banner cup_banner.jpg.
    /// </summary>
    internal static string BannerOf(string link) => AssetFiles.RemoveFileExtension(link) + "_banner.jpg";

    static IEnumerable<int> Rows(List<int> types, int wanted) => Enumerable.Range(0, types.Count).Where(i => types[i] == wanted);

    /// <summary>
    /// Zero stays zero, which means no end. Otherwise 600 left at server time 5000 gives 5600, a
    /// fixed moment that stays right while the page is kept.
    /// </summary>
    static long EndOf(long remaining) => remaining == 0 ? 0 : remaining + ServerTime.CurrentTime;

    static string Days(long begin, long end) => $"{Day(begin)} – {Day(end)}";

    static string Day(long time) => Timestamp.ToDate(time).ToString("d", UIDefine.CultureInfo);

    static EventPage Loaded(EventPage page)
    {
        if (page.URL == "") return page;
        NetData.Instant.DownloadPictureLocalCache(page.URL, page.Texture, page.ID);
        // Pages with a web link get no banner, so their BannerTexture isn't loaded here.
        if (page.linkURL == "")
            NetData.Instant.DownloadPictureLocalCache(BannerOf(page.URL), page.BannerTexture, page.ID + UIDefine.EventPageBannerBaseID);
        return page;
    }
}
