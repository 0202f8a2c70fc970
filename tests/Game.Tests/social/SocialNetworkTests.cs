/*
 * Checks what the game does with a social network, first with none set and then with a scripted
 * one. The nested Network stands in for the service: it picks an answer by words in the path and
 * calls back before the request returns. So sign-in and friend lists can be checked straight after
 * the call, while the question before a post needs a frame to appear. What the script records, the
 * pages asked for and the text written, is compared with what the game keeps.
 */
using System.Text.Json.Nodes;
using Felthaven.Game.Tests.State;
using static Felthaven.Game.Social.FacebookPlatform;

namespace Felthaven.Game.Tests.Social;

public sealed class SocialNetworkTests : StateTest
{
    static FacebookPlatform Platform => FacebookPlatform.Instant;

    /// <summary>Without a network, a login counts as cancelled by the player.</summary>
    [Fact]
    public void Requests_to_a_missing_social_network_still_get_an_answer()
    {
        // The list pattern below also fixes the number of answers: one for the login and one for
        // the friends, in that order.
        List<SocialAnswer> heard = [];
        Platform.Login(heard.Add);
        Platform.GetAppFriends(heard.Add);
        Assert.True(heard is [{ IsCancelled: true }, { IsDone: false }]);
        // The server is told that the friend list has ended even though no friend was found.
        Assert.Contains(nameof(rq_facebook_friend_list_end), Asked());
        ReferenceManager.ShowKakaoStorySharePopup(PostType.Winner);
        // A popup could appear a frame later than the call, so a frame has to pass before its
        // absence means anything.
        Run(0.02);
        Assert.Empty(BackButtonManager.Instant.GlobalPopups);
    }

    [Fact]
    public void Friends_in_the_social_network_come_in_pages_and_posts_need_the_players_consent()
    {
        Network network = new();
        Platform.Network = network;
        int done = 0;
        Platform.Login(answer => done += answer.IsDone ? 1 : 0);
        Assert.Equal(("Mika", "https://example.org/mika"), (Platform.MyInfo.nickName, Account.profileURL));
        Platform.GetAppFriends(answer => done += answer.IsDone ? 1 : 0);
        // A total of 250 leads to four page requests but to one callback for the whole list, so
        // done is 2 with the login.
        Assert.Equal((2, 4), (done, network.Pages.Count));
        Assert.Equal(["0", "100", "200", "300"], State.KAppFriendsRawData);

        Platform.GetInvitableFriends(answer => done += answer.IsDone ? 1 : 0);
        Assert.Equal((3, new NetworkFriend("7", "Otto", "https://example.org/otto")), (done, Assert.Single(State.KNoAppFriends)));

        ShareInfoModel.Instant.SetWinnerInfo(GameMode.Mode8Ball, "Back Porch", 228);
        ReferenceManager.ShowKakaoStorySharePopup(PostType.Winner);
        Run(0.02);
        GenericPopup question = Assert.Single(BackButtonManager.Instant.GlobalPopups);
        // Opening the question must not post anything yet; the text goes out after the accept
        // button is clicked.
        Assert.Equal("", network.Written);
        Pointer.Press(question.AcceptButton, false);
        Pointer.Click(question.AcceptButton);
        Assert.Equal(GetPostMessage(PostType.Winner), network.Written);
        Platform.Logout();
        Assert.Equal("", Platform.MyInfo.nickName);
    }

    sealed class Network : SocialNetwork
    {
        public List<string> Pages { get; } = [];

        public string Written { get; private set; } = "";

        public override bool MayPublish => true;

        public override void Login(string permission, Action<SocialAnswer> then) => then(new SocialAnswer());

        public override void Get(string path, Action<SocialAnswer> then)
        {
            // The order of these checks matters: a path with neither word is taken for a page of
            // friends, so a new kind of request would raise the page count that the test compares.
            if (path.Contains("locale", StringComparison.Ordinal))
            {
                then(Answer("""{ "name": "Mika", "picture": { "data": { "url": "https://example.org/mika" } } }"""));
                return;
            }

            if (path.Contains("invitable", StringComparison.Ordinal))
            {
                then(Answer("""{ "invitable_friends": { "data": [{ "id": "7", "name": "Otto", "picture": { "data": { "url": "https://example.org/otto" } } }] } }"""));
                return;
            }

            // Added before answering, because the friend's id comes from the count: the first page
            // gives 0, the fourth 300.
            Pages.Add(path);
            then(Answer($$"""{ "friends": { "data": [{ "id": "{{(Pages.Count - 1) * 100}}" }], "summary": { "total_count": 250 } } }"""));
        }

        public override void Post(string message, Action<SocialAnswer> then)
        {
            Written = message;
            then(new SocialAnswer());
        }

        static SocialAnswer Answer(string text) => new() { Data = JsonNode.Parse(text) };
    }
}
