/*
 * Enters the lobby with every mix of things that may greet the player and checks that a button can
 * be pressed within two seconds. Check leaves the old lobby for another scene, prepares the mix,
 * returns, and closes greetings as they open. Ears stands between the game and these pop-ups: it
 * puts the call that closing would make into the shared queue, from which the tests take it.
 * Closing one greeting makes the game open the next, so a break in this chain would leave the
 * player stuck.
 */
using static Felthaven.Game.App.Start.KWSceneManager;

namespace Felthaven.Game.Tests.Lobby;

/// <summary>Whatever greets a player in the lobby, something can soon be pressed. Each combination of greetings gets a new lobby.</summary>
public sealed class GreetingTests : GameTest
{
    const double Soon = 2, Step = 0.05;

    readonly Hand hand = new();

    /// <summary>For each open greeting, the call that follows when the player closes it.</summary>
    readonly Queue<Action> open = [];

    public GreetingTests()
    {
        Assert.True(Felthaven.Game.Places.Places.Open("home"));
        Run(0.1);
        // Empty scenes are enough here. They exist so that Check can leave the lobby and enter a
        // new one.
        Stage.Scenes.Add(nameof(SceneType.TitleScene), static () => new SceneObject("Title"));
        Stage.Scenes.Add(nameof(SceneType.GameScene), static () => new SceneObject("Table"));
    }

    /// <summary>
    /// Without pop-ups nothing answers the game's request to open a greeting, and the lobby must
    /// become usable all the same.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Something_can_be_pressed_soon_after_the_login(bool popupsExist)
    {
        using Ears ears = new(popupsExist, open);
        NetworkEvent server = NetworkSession.Instant.NetworkEvent;
        // Seven switches give 128 mixes.
        foreach (bool[] due in Mixes(7))
        {
            var (tutorialDone, page, offer, stamp, season, link, news) = (due[0], due[1], due[2], due[3], due[4], due[5], due[6]);
            Check(
                SceneType.TitleScene,
                $"tutorial done {tutorialDone}, page {page}, offer {offer}, stamp {stamp}, season {season}, link {link}, news {news}",
                () =>
                {
                    // Each value is set in every mix, whether due or not, because it would
                    // otherwise carry over from the mix before.
                    TutorialManager.IsTutorialClear = tutorialDone;
                    // The list holds 1 for the page and 2 for the offer. The message below has
                    // several lists that belong together by position, so all of them are built
                    // from this one and have equal lengths.
                    List<int> events = [.. page ? [1] : (int[])[], .. offer ? [2] : (int[])[]];
                    server.Call_rs_login_event_data(new rs_login_event_data
                    {
                        types = events,
                        titles = [.. events.Select(static _ => "New")],
                        msgs = [.. events.Select(static _ => "Come and see")],
                        param1 = [.. events.Select(static _ => 0L)],
                        param2 = [.. events.Select(static _ => 0)],
                        beginDate = [.. events.Select(static _ => 0L)],
                        endDate = [.. events.Select(static _ => 0L)],
                        remainTime = [.. events.Select(static _ => 5000L)],
                    });
                    server.Call_rs_check_attendance(
                        stamp ? new() { type = [1], received = [0], count = [0], beginDate = [0], endDate = [0] } : new());
                    ClubRoomBattleModel.Instant.newSeasonNotice = season;
                    NetData.Instant.linkKeyValue = link ? "from a friend" : "";
                    server.Call_rs_announce_data(news ? new() { types = [0, 1], texts = ["Loud", "Quiet"] } : new());
                    // The mixes with news also bring a level-up, which therefore has no switch of
                    // its own.
                    if (news) server.Call_rs_level_up(new rs_level_up { level = 7 });
                });
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Something_can_be_pressed_soon_after_a_match(bool popupsExist)
    {
        using Ears ears = new(popupsExist, open);
        foreach (MatchType match in Enum.GetValues<MatchType>())
        {
            foreach (bool[] due in Mixes(4))
            {
                var (levelUp, overtaken, won, replay) = (due[0], due[1], due[2], due[3]);
                Check(SceneType.GameScene, $"{match}, level-up {levelUp}, friend overtaken {overtaken}, won {won}, replay {replay}", () =>
                {
                    GlobalGameData game = GlobalGameData.Instant;
                    (game.matchType, game.videoReplay) = (match, replay);
                    // A serial number of -1 isn't the player's, so it stands for a lost match.
                    game.winSerialID = won ? NetData.Instant.GetMySerialID() : -1;
                    if (levelUp) QueueManager.QueueLevelUp();
                    if (overtaken) QueueManager.QueueFriendReverse();
                    if (won) QueueManager.QueueSingleMissionReward();
                });
            }
        }
    }

    [Fact]
    public void No_greeting_opens_beside_the_news_of_a_missed_match()
    {
        using Ears ears = new(exist: true, open);
        KWSceneManager.Instant.ChangeScene(SceneType.TitleScene);
        Stage.RunFrame(Step);
        // Several greetings are made due at once, so that the empty queue at the end means they
        // were held back.
        TutorialManager.IsTutorialClear = QueueManager.loginBonus = ClubRoomBattleModel.Instant.newSeasonNotice = true;
        NetworkSession.Instant.NetworkEvent.Call_rs_pvp_called_off(new rs_pvp_called_off());
        KWSceneManager.Instant.ChangeScene(SceneType.LobbyScene2);
        Run(Soon);
        Assert.Single(BackButtonManager.Instant.GlobalPopups);
        Assert.Empty(open);
    }

    [Fact]
    public void News_of_a_match_is_shown_once()
    {
        using Ears ears = new(exist: true, open);
        QueueManager.QueueLevelUp();
        QueueManager.QueueFriendReverse();
        QueueManager.ShowNews();
        // Dequeue throws if nothing is open, so the loop also proves that both pieces of news
        // appeared. Calling the first entry lets the game open the second, which joins the queue
        // in time for the next round.
        for (int news = 0; news < 2; news++) open.Dequeue()();
        QueueManager.ShowNews();
        Assert.Empty(open);
    }

    /// <summary>
    /// Counts from 0 to 2^things - 1 and uses the bits as switches, lowest bit first. With three
    /// things, mix 5 gives true, false, true.
    /// </summary>
    static IEnumerable<bool[]> Mixes(int things) =>
        Enumerable.Range(0, 1 << things).Select(mix => Enumerable.Range(0, things).Select(thing => (mix >> thing & 1) != 0).ToArray());

    void Check(SceneType before, string mix, Action prepare)
    {
        // The scene is changed before the mix is prepared, and one frame lets the old lobby go.
        // The new lobby then starts with everything already due.
        KWSceneManager.Instant.ChangeScene(before);
        Stage.RunFrame(Step);
        prepare();
        KWSceneManager.Instant.ChangeScene(SceneType.LobbyScene2);
        for (double time = 0; time < Soon; time += Step)
        {
            Stage.RunFrame(Step);
            // At most one greeting is closed per frame. The call may open another, which waits for
            // the next frame.
            if (open.TryDequeue(out Action? close)) close();
        }

        Assert.True(TakesPress(), $"Nothing can be pressed: {mix}.");
    }

    /// <summary>
    /// A usable button with a handler isn't enough, since the hand must also be able to find it on
    /// the screen.
    /// </summary>
    bool TakesPress() =>
        Stage.FindAll<Pressable>().Any(button => button is { Usable: true, Clicked: not null } && hand.Find(button.Name) != null);

    /// <summary>
    /// Stands in for the greetings' pop-ups: each greeting that opens is added to the open ones. If no pop-ups are to exist, it does
    /// nothing.
    /// </summary>
    sealed class Ears : IDisposable
    {
        /// <summary>
        /// These two are kept for Dispose. Each use of login.Invoke makes a new delegate, but two
        /// of them are equal when they have the same target, so removal works only with the very
        /// instances that were added.
        /// </summary>
        readonly Action login, match;
        readonly bool exist;

        public Ears(bool exist, Queue<Action> open)
        {
            this.exist = exist;
            // Closing a greeting after the login continues the login queue, and closing one after
            // a match continues the match queue. With the wrong call, the next greeting wouldn't
            // open.
            login = () => open.Enqueue(QueueManager.IterateAfterLoginQueue);
            match = () => open.Enqueue(QueueManager.IterateAfterMatchQueue);
            if (!exist) return;
            ReferenceManager.OpenMultiEventPagePopup += login.Invoke;
            ReferenceManager.OpenEventPurchasePopup += login.Invoke;
            ReferenceManager.OpenAttendancePopup += login.Invoke;
            ReferenceManager.OpenClubRoomBallteNoticePopup += login.Invoke;
            ReferenceManager.OpenLevelUpPopup += match.Invoke;
            ReferenceManager.OpenFriendReversePopup += match.Invoke;
        }

        /// <summary>
        /// The events are static and outlive the test, so handlers left there would go on filling
        /// the queue of a finished test.
        /// </summary>
        public void Dispose()
        {
            if (!exist) return;
            ReferenceManager.OpenMultiEventPagePopup -= login.Invoke;
            ReferenceManager.OpenEventPurchasePopup -= login.Invoke;
            ReferenceManager.OpenAttendancePopup -= login.Invoke;
            ReferenceManager.OpenClubRoomBallteNoticePopup -= login.Invoke;
            ReferenceManager.OpenLevelUpPopup -= match.Invoke;
            ReferenceManager.OpenFriendReversePopup -= match.Invoke;
        }
    }
}
