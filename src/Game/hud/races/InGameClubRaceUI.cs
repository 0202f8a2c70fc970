namespace Felthaven.Game.Hud.Races;

/// <summary>
/// The board of a club race. It also shows how many clubs have reached the target, and whether the player's club goes on to the next round.
/// </summary>
public sealed class InGameClubRaceUI : RaceBoard
{
    const int Marks = 32;

    readonly Label passed = Words("PassLabel", -54f), goesOn = Words("MyPassLabel", -74f);
    int clubs, shownPassed = -1;

    public InGameClubRaceUI() : base(Marks, beside: 1f)
    {
        Name = "InGameClubRaceUI";
        Children = [passed, goesOn];
    }

    /// <summary>Null outside a match.</summary>
    public static InGameClubRaceUI? Instant { get; private set; }

    protected override void OnCreated()
    {
        Instant = this;
        On = GlobalGameData.Instant.matchType == MatchType.ClubRace;
    }

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    protected override void OnFrame()
    {
        if (Cushion3Match.Instant?.GetClubTeamManager is not { } board) return;
        if (board.isUpdateRender)
        {
            ShowClubs(board.GetLeagueTeam);
            board.ResetUpdateRender();
        }

        if (board.GetGoalPassCount != shownPassed)
        {
            shownPassed = board.GetGoalPassCount;
            passed.Text = Say.ClubsHaveReachedTheTarget(shownPassed);
        }

        if (!MatchHelper.isClubRaceMyWin()) ShowFinalTime();
    }

    /// <param name="all">From the last place to the first.</param>
    void ShowClubs(IReadOnlyList<ClubTeam> all)
    {
        if (clubs != all.Count)
        {
            clubs = all.Count;
            Prepare(NetData.Instant.ClubMatchData.targetScore);
        }

        int own = Track.Own = Math.Max(0, all.ToList().FindIndex(static club => NetData.Instant.isMyClubID((int)club.serialID)));
        int same = 0, score = -1;
        for (int place = 0; place < Math.Min(all.Count, Marks); place++)
        {
            if (place == own) continue;
            if (all[place].score != score) (score, same) = (all[place].score, 0);
            Track.Put(place, score, same++);
        }

        if (all.Count == 0) return;
        Track.Put(own, all[own].score, all.Count(club => club.score == all[own].score) - 1);
        int leader = all.Count - (own == all.Count - 1 ? 2 : 1);
        Track.ShowScore(0, leader, leader < 0 ? 0 : all[leader].score);
        Track.ShowScore(1, own, all[own].score);
        ShowRank(all.Count - own, all.Count);
        ShowNextRound(all.Count - own);
    }

    /// <summary>Shows that the player's club goes on to the next round, if it is in the better half.</summary>
    void ShowNextRound(int rank)
    {
        int round = ClubBattleMenuModel.Instant.LeagueState, next = round / 2;
        goesOn.On = round >= 3 && rank <= next;
        if (goesOn.On) goesOn.Text = round >= 6 ? Say.TheTopGoOn(next) : Texts.Get(Say.BothFinalistsGoOn);
    }

    static Label Words(string name, float y) => new("", TextStyles.Caption) { Name = name, At = new(Middle, y) };
}
