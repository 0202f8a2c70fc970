/*
 * Checks how one friend challenges another to a match, from the invitation to the agreed table,
 * and which code the other side gets when it fails. The constructor signs in Anna and Ben as
 * friends for each test. A challenge takes three steps: Invite asks, the invited player sends
 * Accept, and the challenger, who then finds an Invitation too, confirms with Accept. Answer reads
 * the code that arrives later, while Invite returns the immediate one. Stay lets time pass without
 * losing the messages that these helpers look for.
 */
namespace Felthaven.Server.Tests.Friends;

public class ChallengeTests : ServerTest
{
    /// <summary>
    /// Room is the battle stage used unless a test names another. The others are values of result
    /// in rs_pvp_invite, both as the immediate reply and as the later answer.
    /// </summary>
    const int Room = 1101, Asked = 0, Away = 1, Playing = 2, Declined = 3, KeptOut = 4, TakenBack = 5, Agreed = 6;

    const int AskedTooOften = 9;

    readonly TestGame anna;

    /// <summary>
    /// Not readonly, because signing in again returns a new TestGame that has to replace this one.
    /// </summary>
    TestGame ben;

    public ChallengeTests()
    {
        (anna, ben) = (SignIn("Anna's computer"), SignIn("Ben's computer"));
        Server.RunCommand($"befriend {anna.Serial} {ben.Serial}");
    }

    [Fact]
    public void A_player_who_accepts_a_challenge_meets_nobody_else_before_the_challenger_confirms()
    {
        // Ben is already looking for a match in another room. This is what could bring him a
        // stranger while Anna hasn't confirmed.
        ben.Ask(new rq_pvp_register { battleStage = 1102 });
        Assert.Equal(Asked, Invite(anna, ben));
        // Two challenges that cross count as one.
        Assert.Equal(Agreed, Invite(ben, anna));
        // Invitation fails on a second message, so this also proves that the crossing challenge
        // added none. Anna hears nothing until Ben accepts.
        Assert.Equal(anna.Serial, Invitation(ben));
        Assert.Equal(0, Invitation(anna));
        ben.Ask(Accept(anna));
        Assert.Equal(ben.Serial, Invitation(anna));
        // Together with the next pause, 22 seconds pass in which Ben's search could have found
        // somebody. The rq_alive in between keeps both connected.
        PassSeconds(10);
        anna.Ask<rs_alive>(new rq_alive());
        ben.Ask<rs_alive>(new rq_alive());
        PassSeconds(12);
        Assert.Empty(ben.Heard.OfType<rs_pvp_matched>());
        anna.Ask<rs_pvp_matched>(Accept(ben));
        anna.Ask(new rq_pvp_ready());
        Assert.Equal(anna.Serial, ben.Ask<rs_pvp_match_info_b>(new rq_pvp_ready()).userSerial);
    }

    [Theory]
    [InlineData("refuses", Declined)]
    [InlineData("is silent", Declined)]
    [InlineData("goes", Away)]
    [InlineData("practises", Playing)]
    public void When_one_player_drops_out_of_a_challenge_the_other_hears_why(string what, int why)
    {
        Invite(anna, ben);
        Leave(ben, anna);
        Assert.Equal(why, Answer(anna));
        // Ben is disconnected in this case, so he can't play the second half.
        if (what == "goes") return;

        // In the second half the roles change: Ben has accepted, and Anna drops out instead of
        // confirming. Leaving the single game matters for the case where he practises, since he
        // would still count as playing.
        ben.Ask(new rq_leave_single_game());
        Invite(anna, ben);
        ben.Ask(Accept(anna));
        Leave(anna, ben);
        Assert.Equal(why, Answer(ben));
        // After the failed challenge, Ben can send one himself.
        Assert.Equal(what == "practises" ? Playing : Asked, Invite(ben, anna));

        void Leave(TestGame game, TestGame other)
        {
            // The silent case ignores both parameters: nobody answers for 61 seconds, and by then
            // the challenge has lapsed as if declined.
            switch (what)
            {
                case "refuses": game.Ask(new rq_pvp_accept { result = 0, partnerSerial = other.Serial }); break;
                case "goes": game.Disconnect(); break;
                case "practises": game.Ask(new rq_enter_single_game()); break;
                default: Stay(61); break;
            }
        }
    }

    [Fact]
    public void A_player_whose_challenger_leaves_before_the_match_doesnt_meet_a_stranger()
    {
        Invite(anna, ben);
        ben.Ask(Accept(anna));
        anna.Ask(Accept(ben));
        anna.Ask(new rq_pvp_unregister());
        Assert.Equal(Declined, Answer(ben));
        // From here on only messages that arrive after Anna has left count.
        ben.Heard.Clear();
        Stay(25);
        Assert.Empty(ben.Heard.OfType<rs_pvp_matched>());
        // Once Anna has left, she can't accept any more.
        Assert.Equal(Declined, anna.Ask<rs_pvp_invite>(Accept(ben)).result);
    }

    [Fact]
    public void A_challenger_may_take_the_challenge_back()
    {
        Invite(anna, ben);
        // The same request as a refusal, but sent by the challenger, so Ben hears TakenBack and
        // not Declined.
        anna.Ask(new rq_pvp_accept { result = 0, partnerSerial = ben.Serial });
        Assert.Equal(TakenBack, Answer(ben));
        Assert.Equal(Declined, ben.Ask<rs_pvp_invite>(Accept(anna)).result);
    }

    [Fact]
    public void A_challenge_refused_by_the_game_because_the_player_is_busy_leaves_an_earlier_one_open()
    {
        TestGame cleo = SignIn("Cleo's computer");
        Server.RunCommand($"befriend {anna.Serial} {cleo.Serial}");
        Invite(ben, anna);
        Invite(cleo, anna);
        // A refusal that names the player's own serial comes from the game and not from a choice.
        // It ends the later challenge, Cleo's, and Ben's can still be accepted.
        anna.Ask(new rq_pvp_accept { result = 0, partnerSerial = anna.Serial });
        Assert.Equal(Declined, Answer(cleo));
        anna.Ask(Accept(ben));
        Assert.Equal(anna.Serial, Invitation(ben));
    }

    [Fact]
    public void Friends_who_play_all_evening_can_always_challenge_each_other()
    {
        // Failed challenges are mixed in far beyond the eight refusals that block a friend in the
        // next test. Match 1, for example, has twelve that nobody answers, and match 2 has twelve
        // refused by the game. None of them may lead to AskedTooOften.
        for (int match = 0; match < 40; match++)
        {
            (TestGame host, TestGame guest) = match % 4 == 3 ? (ben, anna) : (anna, ben);
            // The wrong room, a friend who has no time yet, who isn't at the screen, or has a slot machine spinning.
            if (match % 3 == 0) Ask(() => host.Ask(new rq_pvp_accept { result = 0, partnerSerial = guest.Serial }));
            if (match % 5 == 0) Ask(() => guest.Ask(new rq_pvp_accept { result = 0, partnerSerial = host.Serial }));
            for (int time = 0; match % 10 == 1 && time < 12; time++) Ask(() => Stay(61));
            for (int time = 0; match % 10 == 2 && time < 12; time++)
                Ask(() => guest.Ask(new rq_pvp_accept { result = 0, partnerSerial = guest.Serial }));
            // In match 4 Anna is the host, so the guest who disconnects is Ben. Both variables
            // take the new TestGame, because Stay uses the field and the later steps use guest.
            for (int time = 0; match == 4 && time < 12; time++)
            {
                Ask(() => ben.Disconnect());
                guest = ben = SignInAgain(ben);
            }

            Ask(() => guest.Ask(Accept(host)));
            // The host withdraws after the guest's yes, so no match starts and the next round
            // finds both free.
            host.Ask(new rq_pvp_accept { result = 0, partnerSerial = guest.Serial });

            void Ask(Action answer)
            {
                host.Listen();
                Assert.Equal(Asked, Invite(host, guest));
                answer();
            }
        }
    }

    [Fact]
    public void A_player_who_ignores_each_no_has_to_wait_before_the_friend_is_asked_again()
    {
        // Eight refusals are allowed, and the ninth challenge is blocked. Five minutes later there
        // is room for just one more, not for eight.
        for (int time = 0; time < 8; time++) Decline();
        Assert.Equal(AskedTooOften, Invite(anna, ben));
        Stay(5 * 60);
        Decline();
        Assert.Equal(AskedTooOften, Invite(anna, ben));
        // Once Ben himself would like to play, Anna may ask, too.
        Assert.Equal(Asked, Invite(ben, anna));
        // Anna's no ends Ben's challenge. His asking has lifted the block, so the following
        // Decline can start with Asked again.
        anna.Ask(new rq_pvp_accept { result = 0, partnerSerial = ben.Serial });
        Decline();

        void Decline()
        {
            Assert.Equal(Asked, Invite(anna, ben));
            ben.Ask(new rq_pvp_accept { result = 0, partnerSerial = anna.Serial });
            anna.Listen();
        }
    }

    [Fact]
    public void A_friends_card_shows_whether_the_friend_could_play()
    {
        Assert.Equal(Asked, StateOfBen());
        ben.Ask(new rq_enter_single_game());
        Assert.Equal(Playing, StateOfBen());
        ben.Disconnect();
        Assert.Equal(Away, StateOfBen());

        int StateOfBen() => anna.Ask<rs_friends_here>(new rq_friends_here()).state.Single();
    }

    [Fact]
    public void Only_friends_who_may_enter_the_room_can_be_challenged()
    {
        TestGame cleo = SignIn("Cleo's computer");
        // What the challenger may not do gives rs_error, as with a stranger or a room closed to
        // Anna herself. What stops the friend gives a code, so 1105 turns into KeptOut once Anna
        // has the level and the money and Ben hasn't.
        anna.Ask<rs_error>(new rq_pvp_invite { partnerSerial = cleo.Serial, battleStage = Room });
        anna.Ask<rs_error>(new rq_pvp_invite { partnerSerial = ben.Serial, battleStage = 1105 });
        Server.RunCommand($"level {anna.Serial} 20");
        Server.RunCommand($"money {anna.Serial} gold 90000");
        Assert.Equal(KeptOut, Invite(anna, ben, 1105));
        anna.Ask<rs_error>(new rq_pvp_invite { partnerSerial = ben.Serial, battleStage = 1108 });
        ben.Ask(new rq_option { inviteMatchDeny = 1 });
        Assert.Equal(Declined, Invite(anna, ben));
        // Ben hasn't allowed challenges again, yet the answer is now Away: absence comes before
        // the option.
        ben.Disconnect();
        Assert.Equal(Away, Invite(anna, ben));
    }

    int Invite(TestGame from, TestGame to, int room = Room) =>
        from.Ask<rs_pvp_invite>(new rq_pvp_invite { partnerSerial = to.Serial, battleStage = room }).result;

    static rq_pvp_accept Accept(TestGame other) => new() { result = 1, partnerSerial = other.Serial };

    /// <summary>
    /// Returns the serial of the player who invites, or 0 if there is no invitation, and fails on
    /// more than one.
    /// </summary>
    static long Invitation(TestGame game)
    {
        game.Listen();
        return game.Heard.OfType<rs_pvp_invited>().SingleOrDefault()?.userSerial[0] ?? 0;
    }

    /// <summary>
    /// Takes the last message, because the immediate reply to an earlier Invite has the same type.
    /// </summary>
    static int Answer(TestGame game)
    {
        game.Listen();
        return game.Heard.OfType<rs_pvp_invite>().Last().result;
    }

    /// <summary>Lets time pass while both stay connected.</summary>
    void Stay(int seconds)
    {
        for (int i = 0; i < seconds; i++)
        {
            PassSeconds(1);
            foreach (TestGame game in new[] { anna, ben })
            {
                game.Listen();
                // The messages are copied before rq_alive is sent and put back in front
                // afterwards, so Invitation and Answer still find them in the order of arrival.
                List<Message> before = [.. game.Heard];
                game.Ask(new rq_alive());
                game.Heard.InsertRange(0, before);
            }
        }
    }
}
