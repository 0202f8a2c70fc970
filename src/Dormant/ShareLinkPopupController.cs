// Dormant until the game can use a social network on a desktop.
using Target = Felthaven.Game.App.Device.ZVRAndroidManager.SNS_SHARELINK_TYPE;

namespace Felthaven.Game.Dormant;

/// <summary>Links for inviting friends to the game, and what the invitations have earned the player so far.</summary>
[Menu("Places/PopupMenu/ShareLinkPopup")]
sealed partial class ShareLinkPopupController : PopupController
{
    const int Wide = 480, MessengerLink = 1, FirstShareLink = 10;

    /// <summary>
    /// The sign and the progress group take the same place in the window, so just one of them is on
    /// at a time.
    /// </summary>
    readonly SceneObject waiting = LoadingSign.Build();
    readonly SceneObject progress = new("Progress");
    readonly ProgressRail gauge = new(Wide) { Name = "Invited", At = new(0f, 44f) };
    readonly Label perFriend = new("", TextStyles.Body.OnChalk()) { Name = "Per friend", Pivot = Pivot.Left, At = new(-Wide / 2f, 82f) };
    readonly Label earned = new("", TextStyles.Item.OnChalk()) { Name = "Earned", Pivot = Pivot.Left, At = new(-Wide / 2f, 8f) };
    readonly Label mostEarned = new("", TextStyles.Item.OnChalk()) { Name = "Most", Pivot = Pivot.Right, At = new(Wide / 2f, 8f) };

    public ShareLinkPopupController()
    {
        gauge.Style = Planes.RailOnChalk;
        gauge.Bar.Fill!.Colour = Palette.QuietOnChalk;
        progress.Children = [gauge, perFriend, earned, mostEarned];
        waiting.Position = new(0f, 44f, 0f);
        Window =
        [
            new PopUpPlane(560, 400),
            new Label("", TextStyles.Title.OnChalk()) { Key = Say.Invite, Pivot = Pivot.Left, At = new(-Wide / 2f, 140f) },
            waiting, progress,
            Button(Target.KakaoLink, Say.ByMessage, -1, 0), Button(Target.Twitter, "Twitter", 1, 0),
            Button(Target.Band, "Band", -1, 1), Button(Target.GooglePlus, "Google+", 1, 1),
            new IconButton("icon_close") { Name = "Close", At = new(272f, 192f), Clicked = HideView },
        ];
    }

    /// <summary>
    /// Puts the waiting sign in place of the progress and then asks for the numbers.
    /// OnReceiveInviteInfoData swaps the two when the answer comes.
    /// </summary>
    protected override void InitData()
    {
        (waiting.On, progress.On) = (true, false);
        NetworkSession.Instant.On_rq_invite_info();
    }

    [Hears(nameof(ReferenceManager.OpenShareLinkPopup))] void Open() => ShowView();

    [Hears(nameof(ReferenceManager.InviteInfoData))]
    void OnReceiveInviteInfoData(rs_invite_info message)
    {
        // The answer can come after the popup was closed, and is then dropped.
        if (!IsActive) return;
        (waiting.On, progress.On) = (false, true);
        // Capped, so that the gauge stays within its rail and the earned amount within the most:
        // 25 invited of at most 20, at 100 each, count as 20 and show 2000.
        int invited = Math.Min(message.inviteCount, message.maxInviteCount);
        // A maximum of 0 would divide by zero. The cast keeps the fraction: 5 of 20 gives 0.25,
        // where whole numbers would give 0.
        gauge.Value = message.maxInviteCount == 0 ? 0f : invited / (float)message.maxInviteCount;
        perFriend.Text = Say.ForEachFriend(AmountText.ConvertNumberText(message.inviteRewardAmount));
        earned.Text = AmountText.ConvertNumberText(invited * message.inviteRewardAmount);
        mostEarned.Text = AmountText.ConvertNumberText(message.maxInviteCount * message.inviteRewardAmount);
    }

    /// <summary>Called with the server's answer. If it confirms the link, the device offers to share it.</summary>
    [Hears(nameof(ReferenceManager.InviteLinkData))]
    void OnReceiveShareLinkData(rs_invite_link message)
    {
        // Comes before the check, so that the loading screen from AskForLink also goes away when
        // the popup is closed or the server refuses.
        PopupManager.Instant.HideLoadingScreen();
        if (!IsActive || message.result != 1) return;
        // The messenger has a type of its own; other types are the target's number plus 10, so 12
        // becomes the target with number 2.
        Target target = message.type == MessengerLink ? Target.KakaoLink : (Target)(message.type - FirstShareLink);
        ZVRAndroidManager.Instant.Open_SNS_ShareLink(target, message.invitelink, NetData.Instant.AccountProfile.account.nickName);
    }

    /// <summary>
    /// Side is -1 or 1 and row counts downwards from 0. Buttons are 232 wide and their columns 248
    /// apart, which leaves 16 between them.
    /// </summary>
    static MenuButton Button(Target target, string text, int side, int row) => new(text)
    {
        Name = $"{target}",
        Width = Wide / 2 - 8,
        At = new(side * (Wide / 4f + 4f), -60f - row * 68f),
        Clicked = () => AskForLink(target),
    };

    static void AskForLink(Target target)
    {
        PopupManager.Instant.AddLoadingScreen(blockInput: false);
        // The messenger's request carries no target; the other one sends the target's number.
        // OnReceiveShareLinkData handles the answer.
        if (target == Target.KakaoLink) NetworkSession.Instant.On_rq_invite_link();
        else NetworkSession.Instant.On_rq_share_link((int)target);
    }
}
