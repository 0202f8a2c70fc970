namespace Felthaven.Game.Social;

/// <summary>The social network. A desktop has no part of it, so nobody is ever signed in there.</summary>
public sealed class FacebookPlatform : MonoSingleton<FacebookPlatform>
{
    /// <summary>What a shared text is about.</summary>
    public enum PostType
    {
        None,
        MiniGame,
        LevelUP,
        Winner,
        Ranking,
        ReverseRanking,
        BuyGoods,
        WithVideo,
        WithVideoLink,
    }

    /// <summary>Who is signed in there.</summary>
    public readonly record struct FacebookUserInfo(string accessToken, string userId, string nickName, string profileURL);

    public bool IsLoggedIn => false;

    public FacebookUserInfo MyInfo => new("", "", "", "");

    /// <summary>Friends that the player has invited from there.</summary>
    public int FacebookInviteCount { get; set; }

    public void Initialize() { }
}
