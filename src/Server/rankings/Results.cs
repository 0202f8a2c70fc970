namespace Felthaven.Server.Rankings;

/// <summary>After each login the game asks for the prizes of days, weeks and seasons that have ended meanwhile.</summary>
static class Results
{
    const int NothingDue = 1;

    [Answers]
    public static void Daily(Work work, rq_confirm_daily_rank_reward _) => work.Answer(new rs_confirm_daily_rank_reward { result = NothingDue });

    [Answers]
    public static void Weekly(Work work, rq_rb_confirm_weekresult _) => work.Answer(new rs_rb_confirm_weekresult { result = NothingDue });

    [Answers]
    public static void Champions(Work work, rq_champ_confirm_weekresult _) => work.Answer(new rs_champ_confirm_weekresult { result = NothingDue });

    [Answers]
    public static void Rooms(Work work, rq_gd_confirm_stage_result _) => work.Answer(new rs_gd_confirm_stage_result { result = NothingDue });
}
