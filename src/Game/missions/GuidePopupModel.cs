namespace Felthaven.Game.Missions;

/// <summary>Pages of the guide for which the player was rewarded. They are rewarded one after the other.</summary>
public sealed class GuidePopupModel : MenuModel<GuidePopupModel>
{
    /// <summary>Rows of the guide.</summary>
    public IReadOnlyList<int> Rewarded { get; private set; } = [];

    /// <summary>Row of the page that brings the next reward.</summary>
    public int g_guideGetRewardLastIndex => Rewarded.Count + 1;

    public void Set(rs_user_guide_list message) => Rewarded = message.index;
}
