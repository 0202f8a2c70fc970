using Felthaven.Server.Accounts;

namespace Felthaven.Server.Profile;

static class Recommending
{
    const int Unknown = 1;
    const int Refused = 2;

    [Answers]
    public static void Name(Work work, rq_register_recommender asked)
    {
        Account account = work.Player.Account;
        Player? recommender = Names.Find(work, asked.nickname.Trim());
        int result = recommender == null ? Unknown : recommender == work.Player || account.Recommender != 0 ? Refused : 0;
        if (result == 0) account.Recommender = recommender!.Value.Serial;
        work.Answer(new rs_register_recommender { result = (sbyte)result });
    }
}
