/*
 * Checks when a player in a race may take a shot back, and how often. The tests play the server
 * themselves: they report the result of a shot, press through the question, and hand the reply or
 * the error to the game. A small match class counts how often the balls would have been put back.
 */
using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Tests.Table.Cue;

/// <summary>A few times in a race, a miss can be played again.</summary>
public sealed class RaceShotBackTests : TableTest
{
    /// <summary>
    /// Passes for a race in which items can be used, and counts the requests to put the balls back
    /// instead of moving any.
    /// </summary>
    sealed class Race : RunningMatch
    {
        public int TakenBack { get; private set; }

        public override bool isRaceMatch => true;
        public override bool isUseItemPossible => true;
        public override void BackPreviousBalls() => TakenBack++;
    }

    [Fact]
    public void Only_misses_can_be_taken_back_in_a_race_and_only_three_times()
    {
        Open(GameMode.Mode3Cushion, MatchType.Race);
        Race race = new();
        race.OnEnter(MatchType.Race);
        using Hand hand = new();
        hand.Run(0.1);
        RaceShotBack button = RaceShotBack.Instant!;
        button.On = true;
        button.ShotScoreSuccess(true);
        Hears(hand, Say.YourLastShotScoredThere);

        button.ShotScoreSuccess(false);
        for (int back = 1; back <= 3; back++)
        {
            hand.Press("Shot back button");
            hand.Run(0.5);
            hand.Press(Say.TakeBack);
            hand.Run(0.5);
            // The request is still open until the reply is handed over below, so a second press
            // only gets this refusal.
            Hears(hand, Say.OneMomentPlease);
            button.Game_rs_pvp_second_chance(new rs_pvp_second_chance());
            Assert.Equal(back, race.TakenBack);
            // After the first and second time, another press is refused until a new miss is
            // reported. After the third the loop ends without one, and the press below has to name
            // the limit instead.
            if (back == 3) continue;
            Hears(hand, Say.YouCantDoThisRightNow);
            button.ShotScoreSuccess(false);
        }

        Hears(hand, Say.Form.YouCanTakeBackShots);
    }

    [Fact]
    public void After_a_refusal_for_too_few_diamonds_the_player_can_shoot_at_once()
    {
        Open(GameMode.Mode3Cushion, MatchType.Race);
        new Race().OnEnter(MatchType.Race);
        using Hand hand = new();
        hand.Run(0.1);
        RaceShotBack.Instant!.On = true;
        hand.Press("Shot back button");
        hand.Run(0.5);
        hand.Press(Say.TakeBack);
        hand.Run(0.5);
        Assert.True(RaceShotBack.Instant.IsAsking);
        NetworkSession.Instant.NetworkEvent.Call_rs_error(new rs_error { cmd = (int)ERROR_CMD.ERROR_CASH_NOT_ENOUGH });
        // The error has to end the waiting too, since no other reply will come for this request.
        Assert.False(RaceShotBack.Instant.IsAsking);
    }

    /// <summary>
    /// Presses the button itself, so each call is one more attempt to take a shot back.
    /// </summary>
    static void Hears(Hand hand, string refusal)
    {
        hand.Press("Shot back button");
        hand.Until("the refusal shows", () => hand.Sees(refusal), seconds: 1);
    }
}
