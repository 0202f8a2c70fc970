namespace Felthaven.Server.Tests.Mail;

public class MailTests : ServerTest
{
    [Fact]
    public void Every_mail_is_opened_once_and_gives_what_it_says()
    {
        TestGame anna = SignIn("Anna's computer");
        foreach (string gift in new[] { "money 1 500", "money 13 2", "cue 1302", "cuepiece 5302 3", "material 2001 5", "character 3104 2" })
            Server.Order($"mail {anna.Serial} {gift}");
        Server.Order($"coupon {anna.Serial} 180001");
        Server.Order($"present {anna.Serial} 70 CopperFox");
        anna.Listen();
        Assert.Equal(8, anna.Heard.OfType<rs_new_post>().Count());
        rs_post_list mails = anna.Ask<rs_post_list>(new rq_post_list());
        Assert.Equal([1, 8, 7, 6, 5, 2, 1, 1], mails.postType);
        Assert.Equal(("CopperFox", ""), (mails.fromNickName[0], mails.fromNickName[1]));

        List<Message> heard = anna.Ask(new rq_read_post { postSerial = mails.postSerial[0] });
        Assert.Equal(["rs_user_update", "rs_read_post"], heard.Select(static message => message.GetType().Name));
        Assert.Single(anna.Ask(new rq_read_post { postSerial = mails.postSerial[0] }).OfType<rs_error>());

        Server.Order($"jammail {anna.Serial} 1");
        heard = anna.Ask(new rq_read_post_list { postSerial = [.. mails.postSerial, mails.postSerial[3]] });
        Assert.Equal([1, 0, 0, 0, 0, 0, 0, 0], Assert.IsType<rs_read_post_list>(heard[^1]).result);
        Assert.Single(heard.OfType<rs_reward_item_list>());
        Assert.Single(heard.OfType<rs_cue_create>());
        Assert.Equal(0, anna.Ask<rs_post_count>(new rq_post_count()).postCount);
    }

    [Fact]
    public void A_mail_that_nobody_opens_is_thrown_away()
    {
        TestGame anna = SignIn("Anna's computer");
        Server.Order($"mail {anna.Serial} money 1 500");
        long mail = Assert.Single(anna.Ask<rs_post_list>(new rq_post_list()).postSerial);
        anna.Disconnect();
        Leap(hours: 31 * 24);
        anna = Connect();
        anna.Register("Anna's computer", again: true);
        anna.SignIn();
        Assert.Equal(0, anna.Heard.OfType<rs_post_count>().Single().postCount);
        Assert.Equal([1], anna.Ask<rs_read_post_list>(new rq_read_post_list { postSerial = [mail] }).result);
    }
}
