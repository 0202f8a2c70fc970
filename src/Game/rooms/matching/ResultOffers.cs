/*
 * Offers follow-ups to a finished match. Show decides afresh which buttons appear and resets the
 * friend button, because Befriend and ShowFriendship leave it unusable and the latter also fades
 * it out. A press on it sends the request at once, while the fade waits until ShowFriendship is
 * called. Sharing hands the match's data to the share model before its menu opens.
 */
namespace Felthaven.Game.Rooms.Matching;

/// <summary>
/// Buttons beside a result: share it, befriend the opponent, or see something new. Each is shown only if it leads somewhere.
/// </summary>
sealed class ResultOffers : Component
{
    const string TimesOffered = "addFriendNotice";

    readonly IconButton share = new("icon_share") { Name = "Share", At = new Vector2(-498f, 68f), Clicked = Share };
    readonly IconButton friend = new("icon_add_friend") { Name = "Add friend", At = new Vector2(498f, 68f) };
    readonly Badge news = new("!") { At = new Vector2(24f, 24f) };
    readonly AlphaTween fade = new() { Enabled = false };
    readonly AfterMatchNotice notice;

    /// <param name="leaveFor">Closes this screen and opens another one.</param>
    public ResultOffers(Action<Action> leaveFor)
    {
        notice = new AfterMatchNotice(leaveFor) { At = new Vector2(608f, 312f) };
        friend.Clicked = Befriend;
        friend.With = [fade];
        friend.Children = [news];
        Children = [share, friend, notice];
        Hide();
    }

    static NetData State => NetData.Instant;

    public void Hide() => share.On = friend.On = notice.On = false;

    public void Show()
    {
        share.On = ReferenceManager.IsHeard(ReferenceManager.ShowBoastMenu);
        notice.Look();
        friend.On = ReferenceManager.IsHeard(ReferenceManager.ShowFriendMenu)
            && !State.GameFriends.Exists(static one => one.userSerial == State.MatchPlayer.serialID);
        // A hidden button returns here, so it does not count as an offer.
        if (!friend.On) return;
        (friend.Usable, friend.Alpha, fade.Enabled) = (true, 1f, false);
        // The badge depends on the count before this offer: with a limit of 3, stored counts 0, 1
        // and 2 show it, and 3 does not.
        int offered = PrefsX.GetInt(TimesOffered);
        news.On = offered < PAM.Instant.AddFriendNoticeLimit;
        PrefsX.SetInt(TimesOffered, offered + 1);
    }

    /// <summary>Fades the button out when the opponent has become a friend.</summary>
    public void ShowFriendship()
    {
        friend.Usable = false;
        TweenUtils.Set(fade, friend.Alpha, 0f, 0.5f, Curve.EaseIn);
    }

    void Befriend()
    {
        // Disabled before the request goes out, so that a second press can't send another.
        friend.Usable = news.On = false;
        NetworkSession.Instant.On_rq_invite_friend_serial(State.MatchPlayer.serialID);
        Matching1v1Controller.Announce(Texts.Get(Say.YourFriendRequestHasBeenSent));
    }

    static void Share()
    {
        // The prize is capped before the cast: 3,000,000,000 is passed as 2,147,483,647 instead of
        // overflowing.
        ShareInfoModel.Instant.SetWinnerInfo(
            GlobalGameData.Instant.gameMode,
            Texts.Get(RoomUtils.currentGameTable?.game_RoomName),
            (int)Math.Min(State.MatchPrize, int.MaxValue));
        ReferenceManager.ShowBoastMenu(true);
    }
}
