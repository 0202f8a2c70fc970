namespace Felthaven.Server.Shots;

/// <summary>
/// The shots of a round in lists that are ordered by likes, so that no request has to look at all of them. The lists' names are in the
/// file, and must not change. Every second round has the same lists: they are empty again by then.
/// </summary>
readonly record struct RankedShots(RequestContext Context, int Round)
{
    /// <summary>The names of all lists begin with this.</summary>
    public const string Start = "Shots ";

    /// <summary>All shots by the time of their <see cref="SharedShot.NextChange"/>, the earliest last.</summary>
    public ScoreList All => Context.Scores(ByChange);

    /// <summary>Shots of real players, by the likes of real players.</summary>
    public ScoreList OfRealPlayers => Context.Scores(ByRealLikes);

    string ByChange => $"Shots {Round % 2} by change";

    string ByRealLikes => $"Shots {Round % 2} by real likes";

    /// <summary>
    /// Name of the list in which a shot's score is its player's serial, so that the shots of a player stand side by side.
    /// </summary>
    string ByPlayer => $"Shots {Round % 2} by player";

    /// <summary>Returns how often a shot in one of the lists has been liked. Shots without likes are listed, too.</summary>
    public static int LikesOf(ScoreEntry row) => (int)row.Score - 1;

    public ScoreList Of(SharedGame game) => Context.Scores(ListOf(game));

    public ScoreList Of(SharedGame game, int country) => Context.Scores(ListOf(game, country));

    public ScoreList Of(SharedGame game, IEnumerable<long> players)
    {
        ScoreList all = Of(game);
        return new(
            [.. players.SelectMany(OfPlayer).Select(shot => new ScoreEntry(shot, all.ScoreOf(shot))).Where(static row => row.Score > 0)]);
    }

    /// <summary>Returns the serials of a player's shots.</summary>
    public IEnumerable<long> OfPlayer(long player)
    {
        ScoreList all = Context.Scores(ByPlayer);
        for (int place = all.CountBefore(new(0, player)); place < all.Count && all[place].Score == player; place++)
            yield return all[place].Number;
    }

    /// <summary>Gives a shot its place in all lists. Called after each change of its likes.</summary>
    public void Place(SharedShot shot)
    {
        SetLikes(shot, shot.Time > Context.Now ? 0 : ScoreOf(shot.LikesAt(Context.Now)));
        if (shot.Recording == "") Context.SetScore(ByRealLikes, shot.Number, ScoreOf(shot.Likes));
        Context.SetScore(ByPlayer, shot.Number, shot.Player);
        Context.SetScore(ByChange, shot.Number, shot.NextChange(Context.Now).Ticks);
    }

    /// <summary>Lists a shot whose player has changed country among the shots of the new one.</summary>
    public void Move(SharedShot shot, int country)
    {
        Context.SetScore(ListOf(shot.Game, shot.Country), shot.Number, 0);
        shot.Country = country;
        Place(shot);
    }

    /// <summary>Lists a shot that is to be removed: in <see cref="All"/> only, where clients don't see it.</summary>
    public void Await(long shot) => Context.SetScore(ByChange, shot, 1);

    public void Remove(SharedShot shot)
    {
        SetLikes(shot, 0);
        foreach (string list in (string[])[ByRealLikes, ByPlayer, ByChange]) Context.SetScore(list, shot.Number, 0);
    }

    static long ScoreOf(int likes) => likes + 1L;

    string ListOf(SharedGame game) => $"Shots {Round % 2} {(int)game}";

    string ListOf(SharedGame game, int country) => $"Shots {Round % 2} {(int)game} country {country}";

    void SetLikes(SharedShot shot, long score)
    {
        foreach (string list in (string[])[ListOf(shot.Game), ListOf(shot.Game, shot.Country)]) Context.SetScore(list, shot.Number, score);
    }
}
