namespace Felthaven.Server.Shots;

/// <summary>
/// The shots of a round in lists that are ordered by likes, so that no request has to look at all of them. The lists' names are in the file, and must
/// not change. Every second round has the same lists: they are empty again by then.
/// </summary>
readonly record struct RankedShots(Work Work, int Round)
{
    /// <summary>The names of all lists begin with this.</summary>
    public const string Start = "Shots ";

    /// <summary>All shots by the time of their <see cref="SharedShot.NextChange"/>, the earliest last.</summary>
    public ScoreList All => Work.Scores(ByChange);

    /// <summary>Shots of real players, by the likes of real players.</summary>
    public ScoreList OfRealPlayers => Work.Scores(ByRealLikes);

    string ByChange => $"Shots {Round % 2} by change";

    string ByRealLikes => $"Shots {Round % 2} by real likes";

    /// <summary>Name of the list in which a shot's score is its player's serial, so that the shots of a player stand side by side.</summary>
    string ByPlayer => $"Shots {Round % 2} by player";

    /// <summary>Returns how often a shot in one of the lists has been liked. Shots without likes are listed, too.</summary>
    public static int LikesOf(Scored row) => (int)row.Score - 1;

    public ScoreList Of(SharedGame game) => Work.Scores(ListOf(game));

    public ScoreList Of(SharedGame game, int country) => Work.Scores(ListOf(game, country));

    public ScoreList Of(SharedGame game, IEnumerable<long> players)
    {
        ScoreList all = Of(game);
        return new([.. players.SelectMany(OfPlayer).Select(shot => new Scored(shot, all.ScoreOf(shot))).Where(static row => row.Score > 0)]);
    }

    /// <summary>Returns the serials of a player's shots.</summary>
    public IEnumerable<long> OfPlayer(long player)
    {
        ScoreList all = Work.Scores(ByPlayer);
        for (int place = all.CountBefore(new(0, player)); place < all.Count && all[place].Score == player; place++) yield return all[place].Number;
    }

    /// <summary>Gives a shot its place in all lists. Called after each change of its likes.</summary>
    public void Place(SharedShot shot)
    {
        SetLikes(shot, shot.Time > Work.Now ? 0 : ScoreOf(shot.LikesAt(Work.Now)));
        if (shot.Recording == "") Work.SetScore(ByRealLikes, shot.Number, ScoreOf(shot.Likes));
        Work.SetScore(ByPlayer, shot.Number, shot.Player);
        Work.SetScore(ByChange, shot.Number, shot.NextChange(Work.Now).Ticks);
    }

    /// <summary>Lists a shot whose player has changed country among the shots of the new one.</summary>
    public void Move(SharedShot shot, int country)
    {
        Work.SetScore(ListOf(shot.Game, shot.Country), shot.Number, 0);
        shot.Country = country;
        Place(shot);
    }

    /// <summary>Lists a shot that is to be removed: in <see cref="All"/> only, where clients don't see it.</summary>
    public void Await(long shot) => Work.SetScore(ByChange, shot, 1);

    public void Remove(SharedShot shot)
    {
        SetLikes(shot, 0);
        foreach (string list in (string[])[ByRealLikes, ByPlayer, ByChange]) Work.SetScore(list, shot.Number, 0);
    }

    static long ScoreOf(int likes) => likes + 1L;

    string ListOf(SharedGame game) => $"Shots {Round % 2} {(int)game}";

    string ListOf(SharedGame game, int country) => $"Shots {Round % 2} {(int)game} country {country}";

    void SetLikes(SharedShot shot, long score)
    {
        foreach (string list in (string[])[ListOf(shot.Game), ListOf(shot.Game, shot.Country)]) Work.SetScore(list, shot.Number, score);
    }
}
