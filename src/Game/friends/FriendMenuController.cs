/*
 * Shows NetData's list of friends in rows of four cards and keeps them up to date while it is
 * open. InitData asks the server for the list, and PopulateData turns it into rows once the answer
 * is in and the menu has stopped moving; RowList then gets its rows from NewRow and their contents
 * from ShowRow. OnFrame asks from time to time who is online, and ShowPresence refreshes the cards
 * after that and after messages about challenges. Editing is a flag on the cards, set on them
 * together by ShowEditing.
 */
namespace Felthaven.Game.Friends;

/// <summary>The list of the player's friends, who can be challenged or deleted here.</summary>
[Menu("GUI/UI_Lobby/FullScreenMenu/FriendMenu")]
sealed partial class FriendMenuController : MenuController
{
    const int Columns = 4, ListHeight = 564;
    const float ColumnStep = FriendCard.CardWidth + Space.Gap, RowStep = FriendCard.CardHeight + Space.Gap;

    readonly ServerCall<rs_friend_list_end> asking;
    readonly ServerCall<rs_remove_friend> deleting;
    readonly List<FriendCard> cards = [];
    readonly RowList<CardRow> rows;
    readonly Label more = new("", TextStyles.Body) { Key = Say.AskAnOpponentOrAddSomebody, FontSize = 20f, At = new(0f, -264f) };
    readonly MenuButton edit = new(Say.Edit) { Name = "Edit" };
    readonly MenuButton add = new(Say.AddFriend) { Name = "Add friend", Clicked = ReferenceManager.ShowFriendRegisterPopup };
    readonly MenuButton invite = new(Say.Invite) { Name = "Invite", Clicked = ReferenceManager.ShowShareLinkPopup };

    /// <summary>Seconds after which the server is asked again which friends are online.</summary>
    const float LookTime = 5f;

    bool isHere;
    float toLook;

    public FriendMenuController()
    {
        asking = new(this) { IfLost = AskForFriends, Ended = PopulateData };
        deleting = new(this) { Covers = true, IfLost = AskForFriends };
        // As wide as four cards and the three gaps between them. A row's key joins its friends'
        // numbers: row 1 stands for friends 4 to 7, and if friend 2 is deleted, the later ones
        // move up and its key changes, too.
        rows = new(Columns * (int)ColumnStep - (int)Space.Gap, ListHeight, RowStep, NewRow)
        {
            At = new(0f, -78f),
            TrackAway = Space.Near,
            Fill = ShowRow,
            KeyOf = static row => string.Join(',', Friends.Skip(row * Columns).Take(Columns).Select(static friend => friend.userSerial)),
        };
        rows.Nothing.Key = Say.NoFriendsYetAskAnOpponent;
        rows.Nothing.FontSize = 22f;
        edit.Clicked = Edit;
        Window =
        [
            rows,
            new TitleBar(Say.Friends)
            {
                Back = HideView,
                Money = OwnMoney.Labels(ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal),
            },
            edit, add, invite, more,
        ];
    }

    static List<Friend> Friends => NetData.Instant.GameFriends;

    protected override void InitData()
    {
        (isHere, toLook) = (false, 0f);
        more.On = false;
        invite.On = PAM.Instant.isEnableLinkFriend && ReferenceManager.IsHeard(ReferenceManager.ShowShareLinkPopup);
        ShowEditing(false);
        rows.Wait();
        AskForFriends();
    }

    protected override void AfterMoveIn()
    {
        // The list may have come while the menu was still sliding; PopulateData turned it away
        // then, so it is called again.
        isHere = true;
        PopulateData();
    }

    protected override void OnLayout()
    {
        float right = Screen.UnitsWide / 2f - Space.Edge;
        foreach (MenuButton button in (ReadOnlySpan<MenuButton>)[invite, add, edit])
        {
            // A hidden button takes no space. The row is built from right to left, so without
            // Invite the button to add a friend moves to the edge.
            if (!button.On) continue;
            button.At = new(right - button.Width / 2f, 238f);
            right -= button.Width + 12f;
        }
    }

    protected override void OnFrame()
    {
        toLook -= Clock.RealDelta;
        if (!IsActive || toLook > 0f || !NetworkSession.Instant.IsLogin) return;
        // Set only when a question is sent: while the player isn't logged in, toLook stays below
        // 0, and the first frame after the login asks.
        toLook = LookTime;
        NetworkSession.Instant.On_rq_friends_here();
    }

    [Hears] void OnPresence(rs_friends_here message) => ShowPresence();

    /// <summary>
    /// Called when the server has answered a challenge. The friend's card offers to take it back only as long as it stands.
    /// </summary>
    [Hears] void OnAnswer(rs_pvp_invite message) => ShowPresence();

    [Hears] void OnRefused(rs_error message) => ShowPresence();

    [Hears] void OnAgreed(rs_pvp_invited message) => ShowPresence();

    void ShowPresence()
    {
        foreach (FriendCard card in cards) card.ShowPresence();
    }

    [Hears(nameof(ReferenceManager.OpenFriendMenu))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.MenusOutdated))]
    void Renew()
    {
        if (IsActive) AskForFriends();
    }

    void AskForFriends() => FriendMenuModel.RequestGameFriendData(asking);

    /// <summary>
    /// FriendAnswers takes the friend out of the list, so the rows are counted again without asking
    /// the server.
    /// </summary>
    [Hears] void OnDeleteFriendSuccess(rs_remove_friend message) => PopulateData();

    /// <summary>Waits until the menu has slid in: filling the list meanwhile would make it stutter.</summary>
    [Hears(nameof(ReferenceManager.GameFriendDataReady))]
    void PopulateData()
    {
        if (!IsActive || !isHere || asking.IsOpen) return;
        // Rounds up: 9 friends give (9 + 3) / 4 = 3 rows, 8 give 2, and none give 0.
        rows.Count = (Friends.Count + Columns - 1) / Columns;
        edit.On = Friends.Count > 0;
        more.On = Friends.Count is > 0 and <= Columns;
        // With the last friend the edit button goes, too, and the player could no longer end the
        // editing.
        if (!edit.On) ShowEditing(false);
        add.Kind = Friends.Count > 0 ? ButtonKind.Secondary : ButtonKind.Primary;
    }

    void Edit() => ShowEditing(!cards[0].IsEdited);

    void ShowEditing(bool on)
    {
        foreach (FriendCard card in cards) card.IsEdited = on;
    }

    CardRow NewRow()
    {
        CardRow row = new([.. Enumerable.Range(0, Columns).Select(_ => new FriendCard { Deleted = deleting.On_rq_remove_friend })]);
        cards.AddRange(row.Cards);
        return row;
    }

    /// <summary>
    /// Fills a row. If it is the only one, its cards stand in the middle of the screen, and are larger if there is space for that.
    /// </summary>
    static void ShowRow(CardRow row, int place)
    {
        const float Larger = 1.25f;
        bool isOnly = Friends.Count <= Columns;
        int cards = isOnly ? Friends.Count : Columns;
        // Two friends stand half a step to the left and right of the middle, at 1.25 times the
        // size. Three still take less than four columns, 3 x 1.25 = 3.75; four fill the width and
        // keep their size.
        float scale = cards < Columns ? Larger : 1f, down = isOnly ? (ListHeight - RowStep) / 2f - 30f : 0f;
        // Goes through all four cards even for fewer friends, since a row that is filled again may
        // still show a card that has to be off now.
        for (int column = 0; column < Columns; column++)
        {
            int friend = place * Columns + column;
            row.Cards[column].At = new((column - (cards - 1) / 2f) * ColumnStep * scale, -down);
            row.Cards[column].Object.Scale = new Vector3(scale, scale, 1f);
            row.Cards[column].On = friend < Friends.Count;
            if (friend < Friends.Count) row.Cards[column].Show(Friends[friend]);
        }
    }

    sealed class CardRow : Component
    {
        public CardRow(FriendCard[] cards)
        {
            Cards = cards;
            Children = [.. cards];
        }

        public FriendCard[] Cards { get; }
    }
}
