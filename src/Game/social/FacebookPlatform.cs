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

    public bool IsLoggedIn => false;

    public void Initialize() { }
}
