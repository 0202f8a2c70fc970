using System.Text.Json.Nodes;

namespace Felthaven.Game.Social;

/// <summary>The player's account in a social network: signing in, friends who play this game, and posts.</summary>
public sealed partial class FacebookPlatform : MonoSingleton<FacebookPlatform>
{
    /// <summary>How many friends are asked for at a time.</summary>
    const int limitSize = 100;

    const string NameKey = "FacebookName", PictureKey = "FacebookProfile";

    Action<SocialAnswer>? mediateCallback;

    /// <summary>The post that waits for the player's permission.</summary>
    PostType backupType;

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

    /// <summary>The player's account in the social network.</summary>
    public readonly record struct FacebookUserInfo(string accessToken, string userId, string nickName, string profileURL);

    /// <summary>The device's access to a social network. By default there is none.</summary>
    public SocialNetwork Network { get; set; } = new();

    public bool IsLoggedIn => Network.IsLoggedIn;

    public FacebookUserInfo MyInfo =>
        new(Network.Access.Token, Network.Access.User, PrefsX.GetString(NameKey), PrefsX.GetString(PictureKey));

    /// <summary>How many friends from the social network the player has invited.</summary>
    public int FacebookInviteCount { get; set; }

    /// <summary>Loads the profile of a player who is still signed in to the social network from an earlier run.</summary>
    public void Initialize()
    {
        Network.Begin(static isGameShown => Clock.Scale = isGameShown ? 1f : 0f);
        if (IsLoggedIn) GetMyProfile();
    }

    /// <param name="callback">Called with the result. After a successful login, the player's profile is loaded first.</param>
    public void Login(Action<SocialAnswer> callback)
    {
        mediateCallback = callback;
        Network.Login("public_profile", answer =>
        {
            if (answer.IsDone) GetMyProfile();
            else Finish(answer);
        });
    }

    public void Logout()
    {
        Network.Logout();
        PrefsX.DeleteKey(NameKey);
        PrefsX.DeleteKey(PictureKey);
    }

    /// <summary>Loads the player's friends in the social network, then asks for the friends' ranking.</summary>
    public void GetAppFriends(Action<SocialAnswer>? callback)
    {
        mediateCallback = callback;
        NetData.Instant.KAppFriendsRawData.Clear();
        GetFriendsFrom(0);
    }

    public void LogPurchaseEvent(float price, string currency) => Network.LogPurchase(price, currency);

    /// <summary>Runs an action that posts in the player's name, once the player has allowed such posts.</summary>
    public void WhenAllowed(Action act)
    {
        if (Network.MayPublish) act();
        else Network.Login("publish_actions", answer =>
        {
            if (answer.IsDone) act();
        });
    }

    /// <summary>The text of a post in the player's name.</summary>
    public static string GetPostMessage(PostType type)
    {
        ShareInfoModel info = ShareInfoModel.Instant;
        return type switch
        {
            PostType.MiniGame =>
                Say.IWonWithThe(info.MoneySourceText, $"{AmountText.ConvertNumberText(info.EarnedAmount)} {info.PrizeTypeText}"),
            PostType.LevelUP => Say.IHaveReachedLevel(info.Level),
            PostType.Winner => Say.IWonAMatch(
                info.GameModeText,
                info.CurrentRoomName,
                $"{AmountText.ConvertNumberText(info.WonAmount)}{Texts.Get(Say.GoldBehindAmount)}"),
            PostType.Ranking => Say.IAmNumberInThe(info.MyLeagueName, info.MyLeagueRank),
            PostType.ReverseRanking => Say.IOvertookAFriendAndAm(info.MyRank),
            _ => "",
        };
    }

    protected override void OnCreated()
    {
        Listen();
        Ready();
    }

    protected override void OnDestroyed() => StopListening();

    void GetMyProfile() => Network.Get("me?fields=name,picture.width(200).height(200),locale", answer =>
    {
        if (answer.IsDone)
        {
            if (answer.Find("name") is { } name) PrefsX.SetString(NameKey, $"{name}");
            PrefsX.SetString(PictureKey, $"{answer.Find("picture", "data", "url")}");
            NetData.Instant.AccountProfile.account.profileURL = MyInfo.profileURL;
        }
        else
        {
            LogFile.Write($"The player's profile in the social network can't be read: {answer.Error}");
            if (IsLoggedIn) Logout();
        }

        Finish(answer);
    });

    void GetFriendsFrom(int offset) =>
        Network.Get($"me?fields=friends.offset({offset}).limit({limitSize}){{id,name,picture.width(100).height(100){{url}}}}", answer =>
        {
            if (answer.IsDone && answer.Find("friends", "data") is JsonArray friends)
            {
                foreach (JsonNode? friend in friends) NetData.Instant.KAppFriendsRawData.Add($"{friend?["id"]}");
                if (answer.Find("friends", "summary", "total_count") is { } count && offset < count.GetValue<int>())
                {
                    GetFriendsFrom(offset + limitSize);
                    return;
                }
            }

            // The friends' ranking needs the whole list, which is complete only now.
            RankingMenuModel.Instant.RequestRankData(RankType.FRIEND);
            Finish(answer);
        });

    /// <summary>Posts in the player's name need their permission, and are shown to them each time before they are sent.</summary>
    [Hears(nameof(ReferenceManager.OpenKakaoStorySharePopup))]
    void OnReceiveTimelinePost(PostType type)
    {
        backupType = type;
        WhenAllowed(AskToPost);
    }

    void AskToPost() => PopupManager.Instant.AddMsgBoxOkCancel(
        Post, null, GetPostMessage(backupType), Texts.Get(Say.Ok), Texts.Get(Say.Cancel), playEndAnimation: false, instantCallback: true);

    void Post()
    {
        PopupManager.Instant.AddLoadingScreen(blockInput: true);
        Network.Post(GetPostMessage(backupType), answer =>
        {
            PopupManager.Instant.HideLoadingScreen();
            PopupManager.Instant.AddToastMsg(null, Texts.Get(answer.IsDone ? Say.Posted : Say.PostingFailedPleaseTryAgain));
            Finish(answer);
        });
    }

    void Finish(SocialAnswer answer) => mediateCallback?.Invoke(answer);
}
