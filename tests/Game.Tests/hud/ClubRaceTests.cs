/*
 * Checks the ranking of clubs in a race and what the race board tells the player. ClubTeamManager
 * collects clubs and scores, and Sort puts them in order from the lowest place to the leader. The
 * first test uses a manager alone, while the second fills the one of a running match and reads the
 * text on the screen.
 */
namespace Felthaven.Game.Tests.Hud;

/// <summary>Clubs that race against each other.</summary>
public sealed class ClubRaceTests : GameTest
{
    const int Own = 7;

    [Fact]
    public void The_leading_club_is_last_in_the_list_and_only_clubs_added_with_all_points_count_as_finished()
    {
        NetData.Instant.ClubMatchData.targetScore = 5;
        ClubTeamManager board = new();
        // The target is 5. Club 2 arrives with 9 and finishes first, club 3 with 5 finishes
        // second. Club 1 was added with 3, so its later 5 updates the score but leaves goalPass at
        // 0.
        foreach ((int club, int score) in new[] { (1, 3), (2, 9), (3, 5), (1, 5) }) board.AddClubTeam(club, score);
        board.Sort();
        Assert.Equal([(1, 0), (3, 2), (2, 1)], board.GetLeagueTeam.Select(static club => ((int)club.serialID, club.goalPass)));
        Assert.Equal((2, true), (board.GetGoalPassCount, board.isUpdateRender));
    }

    /// <param name="round">How many clubs are in this round.</param>
    /// <param name="text">The text about the next round; null for none.</param>
    [Theory]
    [InlineData(8, Say.Form.TheTopGoOn)]
    [InlineData(4, Say.BothFinalistsGoOn)]
    [InlineData(2, null)]
    public void The_board_shows_the_clubs_place_and_whether_the_club_goes_on(int round, string? text)
    {
        OpenPlace("practice-3cushion");
        using Hand hand = new();
        hand.Run(1);
        NetData.Instant.AccountProfile.account.guildSerial = Own;
        ClubBattleMenuModel.Instant.LeagueState = round;
        InGameClubRaceUI.Instant!.On = true;
        ClubTeamManager board = Cushion3Match.Instant!.GetClubTeamManager;
        foreach ((int club, int score) in new[] { (1, 12), (Own, 6), (3, 6), (4, 2) }) board.AddClubTeam(club, score);
        board.Sort();
        hand.Run(0.1);
        // The leader is last, so places count from the end: with four clubs, index 3 gives place 1
        // and index 0 place 4.
        int place = board.GetLeagueTeam.Count - board.GetLeagueTeam.ToList().FindIndex(static club => club.serialID == Own);
        Assert.True(hand.Sees($"22020005 {place}/4") && hand.Sees(Say.Form.ClubsHaveReachedTheTarget));
        // The better half of the round goes on: up to place 4 of 8, or place 2 of 4. In the last
        // round text is null, so neither sentence may appear.
        foreach (string sentence in new[] { Say.Form.TheTopGoOn, Say.BothFinalistsGoOn })
            Assert.Equal(sentence == text && place <= round / 2, hand.Sees(sentence));
    }

    [Fact]
    public void Until_the_server_answers_no_club_is_in_the_club_battle()
    {
        ClubBattleMenuModel battle = ClubBattleMenuModel.Instant;
        // Before an answer the remaining clubs are null, but the list of winners is empty and can
        // be enumerated.
        Assert.Null(battle.RemainingClubsData);
        Assert.Empty(battle.BattleStatusData.LastWeekBattleWinner);
    }
}
