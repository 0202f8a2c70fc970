/*
 * Follows invitations and presents between three sides: a menu made from its template, a social
 * network that answers at once, and a server whose messages the tests play. A press of a button
 * goes to the network or the server, and the tests check which requests follow from the answer.
 * Make subscribes each menu to the server's messages, so it must come before Hear, and the tests
 * end by unsubscribing it.
 */
using System.Text.Json.Nodes;
using Felthaven.Game.Tests.App.Device;
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.Social;

public sealed class InvitationTests : StateTest
{
    /// <summary>
    /// Kept in a field, so that the tests can set its error and read its count while the platform
    /// uses it.
    /// </summary>
    readonly Network network = new();

    public InvitationTests()
    {
        FacebookPlatform.Instant.Network = network;
        GameStart.SetUp();
    }

    [Fact]
    public void Each_friend_whom_an_invitation_reaches_is_counted_and_nobody_gets_two()
    {
        Controller menu = Make("Places/FullScreenMenu/AddFriendMenu");
        menu.ShowView();
        using Hand hand = new();
        hand.Until("Otto can be invited", () => hand.Find("Invite") != null, seconds: 3);
        Asked();
        hand.Press("Invite");
        Run(0.1);
        // The network names "12,abc,0,34" as reached. What is no number, and the 0, must be left
        // out of the request.
        Assert.Equal([12L, 34L], Requests<rq_invite_facebook_friend>().Select(static request => request.invitedFriendFacebookID));
        Hear(new rs_invite_facebook_friend { inviteFacebookFriendCount = 2 });
        Assert.Equal(2, FacebookPlatform.Instant.FacebookInviteCount);
        // Otto has been invited, so his button may not be used a second time.
        Assert.False(menu.Object.GetAllInChildren<MenuButton>().First(static button => button.Name == "Invite").Usable);

        menu.HideView();
        Run(1);
        menu.ShowView();
        // Opening the menu again must not ask the network for the friends once more, or Otto could
        // be offered anew.
        Assert.Equal(1, network.Requests);
        menu.Unsubscribe();
    }

    [Fact]
    public void The_server_hears_of_a_present_once_the_network_has_delivered_it()
    {
        Controller menu = Make("GUI/UI_Lobby/FullScreenMenu/SendPostMenu");
        menu.ShowView();
        // The friends come in one message, as lists that belong together by position. The message
        // that ends them brings the value of a present, the 40 seen below.
        Hear(
            new rs_facebook_friend_list
            {
                userSerial = [Other],
                facebookID = [7],
                nickName = ["Mika"],
                profile = [""],
                location = [1],
                grade = [101],
                lv = [1],
                score = [0],
                lastBattleTime = [0],
                elapsePresentTime = [90_000],
            },
            new rs_facebook_friend_list_end { maxDailyPresentCount = 1, presentRewardValue = 40 });
        using Hand hand = new();
        hand.Until("Mika can have a present of 40 gold", () => hand.Find("Send") != null && hand.Sees("40"), seconds: 3);
        network.Error = "Busy";
        hand.Press("Send");
        // The network has refused the present, so the server may not hear of it. The button must
        // still work for the second try.
        Assert.Empty(Requests<rq_send_post>());
        network.Error = "";
        hand.Press("Send");
        Assert.Equal(Other, Request<rq_send_post>().toUserSerial);
        menu.Unsubscribe();
    }

    [Theory]
    [InlineData("Band", 13, "Open_SNS_ShareLink")]
    [InlineData("KakaoLink", 1, "Open_KakaoLink")]
    public void An_invitation_link_is_shared_once_the_server_has_confirmed_it(string button, sbyte type, string opens)
    {
        AskedHost desktop = new();
        Stage.Host = desktop;
        Controller popup = Make("Places/PopupMenu/ShareLinkPopup");
        popup.ShowView();
        Hear(new rs_invite_info { inviteCount = 7, maxInviteCount = 5, inviteRewardAmount = 100 });
        Run(1);
        // With 7 invitations of 5 the rail has to stop at its full length, 1, and not go on to
        // 1.4.
        Assert.Equal(1f, popup.Object.GetAllInChildren<ProgressRail>().Single().Value);
        using Hand hand = new();
        hand.Press(button);
        Assert.Equal(type, Request<rq_invite_link>().type);
        // The first answer refuses the link and must open nothing. Only the second one, with
        // result 1, leads to the single call that is checked next.
        Hear(new rs_invite_link { result = 0, type = type }, new rs_invite_link { result = 1, type = type, invitelink = "key" });
        Assert.Single(desktop.Asked, opens);
        popup.Unsubscribe();
    }

    /// <summary>
    /// Puts the menu below a root with its own camera, so that it can be seen and pressed, and
    /// subscribes it.
    /// </summary>
    static Controller Make(string template)
    {
        SceneObject root = InterfaceRoot.WithCamera("Menus"), menu = AssetObject.CreateSceneObject(template)!;
        root.Children = [menu];
        Stage.Add(root);
        Controller controller = menu.Get<Controller>()!;
        controller.Subscribe();
        return controller;
    }

    sealed class Network : SocialNetwork
    {
        public int Requests { get; private set; }

        public string Error { get; set; } = "";

        public override bool IsLoggedIn => true;

        /// <summary>
        /// Gives the same friend for any path, but counts only the requests for friends who can be
        /// invited.
        /// </summary>
        public override void Get(string path, Action<SocialAnswer> then)
        {
            if (path.Contains("invitable", StringComparison.Ordinal)) Requests++;
            then(new SocialAnswer { Data = JsonNode.Parse("""{ "invitable_friends": { "data": [{ "id": "12", "name": "Otto" }] } }""") });
        }

        /// <summary>
        /// Answers during the call, whoever the friend is. An error comes together with the list of
        /// those reached, so the caller has to look at the error first.
        /// </summary>
        public override void Ask(string friend, string message, Action<SocialAnswer> then) =>
            then(new SocialAnswer { Error = Error, Data = new JsonObject { ["to"] = "12,abc,0,34" } });
    }
}
