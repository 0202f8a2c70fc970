/*
 * Checks friendships between players and with bots: requests, their daily limits, full lists, and
 * the presents that friends send each other. Enter signs in a player and gives the nickname by
 * which others can find them. A friendship needs a request from each side, so tests with two
 * people send rq_invite_friend_serial both ways or use the befriend command, while a bot agrees by
 * itself after some seconds. Refusal, Mails and FriendsOf ask the server afresh, so they show its
 * state and not what a client remembers.
 */
using Felthaven.Server.Friends;

namespace Felthaven.Server.Tests.Friends;

public class FriendTests : ServerTest
{
    /// <summary>
    /// These are error codes found in cmd of rs_error, except Bot, which is the serial of a
    /// computer player.
    /// </summary>
    const int Unknown = 38, FriendAlready = 43, Oneself = 45, TooEarly = 57, NoRequests = 105, ManyRequests = 109, Bot = 7;
    const int LevelRewards = 2;

    [Fact]
    public void Two_players_are_friends_once_each_has_asked_for_the_other()
    {
        TestGame anna = Enter("Anna"), ben = Enter("Ben");
        // The name is found in spite of the spaces around it and the small first letter.
        Assert.Equal(ben.Serial, anna.Ask<rs_invite_friend_nickname>(new rq_invite_friend_nickname { nickname = " ben " }).userSerial);
        Assert.Empty(FriendsOf(anna));
        ben.Listen();
        Assert.Equal("Anna", ben.Heard.OfType<rs_friend_invited>().Single().nickname);
        // Ben says yes by sending the same kind of request back. Anna then hears
        // rs_invite_friend_serial, this time without having asked for anything.
        Assert.Equal(anna.Serial, ben.Ask<rs_invite_friend_serial>(new rq_invite_friend_serial { userSerial = anna.Serial }).userSerial);
        anna.Listen();
        Assert.Equal(ben.Serial, anna.Heard.OfType<rs_invite_friend_serial>().Single().userSerial);
        Assert.Equal([ben.Serial], FriendsOf(anna));
        Assert.Equal([anna.Serial], FriendsOf(ben));

        Assert.Equal(FriendAlready, Refusal(anna, new rq_invite_friend_nickname { nickname = "Ben" }));
        Assert.Equal(Oneself, Refusal(anna, new rq_invite_friend_nickname { nickname = "Anna" }));
        Assert.Equal(Unknown, Refusal(anna, new rq_invite_friend_nickname { nickname = "Cleo" }));
        Assert.Equal(Unknown, Refusal(anna, new rq_invite_friend_serial { userSerial = 999_999 }));
        // One side is enough to end a friendship, and it disappears from both lists.
        anna.Ask(new rq_remove_friend { userSerial = ben.Serial });
        ben.Listen();
        Assert.Equal(anna.Serial, ben.Heard.OfType<rs_remove_friend>().Single().userSerial);
        Assert.Empty(FriendsOf(ben));
        ben.Ask(new rq_option { inviteFriendDeny = 1 });
        Assert.Equal(NoRequests, Refusal(anna, new rq_invite_friend_serial { userSerial = ben.Serial }));
    }

    [Fact]
    public void A_player_hears_of_at_most_twenty_friend_requests_a_day_and_of_one_from_each_player()
    {
        TestGame ben = Enter("Ben");
        TestGame[] guests = [.. Enumerable.Range(0, 25).Select(guest => SignIn($"Computer {guest}"))];
        // Everybody in the list asks twice, so 30 requests arrive here but Ben hears of 15.
        Ask(guests[..15]);
        ben.Listen();
        Assert.Equal(15, Requests());
        // Of the 25 guests 15 are known already, and only five of the ten new ones fit below the
        // limit of 20. The last guest is among those refused.
        Ask(guests);
        ben.Listen();
        Assert.Equal(20, Requests());
        Assert.Equal(ManyRequests, Refusal(guests[^1], new rq_invite_friend_serial { userSerial = ben.Serial }));
        // Each yes makes room for another request.
        ben.Ask(new rq_invite_friend_serial { userSerial = guests[0].Serial });
        // Ben's yes to the first guest has freed one place, so the request refused a moment ago
        // now reaches him as the only new message.
        guests[^1].Ask(new rq_invite_friend_serial { userSerial = ben.Serial });
        ben.Listen();
        Assert.Equal(1, Requests());
        SkipHours(24);
        // The limit also holds for requests collected while Ben is away: he finds 20 of them when
        // he signs in.
        ben.Disconnect();
        Ask(guests);
        ben = SignInAgain(ben);
        Assert.Equal(20, Requests());

        int Requests() => ben.Heard.OfType<rs_friend_invited>().Count();

        void Ask(TestGame[] some)
        {
            foreach (TestGame guest in (TestGame[])[.. some, .. some]) guest.Ask(new rq_invite_friend_serial { userSerial = ben.Serial });
        }
    }

    [Fact]
    public void A_friend_request_waits_for_an_absent_player_and_is_shown_once()
    {
        TestGame anna = Enter("Anna"), ben = Enter("Ben");
        ben.Disconnect();
        anna.Ask(new rq_invite_friend_serial { userSerial = ben.Serial });
        ben = SignInAgain(ben);
        Assert.Single(ben.Heard.OfType<rs_friend_invited>());
        // Being shown at one sign-in uses up the message, so the second sign-in brings none.
        ben = SignInAgain(ben);
        Assert.Empty(ben.Heard.OfType<rs_friend_invited>());

        // At a table the next day's request isn't shown yet, and Ben closes the game there.
        SkipHours(24);
        ben.Ask(new rq_enter_single_game());
        anna.Ask(new rq_invite_friend_serial { userSerial = ben.Serial });
        // Ben never left the table, so the request doesn't count as shown and the sign-in has to
        // bring it.
        ben = SignInAgain(ben);
        Assert.Single(ben.Heard.OfType<rs_friend_invited>());

        // Once more at a table, but this time Ben goes back to the home screen, where the game shows the request.
        SkipHours(24);
        ben.Ask(new rq_enter_single_game());
        anna.Ask(new rq_invite_friend_serial { userSerial = ben.Serial });
        ben.Ask(new rq_leave_single_game());
        // After this request from the home screen the server counts the friend request as shown,
        // and the next sign-in stays silent.
        ben.Ask(new rq_mission_status { missionGroup = LevelRewards });
        ben = SignInAgain(ben);
        Assert.Empty(ben.Heard.OfType<rs_friend_invited>());
        // Shown isn't the same as answered: the request is still open, and Ben can accept it.
        ben.Ask<rs_invite_friend_serial>(new rq_invite_friend_serial { userSerial = anna.Serial });
    }

    [Fact]
    public void A_full_list_of_friends_refuses_new_ones_with_an_error()
    {
        const int OwnFull = 41, OthersFull = 42, FirstFriend = 2_000_000_100;
        TestGame anna = Enter("Anna"), ben = Enter("Ben");
        // With 199 friends there is one place left. They are written straight into the FriendBook,
        // which saves 199 requests and answers.
        IEnumerable<Friend> friends = Enumerable.Range(0, 199).Select(static one => new Friend { Player = FirstFriend + one });
        Server.Do(context => context.PlayerOf(anna.Serial).Get<FriendBook>().All.AddRange(friends));
        anna.Ask(new rq_invite_friend_serial { userSerial = ben.Serial });
        // Two bots are asked for the one free place, the first of them twice. One gets it, and the
        // other's yes comes too late and gives OwnFull. There may be more than one such error, so
        // only the first is read.
        foreach (int bot in new[] { 1, 2, 1 }) anna.Ask(new rq_invite_friend_serial { userSerial = bot });
        PassSeconds(10);
        anna.Listen();
        Assert.Single(anna.Heard.OfType<rs_invite_friend_serial>());
        Assert.Equal(OwnFull, anna.Heard.OfType<rs_error>().First().cmd);
        Assert.Equal(OwnFull, Refusal(anna, new rq_invite_friend_serial { userSerial = 3 }));
        // Anna has asked Ben, but not Cleo.
        foreach (TestGame game in new[] { ben, Enter("Cleo") })
            Assert.Equal(OthersFull, Refusal(game, new rq_invite_friend_serial { userSerial = anna.Serial }));
        Assert.Empty(FriendsOf(ben));

        // One of Anna's friends deletes their account, which makes room for Ben.
        const long Gone = 999_999;
        // The serial belongs to nobody, as the first test shows for the same number. The entry
        // stays in the list but mustn't take up a place any more.
        Server.Do(context => context.PlayerOf(anna.Serial).Get<FriendBook>().All[0].Player = Gone);
        ben.Ask<rs_invite_friend_serial>(new rq_invite_friend_serial { userSerial = anna.Serial });
        Assert.Equal(anna.Serial, Assert.Single(FriendsOf(ben)));
    }

    /// <summary>Otherwise players could get more presents by ending and renewing a friendship, or by befriending ever more bots.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Presents_make_nobody_rich(bool isMadeUp)
    {
        const int MostADay = 100;
        TestGame anna = Enter("Anna"), ben = Enter("Ben");
        int before = Mails(anna);
        // Runs 20 rounds past the limit. With bots each round adds another one, from serial 1 to
        // 120. With Ben each round makes the same friendship, sends a present and ends the
        // friendship again.
        for (int friend = 1; friend <= MostADay + 20; friend++)
        {
            long serial = isMadeUp ? friend : ben.Serial;
            anna.Ask(new rq_invite_friend_serial { userSerial = serial });
            // Bots stay friends and send their presents by themselves, later, while the time
            // passes below.
            if (isMadeUp) continue;
            ben.Ask(new rq_invite_friend_serial { userSerial = anna.Serial });
            // A present that doesn't arrive mustn't count as sent.
            if (friend <= MostADay) ben.Ask<rs_send_post>(new rq_send_post { toUserSerial = anna.Serial });
            else Assert.Equal(TooEarly, Refusal(ben, new rq_send_post { toUserSerial = anna.Serial }));
            // The number covers only present friends who have had something from Ben today. It is
            // therefore 1 even after the hundredth present, and 0 in the rounds where his present
            // was refused.
            Assert.Equal(
                friend <= MostADay ? 1 : 0,
                ben.Ask<rs_facebook_friend_list_end>(new rq_facebook_friend_list_end()).presentFacebookFriendCount);
            anna.Ask(new rq_remove_friend { userSerial = serial });
        }

        // These 23 steps of ten seconds give the bots time to send. The rq_alive in each step
        // keeps Anna connected.
        for (int seconds = 0; seconds < 230; seconds += 10)
        {
            PassSeconds(10);
            anna.Ask<rs_alive>(new rq_alive());
        }

        // Of 120 bots, or 120 friendships with Ben, exactly 100 have led to a mail.
        Assert.Equal(MostADay, Mails(anna) - before);
        SkipHours(24);
        Server.RunCommand($"befriend {anna.Serial} Ben");
        SignInAgain(ben).Ask<rs_send_post>(new rq_send_post { toUserSerial = anna.Serial });
    }

    [Fact]
    public void A_lonely_player_can_befriend_a_bot_get_its_present_and_challenge_it()
    {
        TestGame anna = Enter("Anna");
        anna.Ask(new rq_invite_friend_serial { userSerial = Bot });
        PassSeconds(10);
        Assert.Equal([Bot], FriendsOf(anna));
        int mails = Mails(anna);
        // Another 220 seconds pass, in which the bot sends one present and no second one.
        for (int i = 0; i < 22; i++)
        {
            PassSeconds(10);
            anna.Ask<rs_alive>(new rq_alive());
        }

        Assert.Equal(mails + 1, Mails(anna));

        rs_pvp_invited? ready = null;
        // The challenge itself is always taken, but the bot may not agree, so Anna asks up to five
        // times and gives it six seconds each time. Without a yes, ready stays null and the check
        // below fails.
        for (int tries = 0; ready == null && tries < 5; tries++)
        {
            Assert.Equal(0, anna.Ask<rs_pvp_invite>(new rq_pvp_invite { partnerSerial = Bot, battleStage = 1101 }).result);
            PassSeconds(6);
            anna.Listen();
            ready = anna.Heard.OfType<rs_pvp_invited>().SingleOrDefault();
        }

        Assert.Equal((Bot, 1101), (ready!.userSerial[0], ready.battleStage[0]));
        // The bot has already agreed, so Anna's confirmation leads straight to the match.
        anna.Ask<rs_pvp_matched>(new rq_pvp_accept { result = 1, partnerSerial = Bot });
        Assert.Equal(Bot, anna.Ask<rs_pvp_match_info_b>(new rq_pvp_ready()).userSerial);
    }

    [Fact]
    public void A_friend_gets_one_present_a_day()
    {
        TestGame anna = Enter("Anna"), ben = Enter("Ben");
        // This adds 60 friends, and Ben makes 61. They are told apart below: Ben gets his present
        // singly, the others through rq_send_post_all.
        Server.RunCommand($"friends {anna.Serial} 60");
        Server.RunCommand($"befriend {anna.Serial} Ben");
        int mails = Mails(ben);
        Assert.Equal(1, anna.Ask<rs_send_post>(new rq_send_post { toUserSerial = ben.Serial }).presentFriendCount);
        Assert.Equal(TooEarly, Refusal(anna, new rq_send_post { toUserSerial = ben.Serial }));
        // The bot isn't a friend of Ben's, and the answer is the same as for a player who doesn't
        // exist.
        Assert.Equal(Unknown, Refusal(ben, new rq_send_post { toUserSerial = Bot }));
        anna.Ask(new rq_send_post_all());
        PassSeconds(3);
        anna.Listen();
        // The reply may come in several messages, so the serials are added up. Ben is left out
        // because he has had his present, which gives 60 and not 61.
        Assert.Equal(60, anna.Heard.OfType<rs_send_post_all>().Sum(static sent => sent.toUserSerial.Count));
        Assert.Empty(anna.Ask<rs_send_post_all>(new rq_send_post_all()).toUserSerial);
        Assert.Equal(mails + 1, Mails(ben));
        List<Message> told = anna.Ask(new rq_facebook_friend_list_end());
        // The list comes in pages of at most 50, so 61 friends make 50 and 11. The closing message
        // has to be the last.
        Assert.Equal([50, 11], told.OfType<rs_facebook_friend_list>().Select(static page => page.userSerial.Count));
        Assert.Equal(61, Assert.IsType<rs_facebook_friend_list_end>(told[^1]).presentFacebookFriendCount);
        SkipHours(24);
        Assert.Equal(1, anna.Ask<rs_send_post>(new rq_send_post { toUserSerial = ben.Serial }).presentFriendCount);

        // Ben was the only one to get a present on the new day. With his account gone the count
        // falls back to 0, and the daily maximum follows the 60 friends who are left.
        ben.Ask(new rq_unregist_account());
        rs_facebook_friend_list_end left = anna.Ask<rs_facebook_friend_list_end>(new rq_facebook_friend_list_end());
        Assert.Equal((0, 60), (left.presentFacebookFriendCount, left.maxDailyPresentCount));
    }

    static int Refusal(TestGame game, Request request) => game.Ask<rs_error>(request).cmd;

    static int Mails(TestGame game) => game.Ask<rs_post_count>(new rq_post_count()).postCount;

    /// <summary>
    /// A player without friends may get no rs_friend_list at all, which becomes an empty list. Only
    /// the first page is read.
    /// </summary>
    static List<long> FriendsOf(TestGame game) =>
        game.Ask(new rq_friend_list()).OfType<rs_friend_list>().FirstOrDefault()?.userSerial ?? [];

    /// <summary>
    /// Each name stands for a computer of its own, so two calls with different names give two
    /// players.
    /// </summary>
    TestGame Enter(string name)
    {
        TestGame game = SignIn($"{name}'s computer");
        game.Ask(new rq_create_nickname { nickName = name });
        return game;
    }
}
