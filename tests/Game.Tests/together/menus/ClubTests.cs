/*
 * Plays club scenarios with one or two clients against a running server and checks what the
 * players read on their screens. A test enters the lobby, prepares accounts with RunCommand, acts
 * inside a client with Do, reads from it with Ask, and lets time pass with Run or Until. The
 * functions handed to a client are static, so account numbers and texts go in as arguments instead
 * of being captured. Several tests delay or cut a client's wire to put an action before an answer.
 * IsHome, IsFree and IsManaging tell a player's standing from the texts that can be read, so they
 * depend on the club menu being open.
 */
using Felthaven.Game.Clubs;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>Two players and one club, from its founding to its end, with nothing but their menus.</summary>
public sealed class ClubTests : TogetherTest
{
    const string Yes = Say.YesAnswer, Join = Say.Join, Leave = Say.LeaveClub, Manage = Say.Manage, Remove = Say.Remove,
        HandOver = Say.MakeLeader, Disband = Say.DisbandClub, Save = Say.Save, Invite = Say.InviteToClub;
    const string Removed = Say.YourClubHasGoneOnWithout;

    /// <summary>
    /// Set by an event handler in the invitation test and read by its last wait. It is a field
    /// because a static lambda can't capture a local variable.
    /// </summary>
    static bool hasJoined;

    [Fact]
    public void A_club_that_is_pressed_twice_over_a_slow_connection_is_described()
    {
        Client anna = EnterLobby("Anna");
        anna.Do(static () => Seat.Hand.Press("Club"));
        Run(1);
        // The delay starts only after the club list has had its second to load, so it slows the
        // answers to the two presses and not the list itself.
        WireOf(anna).Delay = 0.3;
        for (int press = 0; press < 2; press++)
        {
            anna.Do(static () => Seat.Hand.Press("Club Night Bus"));
            Run(0.1);
        }

        // Two rounds of 0.1 seconds have passed, less than the delay of 0.3, so the answer is
        // still on its way and the loading sign has to show. A second later it must be gone, even
        // though the club was pressed twice.
        Assert.True(anna.Ask(IsWaiting));
        Run(1);
        Assert.False(anna.Ask(IsWaiting));

        static bool IsWaiting() =>
            Stage.FindAll<RotationTween>().Any(static sign => sign.ActiveAndEnabled && sign.Object.Name == "LoadingAnimation");
    }

    /// <summary>
    /// One long story in which each step needs the state left by the one before: Anna founds, Ben
    /// joins, is removed, comes back by invitation and takes over, Anna leaves, and Ben disbands
    /// the club. Until separates the steps, because what one player does reaches the other only
    /// through the server.
    /// </summary>
    [Fact]
    public void A_club_is_founded_found_led_handed_over_and_ended()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        ben.Do(static () => NetworkSession.Instant.On_rq_create_nickname("Ben"));
        Server.RunCommand($"level {anna.Ask(Seat.Account)} 10");
        Server.RunCommand($"money {anna.Ask(Seat.Account)} gold 1000000");
        Found(anna);
        Until("Anna sees her club", () => anna.Ask(static () => IsHome() && Seat.ReadsWords("Night Cues")));

        ben.Do(OpenClub);
        Until("clubs are recommended", () => ben.Ask(static () => IsFree() && Seat.Reads(Join)));
        // Part of the name in lower case has to be enough to find "Night Cues".
        Write(ben, "Search", "night cu");
        ben.Do(static () => Seat.Hand.Hit(Key.Enter));
        Until("the club is found", () => ben.Ask(static () => Seat.ReadsWords("Night Cues")));
        Press(ben, Join, Yes);
        Until("Ben is a member", () => ben.Ask(static () => IsHome() && MyClubMenuModel.Instant.MyClubMembers.Count == 2));
        // Waits for the new row and also for the member count as Anna's own model words it, so a
        // list that grows beside an outdated count doesn't pass.
        Until(
            "Anna sees him come",
            () => anna.Ask(static () =>
                Seat.Hand.Find("Member Ben") != null && Seat.ReadsWords(MyClubMenuModel.Instant.MyClubData.MemberText)),
            seconds: 6);

        // After his removal Ben can choose among clubs again, and Anna's list of members loses him at once.
        OpenManagement(anna);
        ChooseBen(anna);
        AgreeToLoss(anna, Remove);
        Until("Ben hears of it", () => ben.Ask(Seat.Reads, Removed));
        Press(ben, Say.Ok);
        // Both sides are checked in the same moment: Ben's menu offers founding again, and Anna's
        // list has no row for him.
        Until("Ben is out", () => ben.Ask(IsFree) && anna.Ask(static () => Seat.Hand.Find("Member Ben") == null));
        Until("Ben can choose again", () => ben.Ask(static () => Seat.Reads(Join)));
        Write(ben, "Search", "night cu");
        ben.Do(static () => Seat.Hand.Hit(Key.Enter));
        Until("the club is found again", () => ben.Ask(static () => Seat.ReadsWords("Night Cues")));
        // On the same day only an invitation leads back.
        anna.Do(static ben => NetworkSession.Instant.On_rq_guild_invite(ben), ben.Ask(Seat.Account));
        Run(1);
        Press(ben, Join, Yes);
        Until("Ben is back", () => ben.Ask(IsHome));

        // Escape leaves without a question, since nothing is unsaved.
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Until("Anna sees both", () => anna.Ask(static () => IsHome() && Seat.Hand.Find("Member Ben") != null));
        OpenManagement(anna);
        Write(anna, "Notice", "Tonight at eight");
        // The first Escape only leaves the text field.
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Until("she is asked whether to save", () => anna.Ask(static () => Seat.Reads(Say.LeaveWithoutSaving)));
        // Enter must not answer this question: the next press looks for its No button, which has
        // to be there still. No returns her to the menu, where Save then stores "Tonight at
        // eight".
        PressEnter(anna);
        Press(anna, Say.NoAnswer, Save);
        // This second notice is never saved. Ben later reads "Tonight at eight", which shows that
        // handing over the club drops the unsaved text.
        Write(anna, "Notice", "Tomorrow at nine");
        ChooseBen(anna);
        AgreeToLoss(anna, HandOver);
        // AgreeToLoss has already answered one question with Yes; handing over with an unsaved
        // notice takes a second Yes.
        Press(anna, Yes);
        Until("Ben leads", () => anna.Ask(static () => IsHome() && !MyClubMenuModel.Instant.IsLeader));
        AgreeToLoss(anna, Leave);
        Until("Anna is out", () => anna.Ask(IsFree));

        // The Manage button shows that Ben's own client knows him as leader, not only Anna's.
        Until("Ben reads the notice", () => ben.Ask(static () => Seat.ReadsWords("Tonight at eight") && Seat.Reads(Manage)));
        OpenManagement(ben);
        AgreeToLoss(ben, Disband);
        Until("the club is gone", () => ben.Ask(IsFree));
        // Gives a removal message that comes late the time to open, since the next check is about
        // its absence.
        Run(1);
        // Neither reads about a removal this time: Anna has left, and Ben has ended the club himself.
        Assert.False(anna.Ask(Seat.Reads, Removed) || ben.Ask(Seat.Reads, Removed));
        Assert.Empty(ServerLog);
    }

    [Fact]
    public void Changes_that_a_leader_takes_back_before_saving_cost_nothing()
    {
        Client anna = EnterLobby("Anna");
        long leader = anna.Ask(Seat.Account);
        Server.RunCommand($"joinclub {leader} Seven Corners");
        Server.RunCommand($"leadclub {leader}");
        Server.RunCommand($"money {leader} diamond 1000");
        anna.Do(OpenClub);
        OpenManagement(anna);
        // Picks a sign that surely differs from the present one: 1002 becomes 1003, and anything
        // else, such as 1001, becomes 1002.
        int diamonds = anna.Ask(Diamonds), emblem = anna.Ask(Emblem), other = emblem == 1002 ? 1003 : 1002;
        // Takes another sign and agrees with Yes, then takes the first one again. No Yes follows
        // the second Take, as going back to the saved sign raises no question.
        Press(anna, "Change sign", $"Sign {other}", "Take", Yes, "Change sign", $"Sign {emblem}", "Take");
        Press(anna, "Change name");
        // Press waits before it presses, not after, so the typing needs a wait of its own for the
        // name field to open.
        Run(0.5);
        anna.Do(static () => Seat.Hand.Type("Night Cues"));
        // The second round takes the name without typing anything. After it the menu has to count
        // as unedited, and the club is still called "Seven Corners" at the end.
        Press(anna, "Take", Yes, "Change name", "Take");
        Assert.False(
            anna.Ask(static () => Stage.FindAll<ManagementMenuController>().Single().IsEdited),
            "She would be asked whether to leave without saving.");
        // Saves all the same, so that a charge for the changes taken back would show in the
        // diamonds compared below.
        Press(anna, Save);
        Run(1);
        Assert.Equal((diamonds, emblem), (anna.Ask(Diamonds), anna.Ask(Emblem)));
        Assert.True(anna.Ask(static () => Seat.ReadsWords("Seven Corners")));
    }

    /// <summary>
    /// What Ben is doing when he is removed: reading the club chat, playing at a table, or cut off
    /// from the server.
    /// </summary>
    public enum Where
    {
        Chat,
        Table,
        Nowhere,
    }

    [Fact]
    public void A_leader_who_reads_the_clubs_history_at_once_can_still_manage_it()
    {
        Client anna = EnterLobby("Anna");
        long account = anna.Ask(Seat.Account);
        Server.RunCommand($"joinclub {account} Seven Corners");
        Server.RunCommand($"leadclub {account}");
        Run(1);
        // With answers half a second late, the press on the history after 0.3 seconds comes before
        // the club's data. The Manage button has to appear nevertheless.
        WireOf(anna).Delay = 0.5;
        anna.Do(static () => ReferenceManager.ShowClubMenu());
        Run(0.3);
        anna.Do(static () => Seat.Press(Say.History));
        Until("she can manage it", () => anna.Ask(static () => Seat.Hand.Find("Manage") != null), seconds: 3);
    }

    [Theory]
    [InlineData(Where.Chat)]
    [InlineData(Where.Table)]
    [InlineData(Where.Nowhere)]
    public void A_member_who_is_removed_while_chatting_playing_or_away_reads_about_it_once(Where where)
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        foreach (Client member in new[] { anna, ben }) Server.RunCommand($"joinclub {member.Ask(Seat.Account)} Seven Corners");
        Server.RunCommand($"leadclub {anna.Ask(Seat.Account)}");
        Run(1);
        ben.Do(static () => Seat.Hand.Press("Club chat"));
        Run(1);
        if (where == Where.Table)
        {
            ben.Do(Seat.Practise);
            Until("he is at the table", () => ben.Ask(Seat.Scene) == "GameScene");
        }
        else if (where == Where.Nowhere)
        {
            // Refusal is switched on before the cut, so that an attempt to connect again right
            // after it fails too and Ben stays away during his removal.
            WireOf(ben).IsRefused = true;
            WireOf(ben).Cut();
            Run(1);
        }

        anna.Do(static member => NetworkSession.Instant.On_rq_kick_guild_member(member), ben.Ask(Seat.Account));
        if (where == Where.Table)
        {
            // At the table the message has to wait: after two seconds he still hasn't read it, and
            // it may open only once he has gone back.
            Run(2);
            Assert.False(ben.Ask(Seat.Reads, Removed));
            ben.Do(Seat.GoBack);
        }
        else if (where == Where.Nowhere)
        {
            Run(1);
            WireOf(ben).IsRefused = false;
            ben.Do(Seat.StartAgain);
            ReachLobby(ben);
        }

        Until("he reads it", () => ben.Ask(Seat.Reads, Removed));
        Press(ben, Say.Ok);
        // Leaves time for the message to open a second time before he is expected to be at home.
        Run(1);
        Assert.True(ben.Ask(Seat.IsHome));
    }

    /// <summary>
    /// Runs once for the list of rooms and once for the pop-up about one room. Holder reads the
    /// name from whichever is shown, so the steps below serve both.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_menu_about_a_battle_room_shows_the_new_holder_when_the_season_ends(bool isPopUp)
    {
        const int Room = 1102;
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"joinclub {anna.Ask(Seat.Account)} Seven Corners");
        Server.RunCommand($"roompoints {anna.Ask(Seat.Account)} {Room} 1000000");
        if (isPopUp) anna.Do(static () => ClubRoomBattleModel.Instant.RequestRoomClubInfo(Room, RoomBattleMenuState.RANKPOPUP));
        else anna.Do(static () => ClubRoomBattleModel.Instant.RequestRooms());
        Until("the holder is there", () => Holder() != "");
        // The points are already hers, but the room still belongs to another club. Without this
        // check the wait for "Seven Corners" could pass without any change at the season's end.
        Assert.NotEqual("Seven Corners", Holder());
        Run(1);
        if (!isPopUp) anna.Do(static () => Seat.Hand.Press($"{Room}"));
        // Makes Anna's game expect the season's end in 5 seconds.
        anna.Do(static () => NetworkSession.Instant.NetworkEvent.Call_rs_update_timer(new rs_update_timer { type = 2, time = 5 }));
        Server.RunCommand("endseason");
        Until("her club holds it", () => Holder() == "Seven Corners");
        // The room chosen in the list has to stay chosen when the list is renewed.
        if (!isPopUp) Assert.Equal(Room, anna.Ask(static () => ClubRoomBattleModel.Instant.currRoomGuildData.stageIndex));

        // Gives "" as long as the menu, its label or the text is missing, so the waits can ask
        // before anything has loaded.
        string Holder() => isPopUp ? anna.Ask(InPopUp) : anna.Ask(InList);

        static string InList() => Stage.Find($"{Room}")?.Find("Holder")?.Get<Label>()?.Text ?? "";

        static string InPopUp() =>
            BackButtonManager.Instant.ActivePopups.LastOrDefault()?.Object.Find("Club")?.Get<Label>()?.Text ?? "";
    }

    /// <param name="way">What the player presses at rest.</param>
    /// <param name="asks">The press that the server answers late.</param>
    /// <param name="goesOn">What the player presses before the answer; "" is the back key.</param>
    [Theory]
    [InlineData("Play", "Holder", "")]
    [InlineData("Play", "Holder", "Ranking")]
    [InlineData("Play", "Holder", "Room 1101")]
    [InlineData("Friends,Challenge", "Holder", "")]
    [InlineData("Club battle", "Bent Nails", "")]
    [InlineData("", "Club battle", "Ranking")]
    public void A_late_answer_about_clubs_opens_nothing_once_the_player_has_gone_on(string way, string asks, string goesOn)
    {
        Client anna = EnterLobby("Anna");
        OpenAllRooms($"friends {anna.Ask(Seat.Account)} 1");
        // An empty way has to give no steps at all. Without RemoveEmptyEntries, splitting "" would
        // give one empty step, which Press takes for the back key.
        foreach (string step in way.Split(',', StringSplitOptions.RemoveEmptyEntries)) Press(step);
        // The late answer is due 0.8 seconds after the press on asks. The player goes on after
        // 0.1, and Press runs for another 0.6, so the open menus are noted at 0.7, just before it.
        // Longer waits would let the answer in first, and the comparison would prove nothing.
        WireOf(anna).Delay = 0.8;
        anna.Do(static step => Seat.Hand.Press(step), asks);
        Run(0.1);
        Press(goesOn);
        string open = anna.Ask(WhatIsOpen);
        Run(1);
        Assert.Equal(open, anna.Ask(WhatIsOpen));

        // Unlike the class's Press, this one waits after the press, which the timing above counts
        // on.
        void Press(string step)
        {
            if (step == "") anna.Do(static () => Seat.Hand.Hit(Key.Escape));
            else anna.Do(static step => Seat.Hand.Press(step), step);
            Run(0.6);
        }

        static string WhatIsOpen() =>
            string.Join(", ", from menu in Stage.FindAll<ClosableController>() where menu.IsActive select menu.GetType().Name);
    }

    [Fact]
    public void A_club_looked_up_shortly_before_doesnt_keep_the_players_own_club_from_loading()
    {
        Client anna = EnterLobby("Anna");
        Server.RunCommand($"joinclub {anna.Ask(Seat.Account)} Seven Corners");
        Run(1);
        anna.Do(static () => Seat.Hand.Press("Club battle"));
        Run(2);
        WireOf(anna).Delay = 0.8;
        // The answer about this club takes 0.8 seconds, and Anna opens her own after 0.6, so the
        // first request is still open when the second is made.
        anna.Do(static () => Seat.Hand.Press("Bent Nails"));
        Run(0.1);
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(0.5);
        anna.Do(static () => Seat.Hand.Press("Club"));
        // The pattern needs at least two members and takes the second one's name, which must also
        // be visible on her screen, not only present in the model.
        Until(
            "the members are listed",
            () => anna.Ask(static () => MyClubMenuModel.Instant.MyClubMembers is [_, { Name: var second }, ..] && Seat.Hand.Sees(second)),
            seconds: 5);
    }

    [Fact]
    public void A_member_who_watches_the_clubs_page_sees_its_total_grow_when_another_checks_in()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        foreach (Client player in new[] { anna, ben })
        {
            Server.RunCommand($"joinclub {player.Ask(Seat.Account)} Seven Corners");
            Run(1);
            player.Do(OpenClub);
        }

        Run(2);
        int before = anna.Ask(Total);
        Press(ben, Say.CheckIn);
        Until("the total grows", () => anna.Ask(Total) > before);
        // Growth alone could be a wrong sum, so both clients have to arrive at the same total.
        Assert.Equal(ben.Ask(Total), anna.Ask(Total));

        static int Total() => (int)MyClubMenuModel.Instant.MyClubData.TotalScore;
    }

    [Fact]
    public void A_leader_invites_from_a_profile_and_the_guest_finds_the_club_among_the_invitations()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        long leader = anna.Ask(Seat.Account), guest = ben.Ask(Seat.Account);
        anna.Do(OpenProfile, guest);
        Run(1);
        // Anna has no club yet, so the profile must not offer an invitation. This makes its
        // appearance later on meaningful.
        Assert.False(anna.Ask(static () => Seat.Reads(Invite)));
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        // Last Stop is a closed club, which only invited players can join.
        Server.RunCommand($"joinclub {leader} Last Stop");
        Server.RunCommand($"leadclub {leader}");
        anna.Do(OpenClub);
        Until("Anna leads", () => anna.Ask(static () => Seat.Reads(Manage)));
        Run(1);
        anna.Do(OpenProfile, guest);
        Until("she can invite", () => anna.Ask(static () => Seat.Reads(Invite)));
        ben.Do(OpenClub);
        // Ben has his invitations open before Anna invites him, so the new one has to appear
        // without his opening the list again.
        Press(ben, Say.Invited);
        Press(anna, Invite);
        Until("Ben is invited", () => ben.Ask(static () => Seat.ReadsWords("Last Stop")));
        ben.Do(static () => Seat.Hand.Press("Club Last Stop"));
        // Subscribed before he joins, because the event may come at any time after the press.
        ben.Do(static () => ReferenceManager.OpenMyClubMenuFromNoClub += static () => hasJoined = true);
        Press(ben, Join, Yes);
        Until("Ben is a member", () => ben.Ask(static () => hasJoined && Seat.ReadsWords("Last Stop") && IsHome()));
        Assert.Empty(ServerLog);
    }

    [Fact]
    public void A_profile_names_the_players_club_though_the_watchers_own_club_is_asked_for_at_the_same_time()
    {
        Client anna = EnterLobby("Anna"), ben = EnterLobby("Ben");
        long guest = ben.Ask(Seat.Account);
        Server.RunCommand($"joinclub {anna.Ask(Seat.Account)} Seven Corners");
        Server.RunCommand($"joinclub {guest} Last Stop");
        Run(1);
        // Asks for Anna's own club whenever a profile arrives, which makes the two club answers
        // overlap. The profile has to name "Last Stop", Ben's club, and not be filled with "Seven
        // Corners".
        anna.Do(static () => NetworkSession.Instant.NetworkEvent.Coming += static message =>
        {
            if (message is rs_user_info) NetworkSession.Instant.On_rq_guild_info(NetData.Instant.AccountProfile.account.guildSerial, "");
        });
        anna.Do(OpenProfile, guest);
        Until("she reads it", () => anna.Ask(static () => Seat.ReadsWords("Last Stop")), seconds: 2);
    }

    /// <summary>
    /// Tries to found the club without a name first and expects to be told so, then names it and
    /// tries again. It returns right after the last press, so the caller has to wait for the club.
    /// </summary>
    void Found(Client anna)
    {
        anna.Do(OpenClub);
        Until("she has no club", () => anna.Ask(IsFree));
        Press(anna, Say.FoundYourOwnClub, Say.FoundClub);
        Until("a club needs a name", () => anna.Ask(static () => Seat.Reads(Say.PleaseChooseAClubNameFirst)));
        Press(anna, Say.Name);
        Write(anna, "Club name", "Night Cues");
        anna.Do(static () => Seat.Hand.Press("Take"));
        Press(anna, Say.FoundClub);
    }

    /// <summary>
    /// Needs an open club menu and a client who leads the club. It returns only when the Disband
    /// button can be read and the menu has had half a second to settle.
    /// </summary>
    void OpenManagement(Client client)
    {
        Until("the leader can manage", () => client.Ask(static () => Seat.Reads(Manage)));
        Press(client, Manage);
        Until("the club can be changed", () => client.Ask(IsManaging));
        Run(0.5);
    }

    void ChooseBen(Client client)
    {
        client.Do(static () => Seat.Hand.Press("Member Ben"));
        Run(0.3);
    }

    /// <summary>Presses the buttons one after the other.</summary>
    void Press(Client client, params string[] keys)
    {
        // The wait comes before each press, so that a menu opened by the previous one is ready.
        // Nothing is awaited after the last key; callers use Until or Run for its effect.
        foreach (string key in keys)
        {
            Run(0.5);
            client.Do(Seat.Press, key);
        }
    }

    /// <summary>Answers a question whose button is red: Enter has to leave it open.</summary>
    void AgreeToLoss(Client client, string asks)
    {
        // The final Yes is the check: had Enter closed the question, there would be no button left
        // to press.
        Press(client, asks);
        PressEnter(client);
        Press(client, Yes);
    }

    void PressEnter(Client client)
    {
        Run(0.6);
        client.Do(static () => Seat.Hand.Hit(Key.Enter));
    }

    static void OpenClub() => ReferenceManager.ShowClubMenu();

    static int Diamonds() => NetData.Instant.AccountProfile.money.Cash;

    static int Emblem() => MyClubMenuModel.Instant.MyClubData.Emblem;

    /// <summary>Opens a profile, as a press on that player's picture does.</summary>
    static void OpenProfile(long player)
    {
        // The pop-up gets its player from the button being pressed, so one with the player's ID
        // stands in for the length of the call and is cleared afterwards.
        Button.Current = new UIButtonX { ID = player };
        ReferenceManager.ShowProfilePopup();
        Button.Current = null;
    }

    /// <summary>
    /// The management menu is recognised by its Disband button, which is ruled out here, so that
    /// waiting for home also waits until that menu has closed.
    /// </summary>
    static bool IsHome() => Seat.Reads(Leave) && !Seat.Reads(Disband);

    static bool IsFree() => Seat.Reads(Say.FoundYourOwnClub) && !Seat.Reads(Leave);

    static bool IsManaging() => Seat.Reads(Disband);

    /// <summary>Replaces the text in a field.</summary>
    void Write(Client client, string field, string text)
    {
        Run(0.5);
        client.Do(static name => Seat.Hand.Press(name), field);
        client.Do(static words => Seat.Hand.Type(words), text);
    }
}
