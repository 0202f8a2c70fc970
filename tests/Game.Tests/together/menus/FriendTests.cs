/*
 * Follows friendships and challenges between clients on one test server, or between a client and
 * players that server commands put in place. Notices are found through Buttons, which lists the
 * usable buttons of one kind of notice by the start of its name; CanAccept, PressYes and PressNo
 * build on it. Waits tells whether a client is held in a matching menu. To lose messages at a
 * chosen moment, tests mute or cut a client's wire or have the server withhold an answer. The
 * longest test plays one challenge through many moments of departure, and Return brings both
 * players back to the lobby between rounds.
 */
using Felthaven.Game.Friends;
using Felthaven.Game.Friends.Notices;
using Felthaven.Game.Friends.Presents;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Friendships and challenges, from the first request to the table, and what can interrupt them.</summary>
public sealed class FriendTests : TogetherTest
{
    [Fact]
    public void A_lonely_player_befriends_a_bot_plays_it_and_gets_a_present_within_ten_minutes()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(Seat.EnterRoom, 1101);
        Until("she is at the table", () => anna.Ask(Seat.Scene) == "GameScene");
        anna.Do(static () => NetworkSession.Instant.On_rq_pvp_start());
        Run(1);
        // Ends the match at once, so that nobody has to play it out.
        Server.RunCommand($"loses {anna.Ask(Seat.Account)}");
        Until("she knows who has won", () => anna.Ask(static () => Matching1v1Model.Instant.ResultDue));
        anna.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
        Until("she can ask the opponent", () => anna.Ask(static () => Seat.Hand.Find("Add friend") != null), 15);
        // Kept now, because MatchPlayer changes with the next match, and the end of the test
        // compares the two.
        long rival = anna.Ask(static () => NetData.Instant.MatchPlayer.serialID);
        anna.Do(static () => Seat.Hand.Press("Add friend"));
        Until("she reads that he was asked", () => anna.Ask(Seat.Reads, Say.YourFriendRequestHasBeenSent), 1);
        Until("he has agreed", () => anna.Ask(static () => Seat.ReadsWords(Say.IsNowYourFriend(NetData.Instant.MatchPlayer.nickName))), 12);
        anna.Do(static () => Seat.Hand.Press("Leave"));
        Run(3);

        // Counted before the challenge, so that a present which comes during the tries below isn't
        // missed.
        int mails = anna.Ask(static () => NetData.Instant.PostCount);
        // The bot may decline, so she asks up to five times. Each try accepts the notice that
        // comes back and gives the scene 8 seconds to change; if none leads to the table, the
        // check after the loop fails.
        for (int tries = 0; tries < 5 && anna.Ask(Seat.Scene) != "GameScene"; tries++)
        {
            ChallengeFriend(anna);
            Until("he answers", () => anna.Ask(static () => Seat.Hand.Find("AcceptButton") != null), 8);
            Run(0.5);
            anna.Do(static () => Seat.Hand.Press("AcceptButton"));
            Run(8);
        }

        Assert.Equal(("GameScene", rival), (anna.Ask(Seat.Scene), anna.Ask(static () => NetData.Instant.MatchPlayer.serialID)));
        Until("he has sent her something", () => anna.Ask(static () => NetData.Instant.PostCount) > mails, 300);
    }

    [Fact]
    public void A_friend_can_be_challenged_again_at_once_if_the_server_has_failed_to_ask()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Server.RunCommand($"befriend {anna.Ask(Seat.Account)} {ben.Ask(Seat.Account)}");
        Run(1);
        ChallengeFriend(anna);
        Until("she can only take it back", () => anna.Ask(static () => Seat.Hand.Sees("Cancel")), 3);
        // The error names the failed request in param, which is how the client can tell that it
        // concerns the challenge. Cancel must then give way to a button for a new one.
        Server.RunCommand(
            $"tell {anna.Ask(Seat.Account)} rs_error cmd={(int)ERROR_CMD.ERROR_UNKNOWN_ERROR} param={(int)PROTOCOL.RQ_PVP_INVITE}");
        Until("she can challenge him again", () => anna.Ask(static () => !Seat.Hand.Sees("Cancel")), 3);
    }

    [Fact]
    public void A_friend_request_is_shown_again_if_the_server_has_failed_to_accept_it()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"asksfriendship {account} {ben.Ask(Seat.Account)}");
        Until("she is asked", () => anna.Ask(static () => Seat.Hand.Find("Yes") != null), 3);
        // Withheld before she presses Yes; otherwise the real answer would settle the request, and
        // the error below would come too late.
        Server.RunCommand($"withhold {account} rs_invite_friend_serial");
        anna.Do(static () => Seat.Hand.Press("Yes"));
        Run(1);
        Server.RunCommand(
            $"tell {account} rs_error cmd={(int)ERROR_CMD.ERROR_UNKNOWN_ERROR} param={(int)PROTOCOL.RQ_INVITE_FRIEND_SERIAL}");
        Until("she is asked again", () => anna.Ask(static () => Seat.Hand.Find("Yes") != null), 3);
    }

    /// <summary>
    /// The game asks for the list again after each match. Without the old one, friends would lose their names and be asked for friendship
    /// again.
    /// </summary>
    [Fact]
    public void Friends_are_still_known_when_the_connection_breaks_before_their_new_list_arrives()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"friends {anna.Ask(Seat.Account)} 4");
        anna.Do(static () => FriendMenuModel.RequestGameFriendData());
        Run(1);
        // Muted before the second request, so that the list is asked for but can't arrive before
        // the cut.
        WireOf(anna).IsMute = true;
        anna.Do(static () => FriendMenuModel.RequestGameFriendData());
        Run(0.3);
        WireOf(anna).Cut();
        // Checked at once after the cut, before a new login could bring the list again and hide a
        // loss.
        Assert.Equal(4, anna.Ask(static () => NetData.Instant.GameFriends.Count));
    }

    /// <summary>When a friend has gone, another one's card takes the place under the pointer.</summary>
    [Fact]
    public void A_double_click_deletes_one_friend_only()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"friends {anna.Ask(Seat.Account)} 4");
        anna.Do(static () => ReferenceManager.ShowFriendMenu());
        Until("she sees them", () => anna.Ask(static () => Seat.Hand.Find("Challenge") != null), 3);
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press("Edit"));
        Run(0.5);
        // The three calls run from left to right. The first leaves 3 of the 4 friends, the second
        // comes 0.4 seconds later and must do nothing, and the third, after another 0.4, deletes
        // again and leaves 2.
        Assert.Equal((3, 3, 2), (Delete(), Delete(), Delete()));

        int Delete()
        {
            anna.Do(static () => Seat.Hand.Press("Delete"));
            Run(0.4);
            return anna.Ask(static () => NetData.Instant.GameFriends.Count);
        }
    }

    [Fact]
    public void A_press_deletes_nobody_if_the_friend_whom_it_was_meant_for_leaves_at_that_moment()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"befriend {account} {ben.Ask(Seat.Account)}");
        Server.RunCommand($"friends {account} 5");
        anna.Do(static () => ReferenceManager.ShowFriendMenu());
        Until("she sees them", () => anna.Ask(static () => Seat.Hand.Find("Challenge") != null), 3);
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press("Edit"));
        Run(0.5);
        // Counted on the client, so the test needn't know how the two commands above add up.
        int friends = anna.Ask(Friends);
        // The pointer goes down here and comes up after Ben has left, so the list moves while the
        // press is under way. Hand.Press would leave no time between the two.
        anna.Do(static () =>
        {
            HitArea first = Seat.Hand.Find("Delete")!;
            Pointer.Report(Hand.OnScreen(first.Object, first.Centre), true);
        });
        Run(0.1);
        ben.Do(static anna => NetworkSession.Instant.On_rq_remove_friend(anna), account);
        Run(1);
        anna.Do(static () => Seat.Hand.Release());
        Run(1);
        // One less for Ben, who left by himself; two less would mean that the release deleted
        // somebody else.
        Assert.Equal(friends - 1, anna.Ask(Friends));

        static int Friends() => NetData.Instant.GameFriends.Count;
    }

    /// <summary>The server answers in parts. The first one would otherwise count as the whole answer.</summary>
    [Fact]
    public void All_presents_count_as_sent_though_the_connection_breaks_after_the_first_part()
    {
        // Large enough for the answer to come in several parts, and a constant so that static code
        // can use it.
        const int All = 60;
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"friends {anna.Ask(Seat.Account)} {All}");
        anna.Do(static () => ReferenceManager.ShowSendPostMenu());
        Until("she sees her friends", () => anna.Ask(static () => Seat.Hand.Find("Send") != null));
        Run(1);
        // Lets the first part through and mutes the wire from then on; the |= keeps later messages
        // of another kind from lifting the silence.
        WireOf(anna).Listener = message => WireOf(anna).IsMute |= message is rs_send_post_all;
        anna.Do(static () => Seat.Hand.Press("Send to all"));
        Until("a part has come", () => anna.Ask(Sent) > 0);
        Run(0.5);
        // Proves that the break falls in the middle: with 0 or all 60 counted, the rest of the
        // test would show nothing.
        Assert.InRange(anna.Ask(Sent), 1, All - 1);
        // The listener goes first, or the next part of an answer would mute the wire again after
        // the new connection.
        WireOf(anna).Listener = null;
        WireOf(anna).Cut();
        WireOf(anna).IsMute = false;
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        Run(1);
        anna.Do(Seat.Press, Say.Ok);
        Until(
            "she reads that all are sent",
            () => anna.Ask(static () => Seat.ReadsWords(Say.GiftsSentToday(All, SendPostMenuModel.Instant.sentTotalFBFriendCount))),
            5);

        static int Sent() => SendPostMenuModel.Instant.sentPresentFBFriendCount;
    }

    [Fact]
    public void A_friend_request_waits_until_the_player_is_in_the_lobby_and_both_read_the_new_friends_name()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        ben.Do(Seat.Practise);
        Until("Ben practises", () => ben.Ask(Seat.Scene) == "GameScene");
        // Sent while Ben is at the practice table. His notice is looked for after he has gone back
        // to the lobby.
        anna.Do(static ben => NetworkSession.Instant.On_rq_invite_friend_serial(ben), ben.Ask(Seat.Account));
        Run(2);
        ben.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
        Until("Ben reads it", () => ben.Ask(static () => Seat.Hand.Find("AcceptButton") != null));
        Run(0.5);
        ben.Do(static () => Seat.Hand.Press("AcceptButton"));
        // The names are crossed: Anna must read Ben's name, and Ben hers.
        foreach ((Client one, string name) in new[] { (anna, ben.Ask(Nickname)), (ben, anna.Ask(Nickname)) })
            Until("both know of their friend", () => one.Ask(static name => Seat.ReadsWords(Say.IsNowYourFriend(name)), name), 3);
    }

    [Fact]
    public void A_player_who_asks_for_friendship_twice_is_answered_once()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        anna.Do(static ben => NetworkSession.Instant.On_rq_invite_friend_serial(ben), ben.Ask(Seat.Account));
        Run(1);
        // On the same day the server shows only her first request, so this one stands for the next day's.
        Server.RunCommand($"asksfriendship {ben.Ask(Seat.Account)} {anna.Ask(Seat.Account)}");
        Run(1);
        // Calls the button's action directly, so it doesn't matter where the notice lies or what
        // covers it.
        ben.Do(static () => Buttons("Request").First(static button => button.Object.Name == "AcceptButton").Clicked!());
        Until("Ben has a friend", () => ben.Ask(static () => NetData.Instant.GameFriends.Count == 1), 3);
        Run(3);
        // Accepting one request must also take away the other from the same player; a notice that
        // remained would have usable buttons.
        Assert.Equal(0, ben.Ask(static () => Buttons("Request").Count()));
    }

    [Fact]
    public void A_challenge_can_be_seen_and_taken_back()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Server.RunCommand($"befriend {anna.Ask(Seat.Account)} {ben.Ask(Seat.Account)}");
        Run(3);
        anna.Do(static () => ReferenceManager.ShowFriendMenu());
        Until("she reads that he is here", () => anna.Ask(Seat.Reads, Say.HereNow), 3);
        anna.Do(static () => Seat.Hand.Press("Challenge"));
        Run(0.5);
        anna.Do(static () => Seat.Press(Say.EightBall));
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press("Room 1101"));
        // Both sides are checked, as the challenge must have reached Ben and Anna's button must
        // have changed its text.
        Until("he is asked", () => ben.Ask(CanAccept) && anna.Ask(Seat.Reads, Say.TakeBackChallenge), 2);
        Run(0.5);
        // The button is still found as "Challenge" although it now reads that she can take the
        // challenge back, so this press withdraws it.
        anna.Do(static () => Seat.Hand.Press("Challenge"));
        Until("he needn't answer any more", () => !ben.Ask(CanAccept) && anna.Ask(Seat.Reads, Say.Challenge), 2);
    }

    [Fact]
    public void Many_requests_at_once_are_shown_one_after_the_other()
    {
        Client anna = EnterLobby("Anna");
        for (int player = 1; player <= 50; player++) Server.RunCommand($"asksfriendship all {player}");
        Run(1);
        for (int answered = 0; answered < 3; answered++)
        {
            // A notice has two buttons, for yes and no: one notice gives 2 / 2 = 1, and two at
            // once would give 4 / 2 = 2 and fail.
            Assert.Equal(1, anna.Ask(static () => Buttons("Request").Count() / 2));
            // The last button is the one for no. Answering makes room for the next request, which
            // must stand there a second later.
            anna.Do(static () => Buttons("Request").Last().Clicked!());
            Run(1);
        }
    }

    [Fact]
    public void Of_three_invitations_one_is_accepted_and_the_others_are_declined()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static () => ReferenceManager.ShowFriendMenu());
        Run(1);
        for (int friend = 1; friend <= 3; friend++)
            Server.RunCommand($"tell all rs_pvp_invited userSerial={friend} nickname=Friend{friend} battleStage=1101");
        Run(1);
        // Forgets what was sent before, so that the count below holds answers to the invitations
        // alone.
        WireOf(anna).Asked.Clear();
        anna.Do(static () => Buttons("Invitation 2").First().Clicked!());
        Until("she waits", () => anna.Ask(Waits), 1);
        // Yes and no travel in the same kind of message, so one acceptance and two refusals make
        // three.
        Assert.Equal(3, WireOf(anna).Asked.Count(static name => name == nameof(rq_pvp_accept)));
        Until("she hears that he isn't there, and sees the rooms again", () => !anna.Ask(Waits) && anna.Ask(Seat.SeesRooms), 3);
    }

    /// <summary>At whatever moment one player leaves, either both play, or the one who stays has paid nothing and reads why.</summary>
    [Theory]
    [InlineData(Step.Invited)]
    [InlineData(Step.Accepted)]
    [InlineData(Step.Confirmed)]
    public void A_player_who_leaves_a_challenge_at_any_moment_keeps_nobody_waiting(Step step)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Client[] both = [anna, ben];
        Server.RunCommand($"befriend {anna.Ask(Seat.Account)} {ben.Ask(Seat.Account)}");
        Server.RunCommand("money all gold 30000");
        Run(3);
        // Eight delays and four ways make 32 rounds for each step, all with the same two clients;
        // hence each round has to end with both back in the lobby.
        var moments =
            from delay in new[] { 0, 0.05, 0.15, 0.3, 0.8, 2, 3.5, 5 }
            from way in Enum.GetValues<Way>()
            select (delay, way);
        foreach ((double delay, Way way) in moments)
        {
            // Goes into every message of the round, since the test's own name tells the step but
            // not the delay or the way.
            string what = $"{step}, after {delay} s {way}";
            bool isInvited = false;
            WireOf(ben).Listener = message => isInvited |= message is rs_pvp_invited;
            // Read anew in each round, because a match that came about in an earlier one may have
            // changed the balance.
            long[] coins = [.. both.Select(static one => one.Ask(Coins))];
            anna.Do(static friend => NetworkSession.Instant.On_rq_pvp_invite(friend, 1101, 0), ben.Ask(Seat.Account));
            anna.Do(static friend => FriendMenuModel.Instant.Challenge(friend), ben.Ask(Seat.Account));
            // The one who acted last is the one who leaves: Anna after inviting, Ben after
            // accepting, Anna again after confirming.
            Client leaver = anna, other = ben;
            if (step != Step.Invited)
            {
                Accept(ben, what);
                (leaver, other) = (ben, anna);
            }

            if (step == Step.Confirmed)
            {
                Accept(anna, what);
                (leaver, other) = (anna, ben);
            }

            Run(delay);
            Leave(leaver, way);
            // Collected with |= over many looks, since the reason may be on the screen for a short
            // time only.
            bool knows = false;
            Until($"nobody waits: {what}", () =>
            {
                Run(0.5);
                knows |= other.Ask(ReadsWhy);
                // The player who stays accepts whatever they are still asked.
                if (other.Ask(CanAccept)) other.Do(PressYes);
                // After a lost connection the leaver closes the box and comes back, so this client
                // must stop waiting too. A killed one gets no such help, and the condition below
                // leaves it out.
                if (way == Way.LosesConnection) leaver.Do(CloseBox);
                Run(0.5);
                return (way == Way.IsKilled ? [other] : both).All(static one => !one.Ask(Waits) && !one.Ask(CanAccept));
            }, 75);
            // Looks for the reason for two more seconds, in short steps, as it may appear after
            // the waiting has ended.
            for (int i = 0; i < 20; i++)
            {
                Run(0.1);
                knows |= other.Ask(ReadsWhy);
            }

            // If both have reached the table, the departure came too late to prevent the match,
            // and neither a reason nor the old balance is expected.
            bool together = both.All(static one => one.Ask(Seat.Scene) == "GameScene");
            if (!together)
            {
                // The invitation may have been lost with the connection.
                Assert.True(knows || !isInvited, $"{what}: the other one doesn't know why.");
                // The round's description stands on both sides, so that a failure shows which of
                // the rounds it was.
                Assert.Equal((what, coins[Array.IndexOf(both, other)]), (what, other.Ask(Coins)));
            }

            foreach (Client one in both) Return(one, what);
        }

        void Accept(Client one, string what)
        {
            Until($"{(one == anna ? "Anna" : "Ben")} is asked: {what}", () => one.Ask(CanAccept), 3);
            Run(0.3);
            one.Do(PressYes);
        }
    }

    /// <summary>
    /// How far the challenge has come when somebody leaves: sent by Anna, accepted by Ben, or
    /// confirmed by Anna as well.
    /// </summary>
    public enum Step
    {
        Invited,
        Accepted,
        Confirmed,
    }

    /// <summary>
    /// How the player leaves. The last two both cut the wire and differ in what follows: after
    /// LosesConnection the test helps the client back while it waits, after IsKilled it doesn't
    /// until the round is over.
    /// </summary>
    public enum Way
    {
        Declines,
        PlaysAnother,
        LosesConnection,
        IsKilled,
    }

    /// <summary>
    /// Does what the player can do at that moment. The guarded cases must stand before the plain
    /// ones of the same way, which fall back to Escape: declining needs a notice to answer, and
    /// practising needs a lobby where no matching menu waits.
    /// </summary>
    void Leave(Client one, Way way)
    {
        switch (way)
        {
            case Way.Declines when one.Ask(CanAccept): one.Do(PressNo); break;
            case Way.Declines: one.Do(static () => Seat.Hand.Hit(Key.Escape)); break;
            case Way.PlaysAnother when one.Ask(Seat.Scene) == "LobbyScene2" && !one.Ask(Waits): one.Do(Seat.Practise); break;
            case Way.PlaysAnother: one.Do(static () => Seat.Hand.Hit(Key.Escape)); break;
            default: WireOf(one).Cut(); break;
        }
    }

    /// <summary>Brings the player back to the lobby, and waits for the connection.</summary>
    void Return(Client one, string what)
    {
        // GoHome takes one step at a time, so it is called on each look until connection, scene
        // and menus are all as wanted. Buttons("") finds the buttons of all notices, since every
        // name starts with the empty text.
        Until($"the lobby stands again: {what}", () =>
        {
            one.Do(GoHome);
            return one.Ask(Seat.IsPlaying) && one.Ask(Seat.Scene) == "LobbyScene2" && !one.Ask(Waits)
                && one.Ask(static () => BackButtonManager.Instant.GlobalPopups.Count == 0 && !Buttons("").Any());
        }, 90);
        Run(1);
    }

    /// <summary>Closes the topmost box, such as the one that reports a lost connection.</summary>
    static void CloseBox()
    {
        // Takes the last box in the list and does nothing if there is none. A box whose confirm
        // button is off is closed with the other one.
        if (BackButtonManager.Instant.GlobalPopups is [.., { } box])
            Seat.Hand.PressAt(Hand.OnScreen(box.ConfirmButton.On ? box.ConfirmButton : box.DeclineButton));
    }

    /// <summary>
    /// One step towards the lobby, the foremost obstacle first: a box, then the table, then a
    /// matching menu or notice. The check of the current scene type keeps it from leaving the table
    /// again while the lobby is already on its way.
    /// </summary>
    static void GoHome()
    {
        if (BackButtonManager.Instant.GlobalPopups.Count > 0) CloseBox();
        else if (Seat.Scene() == "GameScene" && !KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2))
        {
            NetworkSession.Instant.On_rq_pvp_leave();
            KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2);
        }
        else if (Waits() || Buttons("").Any())
        {
            Seat.Hand.Hit(Key.Escape);
        }
    }

    /// <summary>
    /// True for both questions of a challenge: the invitation to the friend, and the confirmation
    /// that the challenger gives afterwards.
    /// </summary>
    static bool CanAccept() => Buttons("Invitation").Concat(Buttons("Confirmation")).Any();

    /// <summary>
    /// Relies on yes being the first button of a notice. Ask CanAccept before, as First throws if
    /// there is no button.
    /// </summary>
    static void PressYes() => Buttons("Invitation").Concat(Buttons("Confirmation")).First().Clicked!();

    /// <summary>
    /// No is the last button, so with several notices this declines the last one, whereas PressYes
    /// accepts the first.
    /// </summary>
    static void PressNo() => Buttons("Invitation").Concat(Buttons("Confirmation")).Last().Clicked!();

    /// <summary>The buttons for yes and no on all notices of this kind.</summary>
    static IEnumerable<MenuButton> Buttons(string notice) => FriendPopupMenu.Instant is not { } notices ? [] : notices.Children
        .Where(one => one.Name.StartsWith(notice, StringComparison.Ordinal))
        .SelectMany(static one => one.GetAllInChildren<MenuButton>()).Where(static button => button.Usable);

    /// <summary>
    /// True while a matching menu is open, whether it waits for the friend's answer or for the
    /// table.
    /// </summary>
    static bool Waits() => BackButtonManager.Instant.ActiveMatchingMenus.Count > 0;

    /// <summary>
    /// The first three sentences contain the opponent's name. They are filled in with an empty one
    /// and trimmed at the start, so that the rest is found whatever the player is called.
    /// </summary>
    static bool ReadsWhy() => new[] { Say.Form.IsntOnline, Say.Form.IsPlayingRightNow, Say.Form.HasNoTimeForAMatch }
        .Any(static key => Seat.ReadsWords(Texts.Format(key, "").TrimStart()))
        || Seat.Reads(Say.YourOpponentHasLeftTheRoom) || Seat.Reads(Say.YourOpponentLeftBeforeTheBreak);

    /// <summary>
    /// The balance in the account's data, not the amount on the gold label, which can lag behind.
    /// </summary>
    static long Coins() => NetData.Instant.AccountProfile.money.Coin;

    static string Nickname() => NetData.Instant.AccountProfile.account.nickName;

    /// <summary>Challenges the only friend, or the first one, to a frame of 8-ball.</summary>
    void ChallengeFriend(Client challenger)
    {
        // Needs a friend in the list within 3 seconds. The pauses let each menu open before the
        // next press, and the last press sends the challenge for room 1101.
        challenger.Do(static () => ReferenceManager.ShowFriendMenu());
        Until("the friend is listed", () => challenger.Ask(static () => Seat.Hand.Find("Challenge") != null), 3);
        Run(0.5);
        challenger.Do(static () => Seat.Hand.Press("Challenge"));
        Run(0.5);
        challenger.Do(static () => Seat.Press(Say.EightBall));
        Run(0.5);
        challenger.Do(static () => Seat.Hand.Press("Room 1101"));
    }
}
