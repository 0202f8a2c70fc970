namespace Felthaven.Game.Rankings;

/// <summary>Shows whether a player would move up or down if the week ended now, with an arrow and a word.</summary>
sealed class LeagueMove : Component
{
    const int Wide = 150;

    readonly Sprite arrow = new("", 20, 20);
    readonly Label word = new("", TextStyles.Label)
    {
        Pivot = Pivot.Left,
        At = new(18f, 0f),
        Sizing = TextSizing.Shrink,
        Size = (Wide, 22),
    };

    int direction;
    bool isPending;

    public LeagueMove() => Children = [arrow, word];

    public bool IsOnChalk
    {
        set => arrow.Colour = word.Colour = direction switch
        {
            > 0 => value ? Palette.Good : Palette.GoodLight,
            < 0 => value ? Palette.RedOnChalk : Palette.RedLight,
            _ => value ? Palette.QuietOnChalk : Palette.QuietOnInk,
        };
    }

    public void Show(Ranking row)
    {
        direction = TableUtil.Find<BS_LEAGUETABLE>(row.grade)?.MoveOf(row.falseData ? 0 : row.rank) ?? 0;
        isPending = direction > 0 && row.myRankData && !IsMyTournamentRequirementFinished(row.grade);
        arrow.Picture = isPending ? "move_stay" : direction > 0 ? "move_up" : direction < 0 ? "move_down" : "move_stay";
        word.Text = Texts.Get(isPending ? Say.MovesUpAfterTheTournament
            : direction > 0 ? Say.MovesUp
            : direction < 0 ? Say.MovesDown
            : Say.Stays);
    }

    /// <summary>To move up from some leagues, players must also have won enough cups and races.</summary>
    static bool IsMyTournamentRequirementFinished(int league)
    {
        ProfileAccount account = NetData.Instant.AccountProfile.account;
        int wins = account._8BallTournamentWinCnt + account._3CushionRaceWinCnt;
        return wins >= TableUtil.Find<BS_LEAGUETABLE>(league)?.league_promotionTournamentWinCnt;
    }
}
