using Felthaven.Server.Accounts;
using Felthaven.Server.Money;

namespace Felthaven.Server.Rankings;

/// <summary>
/// What real players have won in a week. It is stored in lists that are ordered by score, so that no request has to look at everybody. The
/// lists' names are in the file, and must not change.
/// </summary>
readonly record struct Winners(RequestContext Context, int Week)
{
    /// <summary>Rankings with stored lists. That of a player's friends is made anew for each request.</summary>
    static readonly RankingKind[] ranked = [RankingKind.Everybody, RankingKind.League, RankingKind.Country];

    /// <summary>Name of the list of players by their points in the champions' room.</summary>
    public string Champions => $"Week {Week} champions";

    /// <summary>Name of the list of made-up players by their leagues.</summary>
    public string MadeUp => $"Week {Week} made up";

    /// <summary>The names of all lists of the week begin with this.</summary>
    public string Start => $"Week {Week} ";

    /// <summary>Name of the list of players by the gold they have won. The group is their league or country, and 0 for everybody.</summary>
    public string ListOf(RankingKind kind, int group) => $"Week {Week} gold {(int)kind} {group}";

    /// <summary>Whether the player has won anything in this week.</summary>
    public bool Has(long player) => Context.Scores(GroupsOf(RankingKind.League)).ScoreOf(player) > 0;

    public long GoldOf(long player) => Context.Scores(ListOf(RankingKind.Everybody, 0)).ScoreOf(player);

    /// <summary>The player's league or country in this week, if the ranking compares players by it; otherwise 0.</summary>
    public int GroupOf(RankingKind kind, long player) => kind switch
    {
        RankingKind.League or RankingKind.Country when Has(player) => (int)Context.Scores(GroupsOf(kind)).ScoreOf(player),
        RankingKind.League => Context.PlayerOf(player).Purse.Grade,
        RankingKind.Country => Context.PlayerOf(player).Account.Country,
        _ => 0,
    };

    /// <summary>Counts prize money.</summary>
    public void Win(Player player, long gold)
    {
        Enter(player);
        SetGold(player.Serial, GoldOf(player.Serial) + gold);
    }

    /// <summary>Counts a match in the champions' room.</summary>
    public void CountChampion(Player player, bool hasWon)
    {
        const int Win = 10, Loss = 5;
        if (hasWon) Enter(player);
        Context.SetScore(Champions, player.Serial, Context.Scores(Champions).ScoreOf(player.Serial) + (hasWon ? Win : -Loss));
    }

    /// <summary>Sets what a player has won so far: gold, and points of the champions' room.</summary>
    public void Set(Player player, long gold, int points)
    {
        Enter(player);
        SetGold(player.Serial, gold);
        Context.SetScore(Champions, player.Serial, points);
    }

    /// <summary>Adds a player with everything that was won in the week.</summary>
    public void Add(long player, int league, int country, long gold, int points)
    {
        Context.SetScore(GroupsOf(RankingKind.League), player, league);
        Context.SetScore(GroupsOf(RankingKind.Country), player, country);
        SetGold(player, gold);
        Context.SetScore(Champions, player, points);
    }

    /// <summary>Ranks a player who has changed league or country among the players there.</summary>
    public void Move(long player, RankingKind kind, int group)
    {
        if (!Has(player)) return;
        Context.SetScore(ListOf(kind, GroupOf(kind, player)), player, 0);
        Context.SetScore(GroupsOf(kind), player, group);
        Context.SetScore(ListOf(kind, group), player, GoldOf(player));
    }

    public void Remove(long player)
    {
        SetGold(player, 0);
        foreach (string list in (string[])[Champions, GroupsOf(RankingKind.League), GroupsOf(RankingKind.Country)])
            Context.SetScore(list, player, 0);
    }

    /// <summary>Name of the list of players by their leagues, or by their countries.</summary>
    string GroupsOf(RankingKind kind) => $"Week {Week} groups {(int)kind}";

    /// <summary>Called with each win; after the first one of the week, it changes nothing.</summary>
    void Enter(Player player)
    {
        if (Has(player.Serial)) return;
        // Prizes of an earlier week come first: they may change the league, and a player can await the end of only one week.
        EndOfWeek.Settle(player);
        Add(player.Serial, player.Purse.Grade, player.Account.Country, gold: 0, points: 0);
        EndOfWeek.Await(player, Week);
    }

    void SetGold(long player, long gold)
    {
        foreach (RankingKind kind in ranked) Context.SetScore(ListOf(kind, GroupOf(kind, player)), player, gold);
    }
}
