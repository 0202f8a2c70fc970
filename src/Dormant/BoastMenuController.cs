// Dormant until the game can use a social network on a desktop.
namespace Felthaven.Game.Dormant;

/// <summary>Lets the player announce a win, in a post for everybody or in messages to single friends.</summary>
[Menu("Places/PopupMenu/BoastMenu")]
sealed partial class BoastMenuController : PopupController
{
    const int Wide = 800, High = 600, Low = 380, ListHeight = 420;
    /// <summary>
    /// Edge counts from the middle: 40 - 800 / 2 = -360, which is 40 inside the left side.
    /// </summary>
    const float Step = CardPlane.Height + Space.Gap, Edge = 40f - Wide / 2f;

    readonly PopUpPlane plane = new(Wide, High);
    readonly SceneObject head = new("Head");
    readonly Label title = new("", TextStyles.Title.OnChalk()) { Pivot = Pivot.Left };
    readonly IconButton back = new("icon_back") { Name = "Back", At = new(Edge + 26f, -58f) };
    readonly SceneObject winner = new("Winner");
    readonly Label words = new("", TextStyles.Question.OnChalk()) { Name = "Words", LineWidth = 640, At = new(0f, 26f) };
    readonly RowList<BoastCard> friends;

    /// <summary>
    /// Rows appear only once both are true. InitData clears the first, and Show the second whenever
    /// it turns to the friends.
    /// </summary>
    bool inFocus, dataReady;

    public BoastMenuController()
    {
        SocialPlatformController sharing = new(() => FacebookPlatform.Instant.SetMediateCallback(CloseOnceTold));
        back.Clicked = SwitchMode;
        winner.Children =
        [
            words,
            new MenuButton(Say.Post, ButtonKind.Primary, ButtonSize.Large)
            {
                Name = "Post",
                Width = 300,
                At = new(-166f, -110f),
                Clicked = () => sharing.ShareStory(FacebookPlatform.PostType.Winner),
            },
            new MenuButton(Say.TellFriends, ButtonKind.OnChalk, ButtonSize.Large)
            {
                Name = "Tell friends",
                Width = 300,
                At = new(166f, -110f),
                Clicked = SwitchMode,
            },
        ];
        friends = new(BoastCard.CardWidth, ListHeight, Step, () => new BoastCard(AskBefore), isOnChalk: true)
        {
            At = new(0f, -36f),
            Fill = ShowFriend,
        };
        friends.Nothing.Key = Say.WhoeverHasFriendsCanSendThem;
        head.Children = [title, back, new IconButton("icon_close") { Name = "Close", At = new(Wide / 2f - 8f, -8f), Clicked = HideView }];
        Window = [plane, head, winner, friends];
    }

    static List<Friend> Friends => NetData.Instant.KAppFriends;

    static string Message => FacebookPlatform.GetPostMessage(FacebookPlatform.PostType.Winner);

    /// <summary>Returns from the list of friends to the win, if the player came from there; otherwise closes the menu.</summary>
    public override void GoBack()
    {
        if (back.On) SwitchMode();
        else HideView();
    }

    /// <summary>
    /// Holds the rows back until AfterMoveIn, even if the data arrives earlier.
    /// </summary>
    protected override void InitData() => inFocus = false;

    protected override void AfterMoveIn()
    {
        inFocus = true;
        PopulateData();
    }

    [Hears(nameof(ReferenceManager.OpenBoastMenu))]
    void Open(bool fromMatchWin)
    {
        // Cleared before Show, which places the title by it. GoBack then closes the menu, even if
        // it opened on the friends.
        back.On = false;
        ShowView();
        Show(fromMatchWin);
    }

    [Hears(nameof(ReferenceManager.KakaoFriendDataReady))]
    void DataReady()
    {
        dataReady = true;
        PopulateData();
    }

    void SwitchMode()
    {
        back.On = !back.On;
        // The button is on only on the friends' page reached from the win, so turning it on leads
        // there and turning it off leads back.
        Show(won: !back.On);
    }

    void Show(bool won)
    {
        (winner.On, friends.On) = (won, !won);
        plane.Height = won ? Low : High;
        // Keeps the head at the plane's upper edge: 190 for the win, 300 for the friends.
        head.Position = new(0f, plane.Height / 2f, 0f);
        title.Text = Texts.Get(won ? Say.ShowYourWin : Say.TellFriends);
        title.At = new(back.On ? Edge + 72f : Edge, -58f);
        words.Text = Message;
        if (won) return;
        // Cleared ahead of the request, so that data reported during the call itself still counts.
        dataReady = false;
        friends.Wait();
        FriendMenuModel.Instant.RequestKakaoFriendData();
    }

    void PopulateData()
    {
        // The move and the data may finish in either order, so both call this and the later one
        // fills the list. The list may also be hidden again by then, if the player went back to
        // the win.
        if (!IsActive || !inFocus || !dataReady || !friends.On) return;
        friends.Count = Friends.Count;
    }

    /// <summary>Does nothing if the list has been emptied since its rows were counted: other menus reload it, too.</summary>
    static void ShowFriend(BoastCard card, int place)
    {
        if (place < Friends.Count) card.Show(Friends[place]);
    }

    void AskBefore(Friend friend) => PopupManager.Instant.AddMsgBoxOkCancel(
        () => Tell(friend), null, Say.TellAboutIt(friend.nickName), Texts.Get(Say.TellFriends), Texts.Get(Say.NotNow));

    void Tell(Friend friend) => FacebookPlatform.Instant.SendAppRequest($"{friend.networkID}", Message, answer =>
    {
        // MayHear then refuses this friend until midnight: one told at 23:50 may be told again ten
        // minutes later.
        if (answer.IsDone) BoastMenuModel.Instant.HasHeard(friend.networkID);
        else if (!answer.IsCancelled) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.PostingFailedPleaseTryAgain));
        // The answer may come after the menu has closed or gone back to the win; PopulateData then
        // leaves the list alone.
        PopulateData();
    });

    void CloseOnceTold(SocialAnswer answer)
    {
        // A failed or cancelled post leaves the menu open for another try.
        if (answer.IsDone) HideView();
    }
}
