// Dormant until the game can use a social network on a desktop.
using System.Globalization;

namespace Felthaven.Game.Dormant;

/// <summary>A friend from the social network who can be invited, or has been.</summary>
sealed class InviteCard : Slab
{
    readonly Portrait face = new("", 63) { At = new(58f - CardPlane.Width / 2f, 2.5f) };
    readonly Label name = new("", TextStyles.Rank) { Pivot = Pivot.Left, At = new(118f - CardPlane.Width / 2f, 2.5f) };
    readonly MenuButton invite = new(Say.Invite) { Name = "Invite", Width = 168, At = new(CardPlane.Width / 2f - 104f, 2.5f) };

    NetworkFriend? friend;

    public InviteCard(Action<NetworkFriend> invites) : base(CardPlane.Style, CardPlane.Width, CardPlane.Height)
    {
        invite.Clicked = () =>
        {
            invite.Usable = false;
            invites(friend!);
        };
        Children = [face, name, invite];
    }

    public void Show(NetworkFriend friend, bool isInvited)
    {
        this.friend = friend;
        Name = $"Friend {friend.userid}";
        name.Text = friend.nickname;
        face.Face = DrawnFaces.Of(long.TryParse(friend.userid, CultureInfo.InvariantCulture, out long number) ? number : 0);
        NetData.Instant.DownloadPicture(friend.profileImageUrl, face);
        invite.Usable = !isInvited;
    }
}
