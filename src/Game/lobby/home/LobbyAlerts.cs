namespace Felthaven.Game.Lobby.Home;

/// <summary>A row of buttons for rewards that can be collected, followed by the offers. Mails have a badge in the dock instead.</summary>
sealed class LobbyAlerts : Component
{
    const float First = 40f, GuideAlone = 50f, Apart = 90f, BeforeGuide = 100f;

    readonly IconAlert daily = new("cube", ReferenceManager.ShowDailyMissionPopup);
    readonly IconAlert level = new("place_gift", ReferenceManager.ShowLevelUpRewardPopup);
    readonly IconAlert guide = new("place_guide", ReferenceManager.ShowGuideRewardPagePopup);

    readonly OfferBanner offers = new();

    public LobbyAlerts() => Children = [daily, level, guide, offers];

    static NetData State => NetData.Instant;

    public void Refresh()
    {
        int playerLevel = State.AccountProfile.account.lv;
        daily.On = daily.CanOpen && MissionModel.Instant.DailyMissions.Any(static mission => mission.IsWaiting);
        int rewarded = MissionModel.Instant.ClaimableLevel(playerLevel);
        level.On = level.CanOpen && rewarded > 0;
        if (level.On) level.Dot.Text = LevelText.Of(rewarded);
        guide.On = guide.CanOpen && PrefsX.GetBool(UIDefine.GuideStraightRewardCheck, defaultValue: true)
            && GuidePopupModel.Instant.NextReward is { } page && playerLevel >= page.Reward_Level;
        float place = First;
        foreach (IconAlert alert in new[] { daily, level })
        {
            if (!alert.On) continue;
            alert.At = new Vector2(place, 0f);
            place += Apart;
        }

        guide.At = new Vector2(place == First ? GuideAlone : place - Apart + BeforeGuide, 0f);
        if (guide.On) place = guide.At.X + Apart;
        ShowOffers(place);
    }

    /// <summary>Shows the offers if the alerts leave room for them. The column of menus has them as well.</summary>
    void ShowOffers(float place)
    {
        bool wasOn = offers.On;
        offers.On = OfferBanner.IsDue && place <= First + Apart;
        offers.At = new Vector2(place - 20f + offers.Width / 2f, 0f);
        if (offers.On && wasOn) offers.ShowOffer();
        else if (offers.On) offers.SetEventPageImg();
    }
}
