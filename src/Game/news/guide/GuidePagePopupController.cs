namespace Felthaven.Game.News.Guide;

/// <summary>Shows the guide's pages: all of them, a single one, or the one that brings the next reward.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Guide/GuidePagePopup")]
sealed partial class GuidePagePopupController : FSPopupController
{
    readonly PageTable table = new(Palette.EightBall);
    readonly MenuButton collect = new(Say.Collect, ButtonKind.Primary, ButtonSize.Large)
    {
        Name = "Collect",
        Width = 248,
        At = new(404f, -272f),
    };
    readonly MenuButton understood = new(Say.Ok, ButtonKind.Primary, ButtonSize.Large)
    {
        Name = "Understood",
        Width = 248,
        At = new(404f, -272f),
    };
    readonly Sprite prizeSign = new("", 44, 44) { At = new(-506f, -272f) };
    readonly Label prize = new("", TextStyles.Countdown) { Pivot = Pivot.Left, At = new(-474f, -272f) };

    /// <summary>Row of the page whose reward was asked for; 0 for none.</summary>
    int claimed;

    Action? afterwards;

    public GuidePagePopupController()
    {
        collect.Clicked = Claim;
        understood.Clicked = GoOn;
        Window =
        [
            new Slab(Planes.Ground, Screen.UnitsWide, Screen.UnitsHigh) { Name = "Ground" },
            table, prizeSign, prize, collect, understood,
            new IconButton("icon_close") { Name = "Close", At = new(582f, 306f), Clicked = HideView },
        ];
    }

    static GuidePopupModel Data => GuidePopupModel.Instant;

    /// <summary>Shows all pages, beginning with this one.</summary>
    public void ShowAll(int first) => Show(Data.GuidePages, first, reward: null);

    protected override void ResetData() => claimed = 0;

    [Hears(nameof(ReferenceManager.OpenGuidePagePopup))] void ShowViewGuide() => ShowAll(0);

    /// <param name="page">The only page to show.</param>
    /// <param name="then">Called after the player has pressed OK, but not if they close the page otherwise.</param>
    public void ShowOne(int page, Action? then)
    {
        if (Data.GuidePages.ElementAtOrDefault(page) is { } shown) Show([shown], 0, reward: null);
        afterwards = then;
    }

    [Hears(nameof(ReferenceManager.OpenGuidePagePopupIndex))] void ShowViewGuideIndex(int page) => ShowOne(page, then: null);

    [Hears(nameof(ReferenceManager.OpenGuideRewardPagePopup))]
    void ShowViewGuideReward()
    {
        if (Data.NextReward is { } reward && Data.GuidePages.FirstOrDefault(page => page.Row == reward) is { } page)
            Show([page], 0, reward);
    }

    /// <summary>The reward has been paid even if the player has closed the page meanwhile.</summary>
    [Hears(nameof(ReferenceManager.OpenGuideRewardResult))]
    void GuideRewardResult(rs_complete_user_guide message)
    {
        if (message.result == 0 && !Data.IsRewarded(message.index)) Give(message.index);
        else if (message.result != 0 && message.index == claimed) Refuse();
    }

    /// <summary>If the connection broke before the answer came, the list of rewards shows whether the server has given this one.</summary>
    [Hears]
    void OnList(rs_user_guide_list message)
    {
        if (claimed == 0) return;
        if (message.index.Contains(claimed)) Give(claimed);
        else EndClaim();
    }

    void Show(IReadOnlyList<GuidePage> pages, int first, BS_GUIDETABLE? reward)
    {
        if (pages.Count == 0) return;
        collect.On = prize.On = prizeSign.On = reward != null;
        // A single page without a reward has an OK button, which can lead on to what the player wanted to open.
        understood.On = reward == null && pages.Count == 1;
        MainButton = reward == null ? understood : collect;
        EndClaim();
        if (reward != null)
        {
            prizeSign.Picture = UIDefine.ServerMoneyTypeToMaterialName(reward.Reward_Type);
            prize.Text = AmountText.ConvertNumberText(reward.Reward_Value, isConvert: false);
        }

        ShowView();
        table.Fill([.. pages.Select(static page => new PicturePage(page.Title, page.Description, page.Texture))], first);
    }

    void GoOn()
    {
        HideView();
        afterwards?.Invoke();
    }

    void Claim()
    {
        if (claimed != 0 || Data.NextReward is not { } reward || !NetworkSession.isConnected) return;
        claimed = reward.index;
        collect.Usable = false;
        NetworkSession.Instant.On_rq_complete_user_guide(claimed);
    }

    void EndClaim()
    {
        claimed = 0;
        collect.Usable = true;
    }

    void Refuse()
    {
        HideView();
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThisRewardIsntReadyYet));
    }

    void Give(int page)
    {
        BS_GUIDETABLE row = TableUtil.Find<BS_GUIDETABLE>(page)!;
        // Another page that the player has opened meanwhile stays open.
        if (collect.On) HideView();
        Data.Reward(row.index);
        PrefsX.SetBool(UIDefine.GuideStraightRewardCheck, false);
        ReferenceManager.LobbyAlarmChange();
        RewardSeries.Show(
            Texts.Get(Say.GuideReward), [new ObtainedItem(ObtainedKind.Money, (int)row.Reward_Type, row.Reward_Value)], static () => { });
    }
}
