namespace Felthaven.Game.News.Guide;

/// <summary>The pages of the guide. Their rewards are given one after the other.</summary>
public sealed class GuidePopupModel : MenuModel<GuidePopupModel>
{
    readonly HashSet<int> rewarded = [];
    IReadOnlyList<GuidePage> pages = [];
    string language = "";

    /// <summary>Row of the page that brings the next reward; one more than the last row when all rewards are taken.</summary>
    public int g_guideGetRewardLastIndex => rewarded.Count + 1;

    public BS_GUIDETABLE? NextReward => TableUtil.Find<BS_GUIDETABLE>(g_guideGetRewardLastIndex);

    /// <summary>
    /// One page for each row of the table. They are made when needed, and again in another language: each downloads its picture.
    /// </summary>
    public IReadOnlyList<GuidePage> GuidePages
    {
        get
        {
            if (language == Texts.Language) return pages;
            language = Texts.Language;
            return pages = [.. TableUtil.All<BS_GUIDETABLE>().Select(static (row, place) => new GuidePage(row, place))];
        }
    }

    public bool IsRewarded(int row) => rewarded.Contains(row);

    public void Set(rs_user_guide_list message)
    {
        rewarded.Clear();
        rewarded.UnionWith(message.index);
    }

    public void Reward(int row) => rewarded.Add(row);
}
