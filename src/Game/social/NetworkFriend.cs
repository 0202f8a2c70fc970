namespace Felthaven.Game.Social;

/// <summary>Somebody whom the player could invite.</summary>
/// <param name="userid">His number in the network.</param>
/// <param name="nickname">His name there.</param>
/// <param name="profileImageUrl">Where his picture lies.</param>
public sealed record NetworkFriend(string userid, string nickname, string profileImageUrl);
