/*
 * Checks the screen after a match, and the ones shortly before and between matches, for timing,
 * layout and the ways out of it. The tests open a prepared place, change the profile or match data
 * in NetData while the game runs, and then wait with Hand for the part that reads these data.
 * Changes therefore have to come before that part appears. Layout is checked by comparing the
 * edges of labels and sprites on the screen, with the longest names as the hard case.
 */
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.Tests.Rooms;

/// <summary>Players can always leave the result, even if their machine is slow or the window was minimised.</summary>
public sealed class ResultScreenTests : GameTest
{
    [Theory]
    [InlineData(0.2, false)]
    [InlineData(2, false)]
    [InlineData(0.02, true)]
    public void The_result_can_be_left_even_if_the_game_is_slow_or_was_minimised(double frame, bool minimised)
    {
        OpenPlace("matching-result");
        using Hand hand = new();
        hand.Until("the result shows", () => hand.Sees(Say.Winner), 3);
        if (minimised)
        {
            hand.Run(1);
            Stage.Pause(true);
            // A single frame of a minute passes while the stage is paused, as when a window comes
            // back after a long time. The normal frames below must still bring the player to the
            // way out.
            Stage.RunFrame(60);
            Stage.Pause(false);
        }

        // About four seconds are played in steps of the given length. At 2 seconds that is just
        // two frames, so animations jump over their middle and must still reach their end.
        for (double time = 0; time < 4; time += frame) Stage.RunFrame(frame);
        Assert.NotNull(hand.Find("Leave"));
        hand.Press("Leave");
        hand.Until("the rooms are there", () => hand.Find("Leave") == null, 2);
    }

    [Fact]
    public void The_prize_is_added_to_the_winners_coins_before_the_result_can_be_left()
    {
        OpenPlace("matching-result");
        using Hand hand = new();
        hand.Until("coins roll", () => Purse() != null, 3);
        long gold = NetData.Instant.AccountProfile.money.Coin;
        // The account already holds the prize when the result opens. The label therefore starts at
        // the balance less the prize and rolls up to the full balance.
        Assert.Equal(gold - NetData.Instant.MatchPrize, Purse()!.Amount);
        hand.Until("the way out appears", () => hand.Find("Leave") != null, 2);
        // A short allowance after the way out appears; by then the rolling must have ended.
        hand.Run(0.2);
        Assert.Equal(gold, Purse()!.Amount);

        // Gives null as long as no money label is active, which the wait above relies on, and
        // throws if there are two.
        static MoneyLabel? Purse() => Stage.FindAll<MoneyLabel>().SingleOrDefault(static label => label.ActiveAndEnabled);
    }

    [Fact]
    public void The_prize_of_rich_players_stands_between_their_names_however_long_these_are()
    {
        string longest = new('W', 16);
        OpenPlace("matching");
        using Hand hand = new();
        hand.Run();
        // The name is replaced while the search still runs, so that the match is presented with
        // the longest one.
        NetData.Instant.AccountProfile.account.nickName = longest;
        hand.Until("an opponent is found", () => hand.Sees("Otto K."), 5);
        NetData.Instant.MatchPrizeMoney = "4755700";
        hand.Until("the prize shows", () => hand.Sees(Say.Prize), 2);
        Label name = Stage.FindAll<Label>().Single(label => label.ActiveAndEnabled && label.Text == longest);
        Sprite coin = Stage.FindAll<Sprite>()
            .Single(static sprite => sprite is { ActiveAndEnabled: true, Picture: "gold_single", Width: 52 });
        // The distance from the right end of the name to the left edge of the coin. It would be
        // negative if they overlapped; the upper bound keeps the prize from drifting away from the
        // name.
        float gap = Hand.OnScreen(coin, new Vector2(-coin.Width / 2f, 0f)).X - Hand.OnScreen(name, new Vector2(name.Width / 2f, 0f)).X;
        Assert.InRange(gap, 10f, 40f);
    }

    [Theory]
    [InlineData("Level")]
    [InlineData("Notice")]
    public void News_pressed_in_the_result_opens_another_menu_instead_of_the_rooms(string pressed)
    {
        OpenPlace("matching-result-full");
        using Hand hand = new();
        hand.Until("it can be pressed", () => hand.Find(pressed) != null, 5);
        hand.Press(pressed);
        hand.Run(0.5);
        // The notice asks for a confirmation before it leads on; the level does so at once.
        if (pressed == "Notice") hand.Press(Say.Yes);
        hand.Until("the other menu has been opened", () => hand.Sees(Say.ComingSoon), 2);
        // The result has to be closed as well, and the room list, the usual next step, mustn't
        // have opened.
        Assert.Empty(BackButtonManager.Instant.ActiveMatchingMenus);
        Assert.Null(hand.Find("Room 1101"));
    }

    [Fact]
    public void A_press_on_a_reward_shows_its_name()
    {
        OpenPlace("matching-result-full");
        using Hand hand = new();
        hand.Until("it can be pressed", () => hand.Find("Reward") != null, 5);
        Assert.False(hand.Sees(Say.CoinsForTheSlotMachines), "A player of level 24 knows that.");
        hand.Press("Reward");
        hand.Until("what isn't money has a name too", () => Stage.FindAll<GenericToast>().Any(), 1);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Portuguese")]
    [InlineData("Spanish")]
    public void A_new_player_can_read_beside_many_rewards_what_the_coins_are_for(string language)
    {
        // The text may be as tall as the rewards beside it, but mustn't get there by shrinking its
        // letters below 14.
        const float HeightOfRewards = 80f, Smallest = 14f;
        // The language is loaded before the place opens, so that its labels are written in it from
        // the start.
        Texts.Load(new(language, File.ReadAllBytes(Path.Combine(UserFolders.Shipped, "Table", $"{language}.txt"))));
        OpenPlace("matching-result-full");
        using Hand hand = new();
        hand.Run();
        // The explanation is meant for low levels, so the level has to drop before the rewards are
        // built.
        NetData.Instant.AccountProfile.account.lv = 1;
        hand.Until("the rewards show", () => hand.Find("Reward") != null, 5);
        TextLayout uses = Stage.Find("Uses")!.Get<Label>()!.Writing;
        // The lower bound of 1 also catches a label that is empty and would fit anywhere.
        Assert.InRange(uses.Height, 1f, HeightOfRewards);
        Assert.InRange(uses.SizeInUse, Smallest, HeightOfRewards);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Portuguese")]
    [InlineData("Spanish")]
    public void The_games_won_in_a_series_stand_between_the_players_names_however_long_these_are(string language)
    {
        string longest = new('W', 16);
        Texts.Load(new(language, File.ReadAllBytes(Path.Combine(UserFolders.Shipped, "Table", $"{language}.txt"))));
        OpenPlace("matching-next");
        using Hand hand = new();
        hand.Run();
        NetData.Instant.AccountProfile.account.nickName = longest;
        hand.Until("the series' score shows", () => hand.Sees(Say.GamesWon(2, 3)), 3);
        hand.Run(1);
        // The right end of the name must lie on the screen and to the left of where the score
        // begins.
        Assert.InRange(Edge(longest, 1), 0f, Edge(Say.GamesWon(2, 3), -1));

        // A side of 1 gives the right end of the label with this text, -1 the left one.
        static float Edge(string text, int side)
        {
            Label label = Stage.FindAll<Label>().Single(label => label.ActiveAndEnabled && label.Text == text);
            return Hand.OnScreen(label, new Vector2(side * label.Width / 2f, 0f)).X;
        }
    }

    /// <summary>The hint waits until the player leaves the result, so that it doesn't cover the way out.</summary>
    [Fact]
    public void A_player_who_has_lost_the_first_carom_match_is_led_to_the_missions()
    {
        OpenPlace("matching-result");
        using Hand hand = new();
        hand.Until("the result shows", () => hand.Sees(Say.Winner), 3);
        // Turns the result on the screen into a lost carom match: the winner isn't the player, and
        // the counters at index 2 tell of one game played and none won. This has to happen before
        // Leave is pressed, because the hint is decided by then.
        GlobalGameData.Instant.gameMode = GameMode.Mode3Cushion;
        GlobalGameData.Instant.winSerialID = -1;
        (NetData.Instant.AccountProfile.account.playCnt, NetData.Instant.AccountProfile.account.winCnt) = ([0, 0, 1, 0], [0, 0, 0, 0]);
        hand.Run(9);
        hand.Press("Leave");
        hand.Until("the hint shows", () => hand.Find("SendToSingleMissionButton") != null, 3);
        hand.Run(0.5);
        hand.Press("SendToSingleMissionButton");
        hand.Until("a mission can be started", () => hand.Find("StartMissionButton") != null, 3);
        // The hint leads away from the match for good, so no matching menu may be left open behind
        // the mission.
        Assert.Empty(BackButtonManager.Instant.ActiveMatchingMenus);
    }
}
