/*
 * Checks how invitations to matches, friend requests and their answers reach players who are busy
 * with menus, messages, a slot machine or practice. Some tests make an invitation up with the
 * server command "tell all", which needs no second player. Others befriend two or three clients
 * and let them challenge each other for real, so that the server answers too. The static helpers
 * at the end run inside a game through Do and Ask; they press the buttons and read which notices
 * and menus are open. What they need from outside is passed as an argument.
 */
using Felthaven.Game.Friends;
using Felthaven.Game.Friends.Notices;
using Felthaven.Game.Slots;
using Felthaven.Game.Slots.Machine;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Invitations to matches and friendships, whatever else the player is doing.</summary>
public sealed class InvitationTests : TogetherTest
{
    const string Room = "1101";

    [Fact]
    public void From_every_menu_one_press_leads_to_the_friends_table()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"fill {anna.Ask(Seat.Account)}");
        Run(2);
        // Collects the failures instead of stopping at the first, so one run names each menu that
        // blocks the way.
        List<string> late = [];
        foreach (string menu in (string[])[.. anna.Ask(Seat.Menus), "founding a club"])
        {
            anna.Do(Open, menu);
            Run(1);
            // Some entries open nothing that could lie in the way, and are skipped.
            if (!anna.Ask(HasMenu)) continue;
            Server.RunCommand($"tell all rs_pvp_invited userSerial=2 nickname=Ben battleStage={Room}");
            Run(0.5);
            // An open box covers the invitation, and has to be closed first.
            if (anna.Ask(static () => BackButtonManager.Instant.GlobalPopups.Count > 0)) anna.Do(static () => Seat.Hand.Hit(Key.Escape));
            Run(0.5);
            // Emptied for each menu, or the rq_pvp_accept of an earlier round would count for this
            // one.
            WireOf(anna).Asked.Clear();
            // The invitation is made up: the server's refusal would close the screen where Anna waits.
            WireOf(anna).IsMute = true;
            anna.Do(Accept);
            Run(0.6);
            string open = anna.Ask(WhatIsOpen);
            // Compares the whole list of what is open, so a menu left beside or beneath the
            // matching screen counts as a failure, even if the acceptance was sent.
            if (open != "Matching1v1Controller" || !WireOf(anna).Asked.Contains(nameof(rq_pvp_accept))) late.Add($"{menu}: {open}");
            WireOf(anna).IsMute = false;
            // Goes back step by step until the lobby is free for the next menu, for at most 20
            // steps or 10 seconds.
            for (int tries = 0; tries < 20 && !anna.Ask(Seat.IsHome); tries++)
            {
                anna.Do(Seat.GoBack);
                Run(0.5);
            }
        }

        Assert.True(late.Count == 0, string.Join("\n", late));
    }

    [Fact]
    public void Only_a_friend_whom_the_player_has_challenged_gets_through_while_the_slot_machine_spins()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben"), cara = EnterLobby("Cara");
        long account = anna.Ask(Seat.Account);
        foreach (Client friend in new[] { ben, cara }) Server.RunCommand($"befriend {account} {friend.Ask(Seat.Account)}");
        // Pays for the spins and for the match that follows.
        Server.RunCommand($"money {account} rosegold 100");
        Server.RunCommand($"money {account} gold 50000");
        Run(3);
        anna.Do(static () => ReferenceManager.ShowSlotMachineMenu());
        Run(1);
        anna.Do(static () =>
            UIControllerManager.Find<SlotMachineMenuController>()!.OpenMachine(SlotUtils.FindSlotTable(SLOT_TYPE.ROSEGOLD)!));
        Run(0.5);
        anna.Do(Challenge, ben.Ask(Seat.Account));
        Until("Ben is asked", () => ben.Ask(Hears, FriendNewsKind.Invitation.ToString()));
        // Ten spins keep the machine busy while Ben's answer and Cara's challenge arrive.
        anna.Do(static () => Seat.Hand.Press("Ten spins"));
        Run(1);
        ben.Do(Accept);
        // The short limit matters: the confirmation has to come through during the spins, not
        // after them.
        Until("she hears that he has agreed", () => anna.Ask(Hears, FriendNewsKind.Confirmation.ToString()), 0.5);
        cara.Do(Challenge, account);
        Until("Cara hears that she has no time", () => cara.Ask(Hears, FriendNewsKind.Refusal.ToString()), 2);
        Run(0.5);
        // Proves that the machine was still spinning through both answers; had it stopped, the
        // test would say nothing about a busy player.
        Assert.True(anna.Ask(static () => !Stage.FindAll<SlotMachineController>().Single().IsIdle));
        anna.Do(Accept);
        Until("they play", () => anna.Ask(Seat.Scene) == "GameScene" && ben.Ask(Seat.Scene) == "GameScene");
    }

    /// <summary>Whichever of the two comes first.</summary>
    [Fact]
    public void A_message_never_covers_an_invitation()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static () => PopupManager.Instant.AddToastMsg(null, "Saved."));
        Run(0.5);
        Server.RunCommand("tell all rs_pvp_invited userSerial=2 nickname=Ben battleStage=5101");
        Run(0.5);
        Assert.True(anna.Ask(LiesBesideNotice));
        // The second order: now the invitation is already there when the message comes.
        anna.Do(static () => PopupManager.Instant.AddToastMsg(null, "Saved again."));
        Run(0.1);
        Assert.True(anna.Ask(LiesBesideNotice));

        static bool LiesBesideNotice()
        {
            // Takes the latest message, as the first one may still be on the screen.
            Widget message = Stage.FindAll<GenericToast>().Last().PopupText.Object.Parent!.Get<Widget>()!;
            // The notice's name ends in the sender's userSerial, here Ben's 2.
            Widget notice = Stage.FindAll<Slab>().Single(static slab => slab.Object.Parent?.Name == "Invitation 2");
            // Two boxes measured from their middles are apart when the distance exceeds half their
            // summed heights: heights of 60 and 100 need more than 80.
            return MathF.Abs(message.At.Y - notice.At.Y) > (message.Size.Height + notice.Size.Height) / 2f;
        }
    }

    [Fact]
    public void A_friend_request_waits_until_an_invitation_is_answered()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"tell all rs_pvp_invited userSerial=2 nickname=Ben battleStage={Room}");
        Run(0.5);
        Server.RunCommand("tell all rs_friend_invited userSerial=3 nickname=Cara");
        Run(0.5);
        // The request has arrived by now but isn't shown. It must not be dropped either, as the
        // wait after Escape checks.
        Assert.Equal(
            (true, false), (anna.Ask(Hears, FriendNewsKind.Invitation.ToString()), anna.Ask(Hears, FriendNewsKind.Request.ToString())));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Until("she is asked", () => anna.Ask(Hears, FriendNewsKind.Request.ToString()), 2);
    }

    [Fact]
    public void An_invitation_folds_away_only_where_it_covers_something()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"tell all rs_pvp_invited userSerial=2 nickname=Ben battleStage={Room}");
        Run(45);
        // In the bare lobby an invitation is still open after 45 seconds, whereas the friends'
        // menu makes it fold within 3.
        Assert.Equal((true, false), anna.Ask(Lies));
        anna.Do(static () => ReferenceManager.ShowFriendMenu());
        Run(3);
        Assert.Equal((false, true), anna.Ask(Lies));

    }

    /// <summary>An unfolded request would ask a second time, and cover the result of the match.</summary>
    [Fact]
    public void A_friend_request_that_was_folded_up_is_still_folded_after_a_match()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand("tell all rs_friend_invited userSerial=3 nickname=Cara");
        // Long enough for a friend request to fold by itself, even with no menu open.
        Run(12);
        Assert.Equal((false, true), anna.Ask(Lies));
        anna.Do(Seat.Practise);
        Until("she is at the table", () => anna.Ask(Seat.Scene) == "GameScene");
        anna.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
        // The notices' menu is missing for a while during the change of scene. Lies would fail on
        // that, so it is asked only once the menu exists.
        Until("it lies there again", () => anna.Ask(static () => FriendPopupMenu.Instant != null) && anna.Ask(Lies) == (false, true));
    }

    [Fact]
    public void Two_friends_who_challenge_each_other_at_once_need_one_more_press_to_play()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Server.RunCommand($"befriend {anna.Ask(Seat.Account)} {ben.Ask(Seat.Account)}");
        Run(3);
        anna.Do(Challenge, ben.Ask(Seat.Account));
        ben.Do(Challenge, anna.Ask(Seat.Account));
        // The player whose challenge arrives second accepts the first one without a press.
        Until("one of them waits", () => anna.Ask(IsWaiting) || ben.Ask(IsWaiting), 3);
        // Whoever waits in the matching screen has already accepted, so the other player is the
        // one whose challenge came first and who has to confirm.
        Client first = anna.Ask(IsWaiting) ? ben : anna;
        Until("the other hears of it", () => first.Ask(Hears, FriendNewsKind.Confirmation.ToString()), 3);
        Run(0.5);
        first.Do(Accept);
        Until("they play", () => anna.Ask(Seat.Scene) == "GameScene" && ben.Ask(Seat.Scene) == "GameScene");
    }

    /// <summary>The first challenge counts, and the second player mustn't wait for an answer to theirs.</summary>
    /// <param name="atOnce">Whether the player challenges the friend before the friend's invitation arrives.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void A_player_who_challenges_a_friend_to_another_room_than_the_friend_reads_about_the_friends_invitation(bool atOnce)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Server.RunCommand($"befriend {anna.Ask(Seat.Account)} {ben.Ask(Seat.Account)}");
        Run(3);
        // Ben's wire is slow, so Anna's invitation is still on its way when he challenges her.
        if (atOnce) WireOf(ben).Delay = 1;
        // Sent directly, because Challenge asks for room 1101 and the two rooms have to differ.
        anna.Do(static friend => NetworkSession.Instant.On_rq_pvp_invite(friend, 1102, 0), ben.Ask(Seat.Account));
        if (atOnce) RoundTrip();
        else Until("Ben is asked", () => ben.Ask(Hears, FriendNewsKind.Invitation.ToString()), 3);
        ben.Do(Challenge, anna.Ask(Seat.Account));
        Until(
            "he reads it",
            () => ben.Ask(
                static friend => Seat.ReadsWords(Say.HasInvitedYouAlready(FriendMenuModel.NameOf(friend))), anna.Ask(Seat.Account)),
            3);
        // His own challenge no longer counts, and hers is there to be answered.
        Assert.Equal((false, true), (
            ben.Ask(static friend => FriendMenuModel.Instant.IsChallenged(friend), anna.Ask(Seat.Account)),
            ben.Ask(Hears, FriendNewsKind.Invitation.ToString())));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_second_challenge_stands_whatever_the_friend_answered_to_the_first(bool agreed)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        long friend = ben.Ask(Seat.Account);
        Server.RunCommand($"befriend {anna.Ask(Seat.Account)} {friend}");
        Run(3);
        anna.Do(Challenge, friend);
        Until("Ben is asked", () => ben.Ask(Hears, FriendNewsKind.Invitation.ToString()), 3);
        Run(0.5);
        ben.Do(static agreed => Seat.Hand.Press(agreed ? "AcceptButton" : "DeclineButton"), agreed);
        Until(
            "Anna reads the answer", () => anna.Ask(Hears, (agreed ? FriendNewsKind.Confirmation : FriendNewsKind.Refusal).ToString()), 3);
        Run(0.5);
        anna.Do(Challenge, friend);
        Run(0.5);
        if (!agreed) anna.Do(Accept);
        Run(0.5);
        // The second challenge is the one that stands, and the answer to the first no longer shows
        // as a confirmation.
        Assert.Equal((true, false), (
            anna.Ask(static friend => FriendMenuModel.Instant.IsChallenged(friend), friend),
            anna.Ask(Hears, FriendNewsKind.Confirmation.ToString())));
    }

    /// <summary>The server's refusal may arrive while the friends' menu is still closing.</summary>
    [Fact]
    public void A_player_who_accepts_an_invitation_too_late_is_led_to_the_rooms()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static () => ReferenceManager.ShowFriendMenu());
        Run(1);
        // No real challenge stands behind this invitation, so the server refuses the acceptance
        // just as it would one that came too late.
        Server.RunCommand($"tell all rs_pvp_invited userSerial=2 nickname=Ben battleStage={Room}");
        Run(1);
        anna.Do(Accept);
        Until("the rooms are there", () => anna.Ask(Seat.SeesRooms), 3);
    }

    [Fact]
    public void A_lost_connection_ends_an_invitation()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"tell all rs_pvp_invited userSerial=2 nickname=Ben battleStage={Room}");
        Run(0.5);
        WireOf(anna).Cut();
        Until("a message box opens", () => anna.Ask(Seat.Reads, Say.TheConnectionWasLostPressOK));
        anna.Do(Seat.Press, Say.Ok);
        Until("nobody asks any more", () => !anna.Ask(Hears, FriendNewsKind.Invitation.ToString()), 5);
    }

    [Fact]
    public void After_two_crossed_challenges_have_expired_a_new_challenge_arrives_as_an_invitation()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        Server.RunCommand($"befriend {anna.Ask(Seat.Account)} {ben.Ask(Seat.Account)}");
        Run(3);
        // Anna and Ben challenge each other.
        anna.Do(Challenge, ben.Ask(Seat.Account));
        ben.Do(Challenge, anna.Ask(Seat.Account));
        // Outlasts both challenges. If a trace of them remained, the new one could be taken for
        // the answer to an old one, as happens when two friends challenge each other at once.
        Run(62);
        anna.Do(Challenge, ben.Ask(Seat.Account));
        Until("Ben is asked", () => ben.Ask(Hears, FriendNewsKind.Invitation.ToString()), 2);
    }

    /// <summary>The friends' menu must not go on offering to cancel the challenge.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_challenge_ends_on_the_challengers_screen_too_when_the_coins_are_spent_or_a_practice_begins(bool isPoor)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        (long account, long friend) = (anna.Ask(Seat.Account), ben.Ask(Seat.Account));
        Server.RunCommand($"befriend {account} {friend}");
        Run(3);
        anna.Do(static () => ReferenceManager.ShowFriendMenu());
        Run(1);
        anna.Do(Challenge, friend);
        // The offer to cancel has to be seen first, or its absence at the end would prove nothing.
        Until("she can cancel it", () => anna.Ask(Seat.Reads, Say.TakeBackChallenge), 6);
        Run(0.5);
        if (isPoor)
        {
            // Takes exactly what she owns: with 500 coins the command says "gold -500" and leaves
            // her none. Ben's yes then fails for want of her stake.
            Server.RunCommand($"money {account} gold -{anna.Ask(static () => NetData.Instant.AccountProfile.money.Coin)}");
            ben.Do(Accept);
            Until(
                "she reads why",
                () => anna.Ask(static friend => Seat.ReadsWords(Say.YouLackTheGoldToPlay(FriendMenuModel.NameOf(friend))), friend),
                3);
        }
        else
        {
            anna.Do(Seat.Practise);
            Until("she practises", () => anna.Ask(Seat.IsAiming));
            anna.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
            // The pattern also covers the time when the lobby has no controller yet; null simply
            // counts as not ready.
            Until("she is back", () => anna.Ask(static () => UIControllerManager.Instant is { isReady: true }));
            anna.Do(static () => ReferenceManager.ShowFriendMenu());
            // Waits until the menu has drawn its friend with a button to challenge him. Before
            // that, the check below would pass on an empty menu.
            Until("she sees him", () => anna.Ask(static () => Seat.Hand.Find("Challenge") != null), 3);
        }

        Assert.False(anna.Ask(Seat.Reads, Say.TakeBackChallenge));
    }

    [Fact]
    public void A_yes_to_a_challenge_that_was_just_taken_back_isnt_shown_as_the_friends_own_challenge()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        (long account, long friend) = (anna.Ask(Seat.Account), ben.Ask(Seat.Account));
        Server.RunCommand($"befriend {account} {friend}");
        anna.Do(Challenge, friend);
        Until("Ben is asked", () => ben.Ask(Hears, FriendNewsKind.Invitation.ToString()), 3);
        Run(0.5);
        // Holds Anna's messages back without losing them, so her withdrawal and Ben's yes cross on
        // the way.
        WireOf(anna).IsHeld = true;
        anna.Do(static friend => FriendMenuModel.Instant.TakeBack(friend), friend);
        ben.Do(Accept);
        Run(1);
        // Now both get through: Ben has to be refused, and his late yes mustn't turn into an
        // invitation on Anna's side.
        WireOf(anna).IsHeld = false;
        Until("Ben reads why there is no match", () => ben.Ask(Hears, FriendNewsKind.Refusal.ToString()), 3);
        Assert.False(anna.Ask(Hears, FriendNewsKind.Invitation.ToString()));
    }

    [Fact]
    public void A_friendship_that_was_offered_before_a_match_is_still_offered_after_it()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        anna.Do(static ben => NetworkSession.Instant.On_rq_invite_friend_serial(ben), ben.Ask(Seat.Account));
        Until("Ben reads it", () => ben.Ask(Hears, FriendNewsKind.Request.ToString()), 3);
        ben.Do(Seat.Practise);
        Until("he practises", () => ben.Ask(Seat.Scene) == "GameScene");
        // Leaving the lobby and coming back replaces the scene, so the unanswered request has to
        // be shown anew.
        ben.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
        Until("he reads it again", () => ben.Ask(Hears, FriendNewsKind.Request.ToString()));
    }

    static void Open(string menu)
    {
        if (menu != "founding a club")
        {
            Seat.OpenMenu(menu);
            return;
        }

        // Clears the club in the game's own copy of the profile, so that the player counts as
        // clubless and can found one. The creation menu then opens on top of the club menu.
        NetData.Instant.AccountProfile.account.guildSerial = 0;
        ReferenceManager.ShowClubMenu();
        ReferenceManager.ShowClubCreationMenu();
    }

    /// <summary>
    /// Joins the type names from four lists of open things, as in "A, B". A single name therefore
    /// means that nothing else is open in them.
    /// </summary>
    static string WhatIsOpen()
    {
        BackButtonManager open = BackButtonManager.Instant;
        return string.Join(", ", ((Component[])
        [
            .. open.ActiveMatchingMenus, .. open.ActivePopups, .. open.ActiveMenus, .. open.GlobalPopups,
        ]).Select(static menu => menu.GetType().Name));
    }

    /// <summary>
    /// Without a BackButtonManager the pattern fails and the answer is false. Global popups and
    /// matching screens don't count as menus here.
    /// </summary>
    static bool HasMenu() =>
        BackButtonManager.Instant is { ActivePopups.Count: > 0 } or { ActiveMenus.Count: > 0 } or { ActiveRoomSelectionMenu: true };

    /// <summary>
    /// A challenge has two halves: the model remembers who was challenged, which IsChallenged reads
    /// later, and the request tells the server.
    /// </summary>
    static void Challenge(long friend)
    {
        FriendMenuModel.Instant.Challenge(friend);
        NetworkSession.Instant.On_rq_pvp_invite(friend, int.Parse(Room), 0);
    }

    /// <summary>
    /// Notices are named after their kind and a number, so the kind is matched as a prefix:
    /// "Invitation" finds "Invitation 2". With no menu of notices the comparison with true gives
    /// false.
    /// </summary>
    static bool Hears(string news) =>
        FriendPopupMenu.Instant?.Children.Any(notice => notice.Name.StartsWith(news, StringComparison.Ordinal)) == true;

    /// <summary>
    /// Needs an existing menu of notices. An unfolded notice gives (true, false), a folded one
    /// (false, true).
    /// </summary>
    static (bool Open, bool Folded) Lies() => (FriendPopupMenu.Instant!.HasOpenNotice, Seat.Hand.Find("Folded") != null);

    static bool IsWaiting() => BackButtonManager.Instant.ActiveMatchingMenus.Count > 0;

    static void Accept() => Seat.Hand.Press("AcceptButton");
}
