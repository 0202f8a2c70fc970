/*
 * Opens the ranking menus and the pop-ups for prizes at the end of a day or week. All but one of
 * the places go through Open, which lets a player arrive at a server, has commands set up the
 * standings and then shows the menu. FriendPassed works without a server and fills the model of
 * its pop-up with rows made by Row.
 */
namespace Felthaven.Game.Places;

/// <summary>Rankings and what they bring, on a Thursday: by then much has been won.</summary>
static class RankingPlaces
{
    /// <summary>Commands for the server. The last one clears the reward for the day before, which would greet the player.</summary>
    static readonly string[] thursday = ["league all 103", "hours 80", "winnings all 61480 60", "friends all 8", "endday all 0"];

    [Place("ranking", "this week's ranking", HasServer = true)]
    public static SceneObject Ranking() => Open(ReferenceManager.ShowRankingMenu);

    [Place("ranking-prizes", "the prizes for the day and the week that have ended", HasServer = true)]
    public static SceneObject Greeting() => Open(ReferenceManager.ShowRankingMenu, "endday all 12 20", "endweek all 3");

    [Place("ranking-rules", "the rules of the friends' ranking", HasServer = true)]
    public static SceneObject Rules() => Open(ReferenceManager.ShowOtherLeagueInformationPopup);

    [Place("last-week", "last week's best players", HasServer = true)]
    public static SceneObject LastWeek() => Open(ReferenceManager.ShowLastWeekRankPopup, "hours 96");

    [Place("champions", "this week's ranking of the champions' room", HasServer = true)]
    public static SceneObject Champions() => Open(ReferenceManager.ShowChampionRankPopup);

    [Place("champions-last-week", "last week's ranking of the champions' room", HasServer = true)]
    public static SceneObject LastChampions() => Open(ReferenceManager.ShowChampionLastRankPopup, "hours 96");

    [Place("day-end", "the reward for yesterday's place in the league", HasServer = true)]
    public static SceneObject DayEnd() => Open(ReferenceManager.ShowDailyRewardPopup, "endday all 12 20");

    [Place("season-end", "the end of a week: the player moves up into the next league", HasServer = true)]
    public static SceneObject SeasonEnd() => Open(ReferenceManager.ShowSeasonEndPopup, "endweek all 3");

    [Place("season-new", "the start of a new season, with the prizes of the league", HasServer = true)]
    public static SceneObject SeasonNew() => Open(ReferenceManager.ShowSeasonNewPopup);

    [Place("friend-passed", "a won match has brought the player past a friend in the ranking")]
    public static SceneObject FriendPassed() => LobbyPlaces.Open(static () =>
    {
        FriendReversePopupModel passing = FriendReversePopupModel.Instant;
        // Mika's old row has place 9 and score 0, the new one place 3 and 14,480. Zola's 13,900
        // lies between the two scores, so this match is the one that passes her.
        Game.Rankings.Ranking own = Row(0, "Mika", 3, 14_480), friend = Row(26, "Zola", 4, 13_900);
        passing.SortMyRank([own, friend], Row(0, "Mika", 9, 0));
        passing.ReceiveDataMode = true;
        // The model is given the old row first and the longer list second, with the mode switched
        // in between. The pop-up comes last, when both are in.
        passing.SortMyRank([Row(7, "Otto", 1, 90_000), Row(8, "Ines", 2, 30_000), own, friend], own);
        ReferenceManager.ShowFriendReversePopup();
    });

    /// <summary>
    /// The place's own commands follow the shared ones, and that order matters: "endday all 12 20"
    /// has to come after "endday all 0", which would otherwise clear the reward again.
    /// </summary>
    static SceneObject Open(Action menu, params string[] commands) =>
        Arrival.Begin(new Arrival { Nickname = "Mika", Commands = [.. thursday, .. commands], Then = menu });

    /// <summary>
    /// Serial 0 marks the player's own row, so everyone else needs another number. Location, grade
    /// and level are the same for all rows.
    /// </summary>
    static Ranking Row(long player, string name, int rank, long score) => new()
    {
        userSerial = player,
        nickname = name,
        profileImageUrl = "",
        location = 69,
        grade = 103,
        lvl = 24,
        score = score,
        rank = rank,
        myRankData = player == 0,
    };
}
