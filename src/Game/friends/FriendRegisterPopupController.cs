/*
 * Turns a typed nickname into a friend request: the button and the field's submit both lead to
 * OnClickNicknameRegisterButton, which trims the text and sends it through the asking call. The
 * server's answer comes back to FriendRegistered, which has the friend list loaded anew and closes
 * the popup. InitData puts button and field back to their starting state.
 */
namespace Felthaven.Game.Friends;

/// <summary>Sends a friend request to a player whose nickname is typed in.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/FriendNotification/FriendRegisterPopup")]
sealed partial class FriendRegisterPopupController : PopupController
{
    const int MostLetters = 16, Wide = 480;

    readonly ServerCall<rs_invite_friend_nickname> asking;
    readonly InputField nickname = new("", Wide)
    {
        Name = "Nickname",
        IsOnChalk = true,
        Limit = MostLetters,
        Height = 60,
        Indent = 24,
        At = new(0f, 2f),
    };
    readonly MenuButton ask = new(Say.SendRequest, ButtonKind.Primary, ButtonSize.Large) { Name = "Ask", Width = Wide, At = new(0f, -84f) };

    public FriendRegisterPopupController()
    {
        asking = new(this) { Covers = true };
        ask.Clicked = OnClickNicknameRegisterButton;
        nickname.Submitted = _ => OnClickNicknameRegisterButton();
        Window =
        [
            new PopUpPlane(560, 312),
            new Label("", TextStyles.Title.OnChalk()) { Key = Say.AddFriend, Pivot = Pivot.Left, At = new(-Wide / 2f, 100f) },
            new Label("", TextStyles.Label.OnChalk().Quiet()) { Key = Say.AFriendsNickname, Pivot = Pivot.Left, At = new(-Wide / 2f, 54f) },
            nickname, ask,
            new IconButton("icon_close") { Name = "Close", At = new(272f, 148f), Clicked = HideView },
        ];
    }

    protected override void InitData()
    {
        // FriendRegistered leaves the button unusable, so without this it couldn't be pressed at
        // the next opening.
        ask.Usable = true;
        nickname.Value = "";
        nickname.Input.Focused = true;
    }

    [Hears(nameof(ReferenceManager.OpenFriendRegisterPopup))] void Open() => ShowView();

    [Hears]
    void FriendRegistered(rs_invite_friend_nickname message)
    {
        // An answer that comes when the popup isn't active is dropped: no message appears, and the
        // friend list isn't asked for.
        if (!IsActive) return;
        ask.Usable = false;
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YourFriendRequestHasBeenSent));
        FriendMenuModel.RequestGameFriendData();
        HideView();
    }

    void OnClickNicknameRegisterButton()
    {
        // " Ann " is sent as "Ann", and a name of spaces alone counts as empty, so no request goes
        // out.
        string name = nickname.Value.Trim();
        if (name == "") PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.PleaseEnterANickname));
        else asking.On_rq_invite_friend_nickname(name);
    }
}
