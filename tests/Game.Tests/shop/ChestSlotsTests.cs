/*
 * Checks the list of chests in ChestExRewardPopupModel, first directly and then through the
 * lobby's buttons. The model is a shared instance, whose exDatas hold the chests in the order in
 * which they were added.
 */
using Felthaven.Engine.Services;
using static Felthaven.Game.Dormant.ChestExRewardPopupModel;

namespace Felthaven.Game.Tests.Shop;

/// <summary>Chests that open with time.</summary>
public sealed class ChestSlotsTests : GameTest
{
    [Fact]
    public void The_lobby_shows_a_chest_that_can_be_opened_before_one_that_can_be_unlocked()
    {
        ChestExRewardPopupModel chests = ChestExRewardPopupModel.Instant;
        Assert.Null(chests.Foremost);
        foreach ((ChestExState state, long serial) in new[]
        {
            (ChestExState.UnlockTime, 7L), (ChestExState.Close, 8L), (ChestExState.OpenReady, 9L),
        })
        {
            chests.exDatas.Add(new(serial, state, Clock.Wall.DateTime.AddHours(26).AddMinutes(3.5)));
            // The chests are added from the least urgent to the most urgent, so each new one has
            // to take over as the foremost.
            Assert.Equal(serial, chests.Foremost?.serialId);
        }

        // Places keep the order of adding, whatever is foremost. A place before the list or past
        // its end gives null.
        Assert.Equal((null, 7, 9, null), (Serial(-1), Serial(0), Serial(2), Serial(3)));

        long? Serial(int place) => chests.GetChestExDataFromIndex(place)?.serialId;
    }

    [Fact]
    public void A_chest_is_unlocked_opens_with_time_and_makes_room()
    {
        OpenPlace("chest-slots");
        using Hand hand = new();
        hand.Until("one can be unlocked", () => hand.Find(Say.UnlockChest) != null, 3);
        hand.Run(0.5);
        hand.Press(Say.UnlockChest);
        Assert.Equal([ChestExState.OpenReady, ChestExState.UnlockTime, ChestExState.UnlockTime], States);
        // The state follows from the time: a copy of a waiting chest that opens now is ready
        // without anyone setting its state.
        Assert.Equal(
            ChestExState.OpenReady, (ChestExRewardPopupModel.Instant.exDatas[2] with { openTime = Clock.Wall.DateTime }).chestState);
        hand.Press(Say.OpenChestNow);
        // The opened chest leaves the list, and the others move up.
        Assert.Equal([ChestExState.UnlockTime, ChestExState.UnlockTime], States);
    }

    static ChestExState[] States => [.. ChestExRewardPopupModel.Instant.exDatas.Select(static chest => chest.chestState)];
}
