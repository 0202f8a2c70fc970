namespace Felthaven.Game.Rewards.Daily;

/// <summary>
/// Rewards for logging in. Closing the pop-up collects the due rewards first, one after the other. Then the next pop-up after the login
/// opens.
/// </summary>
[Menu("GUI/UI_Lobby/LoginBonusPopup")]
public sealed partial class LoginBonusAniController : PopupController
{
    /// <summary>Seconds from a new stamp until the next reward is shown.</summary>
    const float StampSeen = 1.2f;

    /// <summary>
    /// Seconds after a stamp in which the button ignores presses. A double click is still meant for the button's old text.
    /// </summary>
    const float Unread = 0.5f;

    readonly ServerCall<rs_register_attendance> claiming;
    readonly ServerCall<rs_check_attendance> makingUp;
    readonly WeekOfGifts week = new();
    readonly RewardCalendar calendar;
    readonly ExtraReward extra = new();
    readonly MenuButton bottom = new("", ButtonKind.Today, ButtonSize.Large) { Name = "Collect", Width = 268 };

    LoginDataModel shown;
    bool isGreeting;
    bool isUnread;

    public LoginBonusAniController()
    {
        AlphaFadeValue = 0.8f;
        claiming = new(this) { Covers = true, IfLost = ServerCall.LoginShowsResult };
        makingUp = new(this) { Covers = true, IfLost = ServerCall.LoginShowsResult };
        calendar = new RewardCalendar
        {
            ExtraWanted = day => extra.Show(day, shown.AccRewardItemDict[day]),
            MakeUpWanted = () => MissedDay.OfferMakeUp(shown.ReceivedCount, makingUp),
        };
        MainButton = bottom;
        bottom.Clicked = () =>
        {
            if (!isUnread) GoBack();
        };
        Window =
        [
            new PopUpPlane(1184, 640), week, calendar, bottom,
            new IconButton("icon_close") { Name = "Close", At = DailyPlaces.Of(1228f, 44f), Clicked = GoBack },
            extra,
        ];
    }

    public LoginBonusType Shown => shown.CurrentType;

    static LoginBonusCheckData Stamps => NetData.Instant.LoginBonusData;

    /// <summary>Opens with the rewards that are due; without any it stays closed.</summary>
    public void Greet() => Open(Stamps.IndexOfType, greets: true);

    public override void GoBack()
    {
        if (!IsActive || claiming.IsOpen) return;
        if (extra.On) extra.On = false;
        // Without a connection nothing can be collected. The rewards stay due.
        else if (!NetworkSession.isConnected) HideView();
        else if (Stamps.GetType(shown.Index) != LoginBonusType.NONE && !Stamps.IsReceived(shown.Index)) Claim();
        else if (Stamps.Verify) Show(Stamps.IndexOfType);
        else HideView();
    }

    protected override void AfterClose() => QueueManager.IterateAfterLoginQueue();

    /// <summary>Shows the month's rewards, even if others are due.</summary>
    [Hears(nameof(ReferenceManager.OpenAttendancePopup))] void ShowViewForced() => Open(Stamps.IndexOfTypeForceMonth, greets: false);

    [Hears]
    void OnStamp(rs_register_attendance message)
    {
        if (!IsActive || message.type != (int)shown.CurrentType) return;
        if (message.result != 0)
        {
            PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.TheRewardCouldNotBeCollected));
            NetworkSession.Instant.On_rq_check_attendance();
            return;
        }

        Stamps.CheckReceived(shown.Index);
        Stamps.RenewReceivedCount(shown.Index, message.count);
        const int EventTaken = 6, MonthTaken = 8;
        if (shown.IsEvent) week.Stamp(shown.ReceivedCount);
        else calendar.Stamp(shown.ReceivedCount, message.count);
        NetworkSession.Instant.On_rq_log_game_step(shown.IsEvent ? EventTaken : MonthTaken);
        shown = shown with { ReceivedCount = message.count };
        ShowButton(isDue: false);
        isUnread = true;
        CallLater(Read, Unread);
        if (Stamps.Verify) CallLater(GoOn, StampSeen);
    }

    void Read() => isUnread = false;

    /// <summary>Shows the next reward, unless the player has already gone on.</summary>
    void GoOn()
    {
        if (!IsActive || claiming.IsOpen || extra.On || !Stamps.IsReceived(shown.Index) || !Stamps.Verify) return;
        Show(Stamps.IndexOfType);
        Pointer.IgnorePresses(Object);
    }

    /// <summary>
    /// Called after a refused claim, after a lost connection, when a missed day was paid for, and when a new day has begun.
    /// </summary>
    [Hears]
    void OnStamps(rs_check_attendance message)
    {
        if (!IsActive || claiming.IsOpen) return;
        if (Stamps.Verify) Show(Stamps.IndexOfType);
        else if (!shown.IsEvent && Stamps.IndexOfTypeForceMonth is >= 0 and var month) Show(month);
    }

    void Open(int index, bool greets)
    {
        if (index < 0)
        {
            QueueManager.IterateAfterLoginQueue();
            return;
        }

        if (InFocus) return;
        extra.On = false;
        isGreeting = greets;
        isUnread = false;
        Show(index);
        ShowView();
    }

    void Show(int index)
    {
        const int NewPlayer = 5, AnyOther = 7;
        shown = LoginDataModel.Of(Stamps, index);
        week.On = shown.IsEvent;
        calendar.On = !shown.IsEvent;
        if (shown.IsEvent) week.Show(shown, Stamps.GetBeginDate(index), Stamps.GetEndDate(index));
        else calendar.Show(shown, Stamps.Month);
        bottom.At = shown.IsEvent ? DailyPlaces.Of(640f, 608f) : DailyPlaces.Of(1074f, 620f);
        ShowButton(Stamps.Verify);
        NetworkSession.Instant.On_rq_log_game_step(shown.CurrentType == LoginBonusType.EVENT_NEW ? NewPlayer : AnyOther);
    }

    void ShowButton(bool isDue)
    {
        calendar.OffersMakeUp = !isGreeting && Stamps.IsReceived(shown.Index);
        bottom.Kind = isDue ? ButtonKind.Today : ButtonKind.Primary;
        bottom.Text = Texts.Get(isDue ? Say.Collect : Stamps.Verify ? Say.Next : Say.Close);
    }

    void Claim() => claiming.On_rq_register_attendance((int)shown.CurrentType);
}
