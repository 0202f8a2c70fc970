// Dormant until the game can use a social network on a desktop.
namespace Felthaven.Game.Dormant;

/// <summary>A friend whom the player can tell about a win.</summary>
sealed class BoastCard : Slab
{
    public const int CardWidth = 720;

    readonly PlayerLine player = new(rise: 0f) { At = new(-CardWidth / 2f, 2.5f) };
    readonly MenuButton tell = new(Say.TellFriends) { Name = "Tell", Width = 168, At = new(CardWidth / 2f - 104f, 2.5f) };

    Friend? friend;

    public BoastCard(Action<Friend> clicked) : base(CardPlane.Style, CardWidth, CardPlane.Height)
    {
        tell.Clicked = () => clicked(friend!);
        Children = [player, tell];
    }

    public void Show(Friend friend)
    {
        this.friend = friend;
        Name = $"Friend {friend.userSerial}";
        player.Show(friend.userSerial, friend.nickName, friend.profileImageUrl, friend.grade, friend.lvl);
        tell.Usable = BoastMenuModel.Instant.MayHear(friend.networkID);
    }
}
