/*
 * Shows the mails held by ReceivePostMenuModel and lets the player collect their gifts one by one
 * or all at once. InitData asks the server for the list, and ShowMails fills the rows when both
 * the answer has come and the menu has slid in, whichever is later. Answers to opened mails only
 * refresh the rows, as the model has the state. While the menu is open, the list is loaded again
 * when new mail comes or the oldest uncollected one expires.
 */
namespace Felthaven.Game.Mail;

/// <summary>The player's mails, and the gifts in them.</summary>
[Menu("GUI/UI_Lobby/FullScreenMenu/ReceivePostMenu")]
sealed partial class ReceivePostMenuController : MenuController
{
    const int ListHeight = 624;
    const float Step = 116f;

    readonly ServerCall<rs_post_list_end> asking;
    readonly RowList<PostCard> mails;
    readonly MenuButton send = new(Say.SendGift, size: ButtonSize.Large)
    {
        Width = 296,
        At = new(0f, -234f),
        Clicked = ReferenceManager.ShowSendPostMenu,
    };
    readonly MenuButton collectAll = new(Say.CollectAll, ButtonKind.Primary, ButtonSize.Large) { Width = 296 };

    /// <summary>
    /// The second flag remembers a press on the button for all mails while the list is still
    /// loading; TakeMails then carries it out.
    /// </summary>
    bool isHere, collectsSoon;

    /// <summary>Number of the newest mail in the list.</summary>
    long newest;

    public ReceivePostMenuController()
    {
        asking = new(this) { Ended = TakeMails };
        mails = new(CardPlane.Width, ListHeight, Step, () => new PostCard { Collected = Model.Open })
        {
            At = new(-180f, -42f),
            TrackAway = Space.Near,
            Fill = static (card, place) => card.Show(Model.PostData[place]),
            KeyOf = static place => Model.PostData[place].PostSerial,
        };
        mails.Nothing.Key = Say.NoMailRightNow;
        mails.Nothing.FontSize = 22f;
        collectAll.Clicked = CollectAll;
        Window =
        [
            mails,
            new TitleBar(Say.Mail)
            {
                Back = HideView,
                Money = OwnMoney.Labels(ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal),
            },
            new Slab(CardPlane.SidePanel, 344, 592)
            {
                At = new(436f, -32f),
                Children =
                [
                    new Sprite("mail_large", 344, 330) { At = new(0f, 100f) },
                    new Sprite("ball_blue", 104, 104) { At = new(22f, 90f) },
                    collectAll, send,
                ],
            },
        ];
    }

    static ReceivePostMenuModel Model => ReceivePostMenuModel.Instant;

    protected override void InitData()
    {
        isHere = collectsSoon = false;
        collectAll.Usable = true;
        send.On = ReferenceManager.IsHeard(ReferenceManager.ShowSendPostMenu);
        collectAll.At = new(0f, send.On ? -154f : -234f);
        mails.Wait();
        // Collected mails keep their places while the menu is open, so they are dropped here,
        // before the new list is merged with the old.
        Model.ForgetCollected();
        asking.On_rq_post_list();
    }

    protected override void AfterMoveIn()
    {
        isHere = true;
        ShowMails();
    }

    protected override void ResetData() => NetData.Instant.PostCount = Model.Waiting;

    [Hears(nameof(ReferenceManager.OpenReceivePostMenu))] void Open() => ShowView();

    /// <summary>
    /// Also catches lists that weren't requested through asking, such as the one that the model
    /// loads after a refusal.
    /// </summary>
    [Hears] void OnMails(rs_post_list_end message) => ShowMails();

    [Hears] void OnNew(rs_new_post message) => Renew();

    /// <summary>Called when mails may have expired.</summary>
    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        // The delayed call from ShowMails may come after the menu has closed.
        if (IsActive) asking.On_rq_post_list();
    }

    [Hears] void OnOpened(rs_read_post message) => ShowWhatWaits();

    [Hears]
    void OnAllOpened(rs_read_post_list message)
    {
        PopupManager.Instant.HideLoadingScreen();
        ShowWhatWaits();
    }

    /// <summary>Waits until the menu has slid in: filling the list meanwhile would make it stutter.</summary>
    void ShowMails()
    {
        if (!IsActive || !isHere || asking.IsOpen) return;
        // Counts the mails above the one that was newest before: with 40 as newest, a list of 43,
        // 42, 40 gives 2. If that mail is gone, all count as newer, and the scroll position isn't
        // kept.
        int newer = Model.PostData.TakeWhile(mail => mail.PostSerial != newest).Count();
        // Less than half a row still counts as the top of the list, since the mouse wheel may stop there.
        bool isInside = newer < Model.PostData.Count && mails.View.Progress.Y * (mails.Count * Step - ListHeight) > Step / 2f;
        newest = Model.PostData.Count > 0 ? Model.PostData[0].PostSerial : 0;
        // Newer mails above must not move the one that the player reads, or is about to press.
        if (isInside && newer > 0) mails.MakeRoomAbove(newer);
        // Set only now, because the check for the scroll position above needs the old number of
        // rows: ten rows of 116 in a height of 624 leave 536 to scroll.
        mails.Count = Model.PostData.Count;
        // The oldest one expires first. Collected ones stay in the list, however old they are.
        if (Model.PostData.LastOrDefault(static mail => !mail.Received) is { } oldest) CallLater(Renew, oldest.RemainTime + 1);
        ShowWhatWaits();
    }

    void ShowWhatWaits()
    {
        mails.Refresh();
        collectAll.Usable = Model.Waiting > 0;
    }

    void TakeMails()
    {
        ShowMails();
        if (collectsSoon) CollectAll();
    }

    void CollectAll()
    {
        collectsSoon = asking.IsOpen;
        if (collectsSoon) return;
        if (Model.OpenAll())
        {
            PopupManager.Instant.AddLoadingScreen(blockInput: false);
            return;
        }

        // Nothing is left to ask for, but answers are still due, so it is too early to say what
        // remains.
        if (Model.IsOpening) return;
        // OpenAll found nothing and no request is pending, so a mail that is still uncollected can
        // only be a box.
        bool hasBoxes = Model.PostData.Any(static mail => !mail.Received);
        PopupManager.Instant.AddToastMsg(
            null, Texts.Get(hasBoxes ? Say.OnlyBoxesAreLeftPleaseOpen : Say.YouHaveCollectedAllYourMail));
    }
}
