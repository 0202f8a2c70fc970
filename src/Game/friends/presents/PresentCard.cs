namespace Felthaven.Game.Friends.Presents;

/// <summary>A friend, and a button to send them a present, which works once a day.</summary>
sealed class PresentCard : Slab
{
    const long Day = 24 * 60 * 60;

    readonly PlayerLine player = new(rise: 0f) { At = new(-CardPlane.Width / 2f, 2.5f) };
    readonly Label gold = new("", TextStyles.Item) { Pivot = Pivot.Left, At = new(184f, 2.5f) };
    readonly MenuButton send = new(Say.SendGift) { Name = "Send", Width = 168, At = new(CardPlane.Width / 2f - 104f, 2.5f) };

    readonly IRequestSender asker;
    Friend? friend;

    /// <param name="asker">Sends the request for a present, and hears the answer.</param>
    public PresentCard(IRequestSender asker) : base(CardPlane.Style, CardPlane.Width, CardPlane.Height)
    {
        this.asker = asker;
        send.Clicked = Send;
        Children =
        [
            player,
            new Sprite("gold_single", 30, 30) { At = new(162f, 2.5f) },
            gold, send,
        ];
    }

    public static bool CanHaveOne(Friend friend) => friend.elapsePresentTime >= Day;

    public void Show(Friend friend)
    {
        this.friend = friend;
        Name = $"Friend {friend.userSerial}";
        player.Show(friend.userSerial, friend.nickName, friend.profileImageUrl, friend.grade, friend.lvl);
        gold.Text = AmountText.ConvertNumberText(SendPostMenuModel.Instant.sentPresentValue);
        bool canHaveOne = CanHaveOne(friend);
        send.Text = Texts.Get(canHaveOne ? Say.SendGift : Say.Sent);
        send.Usable = canHaveOne;
    }

    /// <summary>
    /// Sends a present. If both are in the social network, the friend first gets a message there. If that can't be sent, there is no
    /// present.
    /// </summary>
    void Send()
    {
        Friend friend = this.friend!;
        SendPostMenuModel today = SendPostMenuModel.Instant;
        FacebookPlatform platform = FacebookPlatform.Instant;
        bool isThere = platform.IsLoggedIn && friend.networkID != 0;
        if (isThere && today.sentPresentFBFriendCount >= today.sentTotalFBFriendCount)
        {
            PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.ThatsAllForToday));
            return;
        }

        send.Usable = false;
        if (isThere)
            platform.SendAppRequest($"{friend.networkID}", Texts.Get(Say.AGiftFromFelthavenIsWaiting), answer => Finish(friend, answer));
        else asker.On_rq_send_post(friend.userSerial);
    }

    void Finish(Friend friend, SocialAnswer answer)
    {
        if (answer.IsDone) asker.On_rq_send_post(friend.userSerial);
        else if (friend == this.friend) send.Usable = true;
        PopupManager.Instant.AddToastMsg(
            null, Texts.Get(answer.IsDone ? Say.YourGiftIsOnItsWay : answer.IsCancelled ? Say.NoGiftWasSent : Say.TheGiftCouldNotBeSent));
    }
}
