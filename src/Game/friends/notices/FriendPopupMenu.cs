namespace Felthaven.Game.Friends.Notices;

/// <summary>Shows notices about friends in the lobby: invitations, requests and their answers, the newest in front.</summary>
public sealed partial class FriendPopupMenu : Component
{
    readonly List<FriendNotice> open = [];

    /// <summary>Null outside the lobby.</summary>
    public static FriendPopupMenu? Instant { get; private set; }

    static FriendMenuModel Friends => FriendMenuModel.Instant;

    static Matching1v1Controller? Matching => UIControllerManager.Find<Matching1v1Controller>();

    /// <summary>Whether the player's next match is about to begin, or may begin at any moment.</summary>
    static bool HasMatch => Matching is { } matching && (matching.IsOnTheWay || matching.IsBetweenRounds);

    /// <summary>Whether notices may be shown: not during the tutorial, nor when a match is about to begin.</summary>
    static bool CanListen => UIControllerManager.Instant is { isReady: true }
        && !TutorialManager.IsTutorialMode && !PopupManager.Instant.BlockCreatePopup && !HasMatch;

    public bool HasOpenNotice => open.Exists(static notice => notice is { IsClosing: false, IsFolded: false });

    /// <summary>Whether an open notice covers title and money of a menu.</summary>
    public bool CoversTitle => HasOpenNotice && !FriendNotice.IsAtHome;

    /// <summary>
    /// Called for the back key: closes the newest notice that isn't folded up, and declines if it is an invitation. False if there is none.
    /// </summary>
    public bool HideView()
    {
        if (open.FindLast(static notice => notice is { IsClosing: false, IsFolded: false }) is not { } newest) return false;
        Answer(newest, yes: false);
        return true;
    }

    /// <summary>Closes all invitations, because no friend waits for an answer any more.</summary>
    /// <param name="friend">The friend whose invitations to close; 0 for everybody's.</param>
    public void ForgetInvitations(long friend = 0) =>
        open.FindAll(notice => notice.News.IsInvitation && (friend == 0 || notice.News.Player == friend))
            .ForEach(static notice => notice.Close());

    protected override void OnCreated() => Instant = this;

    /// <summary>Loads the list of friends: after a match the game offers a friend request only if the opponent isn't in it.</summary>
    protected override void OnStart()
    {
        if (NetData.Instant.GameFriends.Count == 0) FriendMenuModel.RequestGameFriendData();
    }

    /// <summary>Keeps unanswered friend requests, to show them again after the match.</summary>
    protected override void OnDestroyed()
    {
        Friends.News.InsertRange(
            0, from notice in open where !notice.IsClosing && notice.News.Kind == FriendNewsKind.Request select notice.News);
        if (Instant == this) Instant = null;
    }

    protected override void OnFrame()
    {
        open.RemoveAll(static notice => !notice.IsAlive());
        foreach (FriendNotice notice in open)
            if (notice.News.IsOver || (notice.News.IsInvitation && HasMatch)) notice.Close();
        if (Friends.News.Count == 0 || !CanListen) return;
        Friends.News.RemoveAll(static news => news.IsOver);
        int next = Friends.News.FindIndex(CanShow);
        if (next < 0) return;
        FriendNews news = Friends.News[next];
        Friends.News.RemoveAt(next);
        Show(news);
    }

    /// <summary>
    /// A new friendship waits for the list of friends, which has the name. Friendships are shown one at a time, and so are requests, since
    /// many may come at once; only a player who asks again isn't kept waiting behind their own first request. Both also wait while an
    /// invitation is open, which news about the same player would replace.
    /// </summary>
    bool CanShow(FriendNews news) => news.Kind switch
    {
        FriendNewsKind.Friendship =>
            FriendMenuModel.Find(news.Player) != null && !open.Exists(notice => notice.News.IsInvitation || notice.News.Kind == news.Kind),
        FriendNewsKind.Request => !open.Exists(notice =>
            notice.News.IsInvitation || (notice.News.Kind == FriendNewsKind.Request && notice.News.Player != news.Player)),
        _ => true,
    };

    void Show(FriendNews news)
    {
        // A new notice replaces an older one about the same player.
        foreach (FriendNotice old in open)
            if (old.News.Player == news.Player) old.Close();
        FriendNotice notice = new(news, Answer);
        open.Add(notice);
        Children = [notice];
        PopupManager.Instant.MoveToast();
    }

    void Answer(FriendNotice notice, bool yes)
    {
        if (notice.IsClosing) return;
        FriendNews news = notice.News;
        if (news.IsInvitation) Friends.Challenged.Remove(news.Player);
        // If the player can't enter the room, a message says why, and the friend gets a refusal.
        bool comes = yes && (!news.IsInvitation || CanEnter(news.Room));
        notice.Close();
        if (news.Kind == FriendNewsKind.Request && comes)
        {
            Friends.Accepted = news;
            NetworkSession.Instant.On_rq_invite_friend_serial(news.Player);
        }

        if (!news.IsInvitation) return;
        if (!comes)
        {
            Decline(news);
            return;
        }

        Come(news);
    }

    /// <summary>
    /// Called when the player has challenged a friend whose invitation to the same room was still open: that counts as a yes to it.
    /// </summary>
    public void Agree(long friend)
    {
        if (!CanListen) return;
        if (FindInvitation(friend) is not { } invitation || !CanEnter(invitation.Room)) return;
        Friends.News.Remove(invitation);
        Come(invitation);
    }

    /// <summary>
    /// Called when the friend had already challenged the player to another room. If both did so at once, the friend's challenge was shown
    /// as a yes to the player's own.
    /// </summary>
    public void TurnIntoInvitation(long friend)
    {
        if (FindInvitation(friend) is not { Kind: FriendNewsKind.Confirmation } yes) return;
        Friends.News.Remove(yes);
        Friends.News.Add(yes with { Kind = FriendNewsKind.Invitation, Lasts = FriendNews.TimeToAnswer });
    }

    /// <summary>The friend's invitation or yes, whether it is on the screen or still waits to be shown.</summary>
    FriendNews? FindInvitation(long friend)
    {
        return Friends.News.Find(IsTheirs) ?? open.Find(notice => !notice.IsClosing && IsTheirs(notice.News))?.News;

        bool IsTheirs(FriendNews news) => news.IsInvitation && news.Player == friend;
    }

    /// <summary>Accepts one invitation, and declines all others.</summary>
    void Come(FriendNews invitation)
    {
        foreach (FriendNotice notice in open)
        {
            if (notice.IsClosing || !notice.News.IsInvitation) continue;
            if (notice.News != invitation) Decline(notice.News);
            notice.Close();
        }

        Run(EnterMatching(invitation));
    }

    static void Decline(FriendNews invitation) => NetworkSession.Instant.On_rq_pvp_accept(0, invitation.Player);

    static bool CanEnter(int number)
    {
        if (TableUtil.Find<BS_GAMETABLE>(number) is not { } room)
        {
            PopupManager.Instant.AddMsgBoxOk(null, Texts.Get(Say.ThisRoomIsClosed), Wording.OK);
            return false;
        }

        if (!room.game_ServiceType) return !RoomUtils.IsEntranceFeeCheckFail(room);
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThisIsNotOpenYetPlease));
        return false;
    }

    /// <summary>Opens the waiting screen before accepting the invitation, since the match may begin at once.</summary>
    static IEnumerator<Wait> EnterMatching(FriendNews invitation)
    {
        BackButtonManager.Instant.CloseAllActive();
        yield return Wait.Until(static () => !BackButtonManager.Instant.CloseMenuLoop);
        RoomUtils.SetGameInfo(invitation.Room);
        Matching?.EnterMatching1v1(invitation.Player);
        NetworkSession.Instant.On_rq_pvp_accept(1, invitation.Player);
    }
}
