namespace Felthaven.Server.Mail;

static class Mailbox
{
    [Answers]
    public static void Count(Work work, rq_post_count _) => TellCount(work);

    [Answers]
    public static void List(Work work, rq_post_list _) => work.Answer(new rs_post_list_end());

    public static void TellCount(Work work) => work.Answer(new rs_post_count());
}
