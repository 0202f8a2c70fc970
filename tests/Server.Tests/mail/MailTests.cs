/*
 * Checks how mails arrive, are listed, opened one by one or in a batch, and run out. Commands and
 * coupons create the mails, rq_post_list gives their serials with the newest first, and tests pick
 * mails by their place in that list. A mail that can't be opened is answered with an rs_error when
 * asked for singly, but with a result of 1 in a batch. Most tests start from Enter, which empties
 * the mailbox so that counts start at zero.
 */
namespace Felthaven.Server.Tests.Mail;

public class MailTests : ServerTest
{
    /// <summary>
    /// Expected cmd of the rs_error for a mail that was opened before or has run out.
    /// </summary>
    const int Gone = 66;

    [Fact]
    public void Every_mail_is_opened_once_and_gives_what_it_says()
    {
        TestGame anna = Enter();
        string[] gifts =
            ["money 1 500", "money 13 2", "money 10 30", "cue 1302", "cuepiece 5302 3", "material 2001 5", "character 3104 2"];
        foreach (string gift in gifts) Server.RunCommand($"mail {anna.Serial} {gift}");
        Server.RunCommand($"coupon {anna.Serial} 180001");
        Server.RunCommand($"present {anna.Serial} 70 CopperFox");
        anna.Listen();
        // Seven gifts, one coupon and one present.
        Assert.Equal(9, anna.Heard.OfType<rs_new_post>().Count());
        rs_post_list mails = anna.Ask<rs_post_list>(new rq_post_list());
        // The newest comes first: the present (1), the coupon (8), and then the gifts from the
        // last to the first, ending with the three kinds of money.
        Assert.Equal([1, 8, 7, 6, 5, 2, 1, 1, 1], mails.postType);
        Assert.Equal(("CopperFox", ""), (mails.fromNickName[0], mails.fromNickName[1]));

        List<Message> heard = anna.Ask(new rq_read_post { postSerial = mails.postSerial[0] });
        Assert.Equal(["rs_user_update", "rs_read_post"], heard.Select(static message => message.GetType().Name));
        Assert.Equal(Gone, Assert.IsType<rs_error>(Assert.Single(anna.Ask(new rq_read_post { postSerial = mails.postSerial[0] }))).cmd);

        Server.RunCommand($"jammail {anna.Serial} 1");
        // Ten serials are sent, but the fourth is there twice and is answered once, so nine
        // results come back. The first mail was opened above and the last one is jammed, and both
        // answer 1.
        heard = anna.Ask(new rq_read_post_list { postSerial = [.. mails.postSerial, mails.postSerial[3]] });
        Assert.Equal([1, 0, 0, 0, 0, 0, 0, 0, 1], Assert.IsType<rs_read_post_list>(heard[^1]).result);
        Assert.Single(heard.OfType<rs_reward_item_list>());
        Assert.Single(heard.OfType<rs_cue_create>());
        // The jammed mail stayed unopened, so its content isn't lost and a second try succeeds.
        Assert.Equal([0], anna.Ask<rs_read_post_list>(new rq_read_post_list { postSerial = [mails.postSerial[8]] }).result);
        Assert.Equal(0, anna.Ask<rs_post_count>(new rq_post_count()).postCount);
    }

    [Fact]
    public void After_a_lost_connection_a_mails_content_is_shown_again_but_not_paid_again()
    {
        TestGame anna = Enter();
        Server.RunCommand($"coupon {anna.Serial} 181001");
        Server.RunCommand($"mail {anna.Serial} money 2 20");
        // The money was sent last and is at place 0, the coupon's mail at place 1.
        List<long> mails = anna.Ask<rs_post_list>(new rq_post_list()).postSerial;
        rs_reward_item_list drawn = Assert.Single(anna.Ask(new rq_read_post { postSerial = mails[1] }).OfType<rs_reward_item_list>());
        anna.Ask(new rq_read_post { postSerial = mails[0] });
        anna = SignInAgain(anna);

        List<Message> heard = anna.Ask(new rq_read_post { postSerial = mails[1] });
        // There is no rs_user_update this time, so nothing was paid. The items are those drawn the
        // first time and not a new draw.
        Assert.Equal(["rs_reward_item_list", "rs_read_post"], heard.Select(static message => message.GetType().Name));
        Assert.Equal(drawn.itemIndex, ((rs_reward_item_list)heard[0]).itemIndex);
        // In a batch, too, the opened mail answers 0 once more after the login, with no update
        // beside it. Asked for again, it answers 1.
        heard = anna.Ask(new rq_read_post_list { postSerial = [mails[0]] });
        Assert.Equal([0], Assert.IsType<rs_read_post_list>(Assert.Single(heard)).result);
        Assert.Equal([1], anna.Ask<rs_read_post_list>(new rq_read_post_list { postSerial = [mails[0]] }).result);
    }

    [Fact]
    public void A_thousand_mails_are_opened_at_once()
    {
        const int Many = 1_100;
        TestGame anna = Enter();
        for (int mail = 0; mail < Many; mail++) Server.RunCommand($"mail {anna.Serial} money 1 500");
        anna.Listen();
        // The list may come in several messages, as may the answers below, so the pages are joined
        // before they are compared.
        List<long> mails = [.. anna.Ask(new rq_post_list()).OfType<rs_post_list>().SelectMany(static page => page.postSerial)];
        // The free coins are taken only because their answer contains the balance. This has to
        // happen before the mails are opened, or the sum below would be wrong.
        long before = anna.Ask<rs_user_update>(new rq_time_event()).coin;
        List<Message> heard = anna.Ask(new rq_read_post_list { postSerial = mails });
        Assert.Equal(Many, mails.Count);
        Assert.Equal(mails, heard.OfType<rs_read_post_list>().SelectMany(static answer => answer.postSerial));
        Assert.All(heard.OfType<rs_read_post_list>(), static answer => Assert.DoesNotContain(1, answer.result));
        Assert.Equal(before + (500L * Many), heard.OfType<rs_user_update>().Last().coin);
    }

    [Fact]
    public void A_mail_that_nobody_opens_is_thrown_away()
    {
        TestGame anna = Enter();
        Server.RunCommand($"mail {anna.Serial} money 1 500");
        long mail = Assert.Single(anna.Ask<rs_post_list>(new rq_post_list()).postSerial);
        // Longer than a mail is kept.
        SkipHours(31 * 24);
        // Her list still shows the mail.
        Assert.Equal(Gone, anna.Ask<rs_error>(new rq_read_post { postSerial = mail }).cmd);
        anna = SignInAgain(anna);
        Assert.Equal(0, anna.Heard.OfType<rs_post_count>().Single().postCount);
        Assert.Equal([1], anna.Ask<rs_read_post_list>(new rq_read_post_list { postSerial = [mail] }).result);
    }

    [Fact]
    public void Players_get_mail_when_they_begin_reach_some_levels_or_bring_friends()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        anna.Ask(new rq_create_nickname { nickName = "Anna" });
        Assert.Equal([1, 1], anna.Ask<rs_post_list>(new rq_post_list()).postType);
        for (int level = 1; level < 10; level++) Server.RunCommand($"levelup {anna.Serial}");
        // Nine level-ups add two mails, which stand before the two older ones.
        Assert.Equal([180001, 181001, 2, 1], anna.Ask<rs_post_list>(new rq_post_list()).itemIndex);

        for (int i = 0; i < 2; i++)
            Assert.Equal(0, ben.Ask<rs_register_recommender>(new rq_register_recommender { nickname = "Anna" }).result);
        // Anna had four mails and has five now, though Ben named her twice and heard 0 both times.
        // Only the first time counts.
        Assert.Equal((5, 3), (Count(anna), Count(ben)));
        static int Count(TestGame game) => game.Ask<rs_post_list>(new rq_post_list()).postSerial.Count;
    }

    /// <summary>A new player who has read the welcome already.</summary>
    TestGame Enter()
    {
        TestGame anna = SignIn("Anna's computer");
        anna.Ask(new rq_read_post_list { postSerial = anna.Ask<rs_post_list>(new rq_post_list()).postSerial });
        return anna;
    }
}
