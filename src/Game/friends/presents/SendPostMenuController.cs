/*
 * Fills the rows and the side panel from the shared list NetData.KAppFriends, which AskForFriends
 * has loaded anew. InitData sends that request, and AfterMoveIn allows drawing; the answer may
 * come before or after the latter. PopulateData is therefore called on each of these events, and
 * draws only when nothing is left to wait for. Presents go out through a row's card or SendAll,
 * and their answers lead back to PopulateData.
 */
namespace Felthaven.Game.Friends.Presents;

/// <summary>Menu for presents: a little gold for each friend, once a day.</summary>
[Menu("GUI/UI_Lobby/FullScreenMenu/SendPostMenu")]
sealed partial class SendPostMenuController : MenuController
{
    const int ListHeight = 624;
    const float Step = 116f;

    readonly ServerCall<rs_facebook_friend_list_end> asking;
    readonly ServerCall<rs_send_post> sending;
    readonly ServerCall<rs_send_post_all> sendingAll;
    readonly RowList<PresentCard> friends;
    readonly Label sent = new("", TextStyles.Name) { At = new(0f, -154f) };
    readonly MenuButton sendAll = new(Say.SendToAll, ButtonKind.Primary, ButtonSize.Large)
    {
        Name = "Send to all",
        Width = 296,
        At = new(0f, -234f),
    };

    readonly MenuButton signIn = new(Say.SignIn) { Name = "Sign in", Width = 296, At = new(0f, -104f) };

    bool inFocus;

    public SendPostMenuController()
    {
        asking = new(this) { IfLost = AskForFriends, Ended = PopulateData };
        // A lost present isn't sent again: the list is asked for instead, and shows by each
        // friend's elapsePresentTime who can still have one.
        sending = new(this) { IfLost = AskForFriends };
        sendingAll = new(this) { IfLost = AskForFriends };
        // The cards send through the sending call, so that is created first. A place beyond the
        // list's end gets the key 0 instead of failing.
        friends = new(CardPlane.Width, ListHeight, Step, () => new PresentCard(sending))
        {
            At = new(-180f, -42f),
            TrackAway = Space.Near,
            Fill = ShowFriend,
            KeyOf = static place => Friends.ElementAtOrDefault(place)?.userSerial ?? 0,
        };
        sendAll.Clicked = SendAll;
        signIn.Clicked = SignIn;
        friends.Nothing.Key = Say.WhoeverHasFriendsCanSendThem;
        friends.Nothing.FontSize = 22f;
        Window =
        [
            friends,
            new TitleBar(Say.Gifts)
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
                    new Sprite("ball_yellow", 104, 104) { At = new(22f, 90f) },
                    sent, sendAll, signIn,
                ],
            },
        ];
    }

    static List<Friend> Friends => NetData.Instant.KAppFriends;

    protected override void InitData()
    {
        inFocus = sent.On = false;
        sendAll.Usable = false;
        signIn.On = FacebookPlatform.Instant.Network is { IsThere: true, IsLoggedIn: false };
        friends.Wait();
        AskForFriends();
    }

    /// <summary>
    /// The request empties the shared list at once, before any answer. Passing asking lets
    /// PopulateData see that the answer is still awaited.
    /// </summary>
    void AskForFriends() => FriendMenuModel.Instant.RequestKakaoFriendData(asking);

    protected override void AfterMoveIn()
    {
        inFocus = true;
        PopulateData();
    }

    [Hears(nameof(ReferenceManager.OpenSendPostMenu))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.KakaoFriendDataReady))] void OnFriends() => PopulateData();

    [Hears] void OnSendPostSuccess(rs_send_post message) => PopulateData();

    [Hears] void OnSendPostAllSuccess(rs_send_post_all message) => PopulateData();

    /// <summary>
    /// Also needed after a lost connection: presents to many friends are answered in parts, and it may have broken after the first.
    /// </summary>
    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (IsActive) AskForFriends();
    }

    /// <summary>Signs in to the social network, then lets the game's server check the player's account there.</summary>
    void SignIn()
    {
        PopupManager.Instant.AddLoadingScreen(blockInput: true);
        FacebookPlatform.Instant.Login(answer =>
        {
            PopupManager.Instant.HideLoadingScreen();
            // The button stays after a failed or cancelled sign-in, so that the player can try
            // again; only a failure shows a message.
            signIn.On = !answer.IsDone;
            if (answer.IsDone) NetworkSession.Instant.On_rq_facebook_verify();
            else if (!answer.IsCancelled) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.SigningInToTheSocialNetwork));
        });
    }

    void SendAll()
    {
        // Keeps a second press from sending the request twice. PopulateData makes the button
        // usable again if some friend can still have a present.
        sendAll.Usable = false;
        sendingAll.On_rq_send_post_all();
    }

    /// <summary>The list may be shorter than the menu's rows: it is emptied whenever the ranking of friends is asked for anew.</summary>
    static void ShowFriend(PresentCard card, int place)
    {
        // With two friends left, the card for place 2 keeps what it showed before.
        if (place < Friends.Count) card.Show(Friends[place]);
    }

    void PopulateData()
    {
        // If the list arrives during the move, this returns and AfterMoveIn draws it; if it
        // arrives later, AfterMoveIn's call returns here and Ended draws it.
        if (!IsActive || !inFocus || asking.IsOpen) return;
        friends.Count = Friends.Count;
        SendPostMenuModel model = SendPostMenuModel.Instant;
        sent.On = Friends.Count > 0;
        sent.Text = Say.GiftsSentToday(model.sentPresentFBFriendCount, model.sentTotalFBFriendCount);
        // One friend whose last present is at least 86,400 seconds old is enough; at 86,399 it
        // doesn't count yet. An empty list leaves the button unusable.
        sendAll.Usable = Friends.Exists(PresentCard.CanHaveOne);
    }
}
