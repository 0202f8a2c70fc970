namespace Felthaven.Game.Rewards.Coins;

/// <summary>Free coins every few hours, more of them in higher leagues.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/FreeMoneyPopup")]
sealed partial class FreeMoneyPopupController : PopupController
{
    const int FreeCoins = 0;

    readonly ServerCall<rs_time_event> taking;
    readonly RewardFrame frame = new(UIDefine.NewMultiMoneySprite);
    bool? wasReady;
    long shownTime;

    public FreeMoneyPopupController()
    {
        taking = new(this)
        {
            Fits = static answer => answer.timeEventType == FreeCoins,
            IfLost = ServerCall.LoginShowsResult,
            Ended = static () => GlobalProfileInfo.Instant.ForceUpdateUserMoney(),
        };
        frame.Clicked = Press;
        MainButton = frame.Button;
        Window = [frame, new IconButton("icon_close") { Name = "Close", At = new(222f, 260f), Clicked = HideView }];
    }

    static NetData State => NetData.Instant;

    static int Amount => TableUtil.Find<BS_LEAGUE_VIP>(State.AccountProfile.account.grade - 100)?.vipFreecoin ?? 0;

    protected override void InitData()
    {
        wasReady = null;
        shownTime = -1;
        Refresh();
    }

    /// <summary>If the coins are still on their way, they won't fly any more, and nothing else would release the gold label.</summary>
    protected override void ResetData()
    {
        if (taking.IsOpen) GlobalProfileInfo.Instant.ForceUpdateUserMoney();
    }

    protected override void OnFrame()
    {
        if (IsActive) Refresh();
    }

    [Hears(nameof(ReferenceManager.OpenFreeMoneyPopup))] void Open() => ShowView();

    /// <summary>When the week ends, the player may come into a league with more coins.</summary>
    [Hears(nameof(ReferenceManager.UserUpdateData))]
    void Renew()
    {
        if (IsActive) InitData();
    }

    [Hears]
    void OnAnswer(rs_time_event message)
    {
        if (!IsActive || message.timeEventType != FreeCoins) return;
        if (message.result != 1)
        {
            GlobalProfileInfo.Instant.ForceUpdateUserMoney();
            return;
        }

        HideView();
        GlobalProfileInfo.Instant.ReceivedMoney(Amount, 0);
        EarnMoneyPopupModel.Instant.MoneyAmount = Amount;
        ReferenceManager.ShowEarnMoneyPopup();
    }

    void Refresh()
    {
        if (State.FreeMoneyReady != wasReady)
        {
            wasReady = State.FreeMoneyReady;
            frame.Reason.Text = Texts.Get(State.FreeMoneyReady ? Say.FreeCoins : Say.MoreCoinsIn);
            frame.Amount.Text = AmountText.Times(Amount);
            frame.Button.Text = Texts.Get(State.FreeMoneyReady ? Say.Collect : Say.Close);
        }

        if (State.FreeMoneyReady || State.clientFreeCoinTime == shownTime) return;
        shownTime = State.clientFreeCoinTime;
        frame.Amount.Text = $"{shownTime / 3600}:{shownTime / 60 % 60:00}:{shownTime % 60:00}";
    }

    void Press()
    {
        if (!State.FreeMoneyReady)
        {
            HideView();
            return;
        }

        if (!NetworkSession.isActivated) return;
        // The gold label keeps the old amount until the coins have flown there.
        GlobalProfileInfo.Instant.HoldMoneyUpdate();
        taking.On_rq_time_event(FreeCoins);
    }
}
