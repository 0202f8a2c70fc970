/*
 * Checks that a record which the server can't read holds up nobody but its owner, be it part of a
 * player, a club or a shot. The tests store a Later class, which has a Colour that the server's
 * own classes lack, and mostly remove the known object first. Restart then makes the server meet
 * the stored form anew. After that the tests play on through requests, commands and skipped time,
 * and compare Log with the complaints they expect. The change has to be made in Server.Do before
 * Restart, and Log is cleared once its lines are checked.
 */
using System.Globalization;
using Felthaven.Server.Accounts;
using Felthaven.Server.Clubs;
using Felthaven.Server.Mail;
using Felthaven.Server.Profile;
using Felthaven.Server.Requests;
using Felthaven.Server.Shots;
using Felthaven.Server.Storage;
using Felthaven.Server.Tests.Matches;

namespace Felthaven.Server.Tests.Storage;

/// <summary>After a return to an earlier release, the file holds values that the server doesn't know.</summary>
public class UnreadableTests : MatchTest
{
    /// <summary>
    /// In hours, as SkipHours takes them: 7 * 24 = 168, so that one skip passes the end of a week.
    /// </summary>
    const int Week = 7 * 24;

    [Fact]
    public void A_champion_whose_account_cant_be_read_holds_up_nobody_else()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        foreach (TestGame game in (TestGame[])[anna, ben]) Server.RunCommand($"winnings {game.Serial} 50000000 5000");
        // Counted before the restart and the skipped week, so that the sum below shows exactly one
        // new mail.
        int mails = MailsOf(ben);
        Server.Do(context =>
        {
            Player player = context.PlayerOf(anna.Serial);
            // The known part goes before the later one comes, so that only the unreadable form is
            // left for this player.
            context.Remove(player.Get<Mailbox>());
            player.Get<LaterMailbox>().Colour = 1;
            context.Remove(player.Get<PlayerStats>());
            player.Get<LaterStats>().Colour = 1;
        });
        Restart();
        SkipHours(Week);
        ben = SignInAgain(ben);
        Assert.Equal(mails + 1, MailsOf(ben));
        // Anna stays in the week's result that others see, even though her own statistics can't be
        // read.
        Assert.Contains(anna.Serial, ben.Ask<rs_rb_weekresult>(new rq_rb_weekresult()).userSerial);
        // Split keeps what stands before the first full stop of each line. The comparison is
        // exact: two complaints, the mailbox before the statistics, and no repetition.
        Assert.Equal(
            [$"Mailbox {anna.Serial} can't be read and stays as it is", $"PlayerStats {anna.Serial} can't be read and stays as it is"],
            Log.Select(static line => line.Split('.')[0]));
        Log.Clear();

        static int MailsOf(TestGame game) => game.Ask<rs_post_count>(new rq_post_count()).postCount;
    }

    [Fact]
    public void A_winner_whose_account_cant_be_read_at_the_weeks_end_gets_the_prizes_once_it_can()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        foreach (TestGame game in (TestGame[])[anna, ben])
        {
            Server.RunCommand($"winnings {game.Serial} 5000");
            // Both are away when the week ends, so the prizes have to wait for them until they
            // sign in again.
            game.Disconnect();
        }

        Server.Do(context => context.PlayerOf(anna.Serial).Get<LaterResults>().Colour = 1);
        Restart();
        SkipHours(Week);
        SignIn("Carl's computer");
        // By then the server has gone through all players who are away.
        PassSeconds(62);
        Assert.NotEmpty(Prizes(SignInAgain(ben)));
        // Single demands exactly one line, so the server may not complain again on each pass over
        // the players.
        Assert.Contains($"Results {anna.Serial} can't be read", Assert.Single(Log), StringComparison.Ordinal);
        Log.Clear();
        // Once the unreadable part is gone, Anna can sign in without another restart.
        Server.Do(context => context.Remove(context.PlayerOf(anna.Serial).Get<LaterResults>()));
        anna = SignInAgain(anna);
        // The first request hands the prizes out and the second finds none, so being late doesn't
        // pay them twice.
        Assert.NotEmpty(Prizes(anna));
        Assert.Empty(Prizes(anna));

        static List<int> Prizes(TestGame game) => game.Ask<rs_rb_confirm_weekresult>(new rq_rb_confirm_weekresult()).rewardValue;
    }

    [Fact]
    public void Friends_and_fellow_members_of_a_player_whose_account_cant_be_read_play_on()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer"), carl = SignIn("Carl's computer");
        Server.RunCommand($"befriend {ben.Serial} {anna.Serial}");
        foreach (TestGame game in (TestGame[])[anna, ben]) Server.Do(context => context.Clubs.Find(1)!.Add(context.PlayerOf(game.Serial)));
        // Anna has to write while her account can still be read; the message is looked for after
        // the restart.
        anna.Ask(new rq_guild_chat { message = "Hello!" });
        // Ben leaves before Carl's invitation, so that the request waits for him and his next
        // login has to deal with Carl's unreadable account.
        ben.Disconnect();
        carl.Ask(new rq_invite_friend_serial { userSerial = ben.Serial });
        Server.Do(context =>
        {
            foreach (TestGame game in (TestGame[])[anna, carl])
            {
                context.Remove(context.PlayerOf(game.Serial).Account);
                context.PlayerOf(game.Serial).Get<LaterAccount>().Colour = 1;
            }
        });
        Restart();
        // Anna herself is kept out, while the others go on seeing her name in their lists.
        Assert.NotEqual(1, Connect().SignInWith(anna.Ids).result);
        // The login shows Carl's request for friendship.
        ben = SignInAgain(ben);
        // The list must hold Anna alone: she remains a friend, and Carl, who has merely asked,
        // isn't one yet.
        Assert.Equal([anna.Serial], ben.Ask<rs_friend_list>(new rq_friend_list()).userSerial);
        Assert.Contains(
            anna.Serial, ben.Ask(new rq_guild_members()).OfType<rs_guild_member_list>().SelectMany(static page => page.memberSerials));
        Assert.Contains("Hello!", ben.Ask<rs_guild_chat_list>(new rq_guild_chat_list()).message);
        // Deleting Ben's account has to work although his friend and fellow member can't be read.
        Assert.Equal(1, ben.Ask<rs_unregist_account>(new rq_unregist_account()).result);
        // The second word of a complaint is the serial, as in "Account 17 can't be read", which
        // gives 17. Each of the two may appear just once, however often the steps above came
        // across them.
        Assert.Equal([anna.Serial, carl.Serial], Log.Select(static line => long.Parse(line.Split(' ')[1], CultureInfo.InvariantCulture)));
        Log.Clear();
    }

    [Fact]
    public void Shots_are_shared_and_shown_though_one_of_them_cant_be_read()
    {
        TestGame anna = SignIn("Anna's computer");
        long broken = List()[0];
        Server.Do(context =>
        {
            context.Remove(context.Get<SharedShot>(broken));
            context.Get<LaterShot>(broken).Colour = 1;
        });
        Restart();
        // Three weeks in a row, because a shot that fails once could still stop a later round of
        // sharing.
        for (int week = 0; week < 3; week++)
        {
            anna = SignInAgain(anna);
            Assert.DoesNotContain(broken, List());
            SkipHours(Week);
        }

        Assert.Contains($"SharedShot {broken} can't be read", Assert.Single(Log), StringComparison.Ordinal);
        Log.Clear();

        // Uses the variable anna as it is at the time of the call, hence the connection of the
        // latest sign-in. Refusing an empty list matters, since DoesNotContain would pass on one.
        List<long> List()
        {
            List<long> shots = anna.Ask<rs_share_shot_list>(new rq_share_shot_list { count = 20 }).clipSerial;
            Assert.NotEmpty(shots);
            return shots;
        }
    }

    [Fact]
    public void A_match_ends_though_the_opponents_results_cant_be_read()
    {
        TableGame anna = Come("Anna's computer"), ben = Come("Ben's computer");
        Server.Do(context =>
        {
            context.Remove(context.PlayerOf(anna.Serial).Get<PlayerStats>());
            context.PlayerOf(anna.Serial).Get<LaterStats>().Colour = 1;
        });
        Restart();
        (anna, ben) = (SignInAgain(anna), SignInAgain(ben));
        Meet(anna, ben);
        // Read after Meet, so that the comparison below counts only what the win brings.
        long gold = GoldOf(ben);
        Server.RunCommand($"wins {ben.Serial}");
        // Anna still hears how the match ended, though her statistics can't take the result.
        Assert.Equal(ben.Serial, anna.Last<rs_pvp_result>().winnerSerial);
        Assert.True(GoldOf(ben) > gold);
        Assert.Contains($"PlayerStats {anna.Serial} can't be read", Assert.Single(Log), StringComparison.Ordinal);
        Log.Clear();
    }

    [Fact]
    public void Members_of_a_club_that_cant_be_read_play_on_and_stay_in_it()
    {
        // Both are 1 by chance: Broken is the serial of a club, InClub the result that refuses a
        // player who already has a club.
        const int Broken = 1, InClub = 1;
        TestGame anna = SignIn("Anna's computer");
        Server.Do(context =>
        {
            Club club = context.Clubs.Find(Broken)!;
            // Anna joins while the club is still readable. Her own side of the membership has to
            // outlast the removal in the next line.
            club.Add(context.PlayerOf(anna.Serial));
            context.Remove(club);
            context.Get<LaterClub>(Broken).Colour = 1;
        });
        Restart();
        anna = SignInAgain(anna);
        Assert.DoesNotContain(Broken, anna.Ask<rs_guildlist>(new rq_guildlist { count = 50 }).guildSerial);
        Assert.Equal(InClub, anna.Ask<rs_join_guild>(new rq_join_guild { guildSerial = 2 }).result);
        Assert.Equal(InClub, anna.Ask<rs_create_guild>(new rq_create_guild { name = "Others" }).result);
        // The request gets no answer of this type at all, neither consent nor refusal, as long as
        // her club can't be read.
        Assert.Empty(anna.Ask(new rq_unregist_account()).OfType<rs_unregist_account>());
        Assert.Contains($"Club {Broken} can't be read", Assert.Single(Log), StringComparison.Ordinal);
        Log.Clear();
    }

    [Fact]
    public void A_club_that_cant_be_read_holds_up_no_other_club()
    {
        const int Broken = 1, Other = 2;
        Server.Do(static context =>
        {
            context.Remove(context.Clubs.Find(Broken)!);
            context.Get<LaterClub>(Broken).Colour = 1;
        });
        Restart();
        SkipHours(Week);
        // The value leaves the work given to Server.Do through this captured variable. It starts
        // at 0, so the check below fails if nothing was counted.
        int checkIns = 0;
        Server.Do(context => checkIns = context.Clubs.Find(Other)!.CheckIns);
        Assert.NotEqual(0, checkIns);
        TestGame anna = SignIn("Anna's computer");
        Assert.NotEmpty(anna.Ask<rs_guild_stage_list>(new rq_guild_stage_list()).guildSerial);
        List<int> best = anna.Ask<rs_guildlist>(new rq_guildlist { count = 50 }).guildSerial;
        // Both halves are needed: a list without the broken club proves little unless the other
        // club is in it.
        Assert.Equal((false, true), (best.Contains(Broken), best.Contains(Other)));
        Assert.Contains($"Club {Broken} can't be read", Assert.Single(Log), StringComparison.Ordinal);
        Log.Clear();
    }

    /// <summary>
    /// Base for what belongs to a player and is reached through PlayerOf(...).Get. Colour plays the
    /// value that a later release has added.
    /// </summary>
    abstract class LaterPart : PlayerPart
    {
        public int Colour { get; set; }
    }

    /// <summary>
    /// The same for things that stand on their own and are fetched from the context by their
    /// serial.
    /// </summary>
    abstract class LaterEntity : Entity
    {
        public int Colour { get; set; }
    }

    [StorageName("Mailbox")]
    sealed class LaterMailbox : LaterPart;

    /// <summary>
    /// The stored name is Record, while the log speaks of PlayerStats: the attribute has to follow
    /// the name in the file and not that of the class.
    /// </summary>
    [StorageName("Record")]
    sealed class LaterStats : LaterPart;

    [StorageName("Account")]
    sealed class LaterAccount : LaterPart;

    [StorageName("Results")]
    sealed class LaterResults : LaterPart;

    [StorageName("SharedShot")]
    sealed class LaterShot : LaterEntity;

    [StorageName("Club")]
    sealed class LaterClub : LaterEntity;
}
