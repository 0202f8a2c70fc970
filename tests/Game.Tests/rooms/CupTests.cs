/*
 * Opens prepared places that stand for the stages of a cup and checks what the player reads and
 * can press there. Hand plays the part of the player: it runs the game, presses things and waits
 * up to a limit for something to appear. Messages of the server are imitated by calling the
 * handlers of NetworkSession directly. Where a test shows a result itself, it passes the message
 * on first and opens the screen after it.
 */
using Felthaven.Engine.Spheres;

namespace Felthaven.Game.Tests.Rooms;

/// <summary>What players see between the matches of a cup. Nothing may keep them from the next match.</summary>
public sealed class CupTests : GameTest
{
    [Fact]
    public void The_winner_of_a_cup_round_sees_the_matches_still_played_and_then_the_next_opponent()
    {
        OpenPlace("cup-wait");
        using Hand hand = new();
        hand.Until("he reads how far he is", () => hand.Sees(Say.YouAreInTheSemiFinal), 3);
        hand.Until("he sees who still plays", () => hand.Sees(Say.StillPlaying), 7);
        Assert.True(hand.Sees(Say.SemiFinal) && hand.Sees("Captain Bellamy"));
        hand.Until("they have ended", () => !hand.Sees(Say.StillPlaying), 6);
        Assert.True(hand.Sees("Zola"));

        // Zola, the player's next opponent, leaves the cup.
        NetworkSession.Instant.NetworkEvent.Call_rs_tournament_match_info(
            new rs_tournament_match_info
            {
                matchState = [3, 3, 2, 2, 3, 0, 1],
                userSerial1 = [1, 3, 5, 7, 1, 0, 1],
                userSerial2 = [2, 4, 6, 8, 3, 0, 0],
            });
        // The arrays in the message run in parallel, one entry per match. The fifth pairs 1 with
        // 3; the last already names 1 but has 0 as the second serial, so the player stands in the
        // final before an opponent is known and has to be told why.
        hand.Until("he reads why he is in the final", () => hand.Sees(Say.YourOpponentHasLeftTheCup), 1);
        hand.Until(
            "he sees who plays for the other place", () => hand.Sees(Say.Final) && hand.Sees(Say.StillPlaying) && hand.Sees("Ruben"), 1);
    }

    [Fact]
    public void The_widest_name_stays_on_its_side_of_the_table_and_makes_way_for_the_draw()
    {
        string widest = new('W', 16);
        OpenPlace("cup-wait");
        using Hand hand = new();
        hand.Until("the round is won", () => hand.Sees(Say.YouAreInTheSemiFinal), 3);
        // The name has to be in the profile before the result opens, because the label is then
        // looked up by this text.
        NetData.Instant.AccountProfile.account.nickName = widest;
        NetworkSession.Instant.NetworkEvent.Call_rs_pvp_result(new rs_pvp_result { winnerSerial = 1, result = 1 });
        ReferenceManager.ShowMatchingResult();
        hand.Run(1);
        // Single throws unless exactly one active label has the name, so the measurements can't be
        // taken from another one.
        Label name = Stage.FindAll<Label>().Single(label => label.ActiveAndEnabled && label.Text == widest);
        // The prize and notices stand in the middle.
        Assert.InRange(End(), 0f, Middle() - 120f);
        hand.Until("the draw is there", () => hand.Sees(Say.StillPlaying), 7);
        hand.Run(0.5);
        // Screen positions count from the left edge, so a right end below 0 means that the whole
        // name has slid out of view.
        Assert.True(End() < 0f);

        // Half the width to the right of the label's centre is its right end. It is computed anew
        // at each call, because the label moves between the two checks.
        float End() => Hand.OnScreen(name, new Vector2(name.Width / 2f, 0f)).X;

        static float Middle() => Hand.OnScreen(Stage.FindAll<Label>().First(static label => label.Name == "Reason")).X;
    }

    [Fact]
    public void Leaving_between_two_rounds_asks_first_and_the_next_match_takes_the_question_away()
    {
        OpenPlace("cup-called");
        using Hand hand = new();
        hand.Until("he may leave", () => hand.Find("Leave") != null, 3);
        hand.Press("Leave");
        // This closes the question that the press has just opened. With no question open, the next
        // Escape has to ask again, so one key serves both ways.
        hand.Hit(Key.Escape);
        hand.Run(0.5);
        Assert.False(hand.Sees(Say.LeaveTheCup));
        hand.Hit(Key.Escape);
        hand.Until("he is asked", () => hand.Sees(Say.LeaveTheCup), 1);
        hand.Until("the match is near", () => hand.Sees(Say.Prize), 10);
        // The question must also be gone from the list of the back key, or Escape could still
        // reach a popup that the next match has replaced.
        Assert.Empty(BackButtonManager.Instant.GlobalPopups);
    }

    /// <summary>Only the winner of the final gets the prize, and a cup's fee is paid once.</summary>
    [Theory]
    [InlineData("cup-lost", Say.YouReachedTheSemiFinal, "-1 000", null)]
    [InlineData("cup-final-lost", Say.YouReachedTheFinal, "-1 000", "7 600")]
    public void The_end_of_a_cup_shows_how_far_the_player_came_and_what_was_won_or_paid(
        string place, string words, string own, string? other)
    {
        OpenPlace(place);
        using Hand hand = new();
        hand.Until("he can leave", () => hand.Find("Leave") != null, 5);
        // The second sum is the prize of the other player. A lost final shows it beside the
        // player's own fee, while after a lost semi-final, where the case has null, 7 600 mustn't
        // stand anywhere.
        Assert.True(hand.Sees(words) && hand.Sees(own) && (other == null ? !hand.Sees("7 600") : hand.Sees(other)));
        Assert.Null(hand.Find("Again"));
        hand.Press("Leave");
        hand.Until("the rooms are there", () => hand.Find("Leave") == null, 2);
    }

    /// <param name="pressed">Text or name of what is pressed; null for the back key.</param>
    [Theory]
    [InlineData(Say.PlayOn)]
    [InlineData("Veil")]
    [InlineData(null)]
    public void A_won_cup_is_celebrated_until_a_press_leads_to_the_usual_result(string? pressed)
    {
        OpenPlace("cup-won");
        using Hand hand = new();
        // Presses that still belong to the match mustn't skip the celebration.
        for (int i = 0; i < 10; i++)
        {
            hand.Hit(Key.Escape);
            hand.PressAt(new Vector2(300f, 500f));
            hand.Run(0.2);
        }

        hand.Until("the player can go on", () => hand.Find(Say.PlayOn) != null, 3);
        // A minute without any input shows that the celebration doesn't end by itself.
        hand.Run(60);
        Assert.True(hand.Sees("Mika") && hand.Sees("7 600") && hand.Find("Leave") == null);
        if (pressed == null) hand.Hit(Key.Escape);
        else hand.Press(pressed);
        hand.Until("the whole result is there", () => hand.Find("Leave") != null, 3);
        Assert.True(hand.Sees(Say.WinsTheCup) && hand.Sees("7 600") && hand.Sees("-1 000"));
        Assert.True(hand.Find(Say.PlayOn) == null && hand.Find("Again") == null);
        hand.Press("Leave");
        hand.Until("the rooms are there", () => hand.Find("Leave") == null, 2);
    }

    [Fact]
    public void The_next_won_cup_shows_the_trophy_as_large_as_the_first_one()
    {
        OpenPlace("cup-won");
        using Hand hand = new();
        float first = SizeOfTrophy();
        hand.Press(Say.PlayOn);
        hand.Until("the whole result is there", () => hand.Find("Leave") != null, 3);
        hand.Press("Leave");
        hand.Until("the rooms are there", () => hand.Find("Leave") == null, 2);
        // The same result is delivered a second time in one session, so a scale that the first
        // celebration left behind would show up in the comparison.
        NetworkSession.Instant.NetworkEvent.Call_rs_pvp_result(new rs_pvp_result { winnerSerial = 1, result = 1 });
        ReferenceManager.ShowMatchingResult();
        Assert.Equal(first, SizeOfTrophy());

        // Waits for the button first, so that both trophies are measured at the same point of the
        // celebration. The largest sphere in the scene counts as the trophy.
        float SizeOfTrophy()
        {
            hand.Until("the player can go on", () => hand.Find(Say.PlayOn) != null, 8);
            return Stage.FindAll<SphereRenderer>().Max(static ball => ball.Object.SceneScale.X);
        }
    }
}
