/*
 * Checks how dealt cards appear on the two players' panels. Deal raises the server's card message,
 * and Shown reads the pictures on a panel after the cards have had time to move. The test deals
 * three times in one match, so each deal must replace what the last one left.
 */
namespace Felthaven.Game.Tests.Hud;

public sealed class CardHandTests : HudTest
{
    const int Room = 1104;

    static void Deal(sbyte[] mine, sbyte[] mineGone, sbyte[] others, sbyte[] othersGone) =>
        NetworkSession.Instant.NetworkEvent.Call_rs_pvp_card_list(new rs_pvp_card_list
        {
            myRemainCard = [.. mine],
            myDropedCardIndex = [.. mineGone],
            otherRemainCard = [.. others],
            otherDropedCardIndex = [.. othersGone],
        });

    /// <summary>The cards on a player's panel, from the left.</summary>
    static string[] Shown(int panel)
    {
        // Sorting by X makes the result the order on the screen, whatever the order of the
        // children.
        Run(1);
        return
        [
            .. Part($"Cards{panel}").Children.Select(card => card.Get<Sprite>()!)
                .OrderBy(card => card.At.X).Select(card => card.Picture["card_small_".Length..]),
        ];
    }

    [Fact]
    public void Players_hold_the_cards_that_the_server_deals_and_show_their_discarded_cards()
    {
        GameStart.SetUp();
        Document.Instant.Table.Put(new BS_GAMETABLE { index = Room, game_RoomRule1 = BS_DATA.EGAME_ROOM_RULE1._8BALL_CARD });
        GlobalGameData.Instant.CurrentRoomIndex = Room;
        // This deal comes before the match opens, so the hand has to be kept until there is a
        // panel to show it.
        Deal(mine: [18, 40, 5, 26], mineGone: [], others: [13, 2], othersGone: []);
        OpenMatch();
        Assert.False(Part("Balls1").Active);
        // Cards are numbered in runs of 13: 5 is s_05, 18 is d_05 (18 - 13), 26 is d_13 and 40 is
        // c_01 (40 - 39). They are sorted by rank, and equal ranks by number.
        Assert.Equal(["c_01", "s_05", "d_05", "d_13"], Shown(1));
        Assert.Equal(["back", "back"], Shown(2));

        Deal(mine: [40, 26], mineGone: [18, 5], others: [13], othersGone: [2]);
        // Discarded cards follow the held ones on the player's own panel but precede them on the
        // opponent's.
        Assert.Equal(["c_01", "d_13", "s_05", "d_05"], Shown(1));
        Assert.Equal(["s_02", "back"], Shown(2));
        // Cards holds ranks, so 40 and 26 become 1 and 13.
        Assert.Equal(BallSet.Of([1, 13]), Mine.Cards);

        // The next frame begins with other cards.
        Deal(mine: [7], mineGone: [], others: [-1, 2], othersGone: []);
        Assert.Equal(["s_07"], Shown(1));
        // The -1 takes no place, so one back remains.
        Assert.Equal(["back"], Shown(2));
    }
}
