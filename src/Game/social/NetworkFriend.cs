namespace Felthaven.Game.Social;

/// <summary>A friend in the social network whom the player could invite.</summary>
/// <param name="userid">The friend's id in the network.</param>
/// <param name="nickname">The friend's name in the network.</param>
/// <param name="profileImageUrl">Address of the friend's picture.</param>
public sealed record NetworkFriend(string userid, string nickname, string profileImageUrl);
