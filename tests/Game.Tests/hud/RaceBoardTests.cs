/*
 * Fills a race with given scores and compares the standings, the balls on the rail and the text
 * with the player's place. OpenRace builds the match with the player as the second racer, and the
 * tests then change it through SetScore, FinishRace and RemoveRacer. RacePlayers runs from the
 * last racer to the leader, whereas the rail has the player's ball at index 0 and the others after
 * it.
 */
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Tests.Hud;

/// <summary>The balls of all racers on one rail, and the player's place among them.</summary>
public sealed class RaceBoardTests : HudTest
{
    static RaceTrack Track => Stage.Find<RaceTrack>()!;

    [Fact]
    public void Racers_with_equal_points_lie_side_by_side_and_share_a_place()
    {
        RunningMatch match = OpenRace(2, 5, 5, 7);
        // Only the racer with 7 points is ahead, so both racers with 5 share second place.
        Assert.Equal("22020005 2/4", TextOf("Rank"));
        Assert.Equal([2, 5, 5, 7], match.RacePlayers.Select(static racer => racer.CushionScore));
        // The rail is 358 long and has nine units. Of racers with equal points, the player's ball lies at the right.
        float five = 132f + (5 * 358f / 9);
        Assert.Equal(
            [five + 4f, 132f + (2 * 358f / 9), five, 132f + (7 * 358f / 9)],
            Enumerable.Range(0, 4).Select(Track.PlaceOf),
            (one, other) => Math.Abs(one - other) < 0.01f);

        match.SetScore(Mine.serialID, 8);
        Run(0.2);
        // Eight points belong at 132 + 8 × 358 / 9, about 450. After 0.2 seconds the ball has left
        // its old place but is still on its way.
        Assert.InRange(Track.PlaceOf(0), five + 5f, 440f);
        Assert.Equal("22020005 1/4", TextOf("Rank"));
        match.RemoveRacer(match.RacePlayers[0].serialID);
        Run(0.1);
        Assert.Equal("22020005 1/3", TextOf("Rank"));

        // At carom the last shot may bring more than one point.
        match.SetScore(Mine.serialID, 11);
        Run(1);
        Assert.Equal(132f + 358f, Track.PlaceOf(0), 0.01f);
    }

    [Fact]
    public void The_standings_put_a_racer_who_has_finished_before_racers_with_more_points()
    {
        RunningMatch match = OpenRace(5, 0, 2, 9);
        match.FinishRace(Mine.serialID, Mine.serialID);
        // The finished player has no points but stands last in the list, which is the leader's
        // place. The text on the board goes by points all the same, and so shows 3/3 once one
        // racer has left.
        Assert.Equal([2, 5, 9, 0], match.RacePlayers.Select(static racer => racer.CushionScore));
        Assert.True(match.isRaceMyWin);
        match.RemoveRacer(match.GetPlayer(3)!.serialID);
        Run(0.1);
        Assert.Equal("22020005 3/3", TextOf("Rank"));
    }

    [Fact]
    public void The_last_thirty_seconds_take_the_place_of_the_prize()
    {
        OpenPlace("hud-race");
        using Hand hand = new();
        hand.Run(1);
        RunningMatch match = RunningMatch.Current!;
        // 30.5 seconds already count as the last thirty, but 31.5 don't. When the time goes up
        // again, the prize must come back.
        foreach ((float left, bool isLast) in new[] { (31.5f, false), (30.5f, true), (5.5f, true), (40f, false) })
        {
            match.SetRemainTime(left);
            hand.Run(0.04);
            Assert.Equal((isLast, !isLast), (Part("FinalTime").Active, Part("Prize").Active));
        }
    }

    /// <param name="scores">Points of all racers; the second one is the player.</param>
    static RunningMatch OpenRace(params int[] scores)
    {
        RunningMatch match = OpenMatch(GameMode.Mode9Ball, MatchType.Race);
        GlobalGameData.Instant.CurrentRoomIndex = 4201;
        int others = 0;
        for (int i = 0; i < scores.Length; i++)
        {
            // The other racers are numbered from 1 in the order of their scores, with the player
            // left out, so these numbers match the places that the tests read from the rail.
            Player racer = i == 1 ? Mine : new Player { serialID = 50 + i, arrayIndex = ++others };
            racer.SetCushionScore(scores[i]);
            match.RacePlayers.Add(racer);
        }

        match.SetScore(Mine.serialID, Mine.CushionScore);
        Run(1);
        return match;
    }
}
