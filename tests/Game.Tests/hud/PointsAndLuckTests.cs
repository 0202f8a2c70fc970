/*
 * Follows points and luck from the player's data to the panel: beads that slide along a row, a
 * ring that fills, and a card for a helping character's skill. The tests change a player or send a
 * server message, let time pass with Run, and then compare places, shares and texts. Many waits
 * are chosen to stop in the middle of a movement as well as after it, so a change to the speed of
 * an animation needs new waits here.
 */
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Tests.Hud;

/// <summary>What a player's panel shows when the player scores.</summary>
public sealed class PointsAndLuckTests : HudTest
{
    /// <summary>
    /// The places are those of beads 10, 9 and 8 after three points. They lie 12 units apart, and
    /// the second panel runs in the opposite direction to the first. Bead 10 moves first, and a
    /// lost point takes back the bead that moved last, here bead 8.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { -54f, -66f, -78f })]
    [InlineData(2, new[] { 60f, 72f, 84f })]
    public void Each_point_moves_a_bead_to_the_inner_end_and_a_lost_point_moves_the_bead_back(int panel, float[] places)
    {
        GameStart.SetUp();
        NetData.Instant.champMatchInfo = new() { gameRoomRule1 = BS_DATA.EGAME_ROOM_RULE1._3CUSHION_STANDARD, targetScore = 10 };
        OpenMatch(GameMode.Mode3Cushion);
        Abacus beads = Part($"Chips{panel}").Get<Abacus>()!;
        Player player = panel == 1 ? Mine : Other;
        float resting = beads.PlaceOf(8);
        player.AddCushionScore(3);
        Run(0.66);
        // The beads move one after the other.
        Assert.True(beads.PlaceOf(10) != resting + 24f && beads.PlaceOf(8) == resting);
        Run(0.5);
        Assert.Equal((places[0], places[1], places[2]), (beads.PlaceOf(10), beads.PlaceOf(9), beads.PlaceOf(8)));
        Assert.Equal("+3", TextOf($"Gained{panel}"));
        player.AddCushionScore(-1);
        Run(0.8);
        Assert.Equal((places[0], places[1], resting), (beads.PlaceOf(10), beads.PlaceOf(9), beads.PlaceOf(8)));
        // The lost point moves a bead but leaves the text of the gain as it was.
        Assert.Equal("+3", TextOf($"Gained{panel}"));
    }

    /// <summary>Clubs can score more points than a row has beads.</summary>
    [Fact]
    public void A_full_row_of_beads_becomes_a_golden_bead_and_a_lost_point_restores_the_row()
    {
        OpenMatch();
        Abacus beads = new(1);
        Part("Chips1").Parent!.Children = [beads];
        Part("Abacus1").On = true;
        beads.Prepare(10, goesOn: true);
        float[] empty = Places();
        // Put sets the beads at once, while Move needs time to slide them. The tenth point fills
        // the row of ten, so one golden bead replaces it and all ten beads return to their empty
        // places.
        beads.Put(9);
        beads.Move(10);
        Run(1);
        Assert.Equal(1, beads.Golden);
        Assert.Equal(empty, Places());
        beads.Move(9);
        Run(1);
        Assert.Equal((0, empty[0], -54f), (beads.Golden, beads.PlaceOf(1), beads.PlaceOf(10)));
        // 23 points are two golden beads and three plain ones. The golden beads push the plain
        // ones inwards by two widths of 12, so bead 10 lies at -54 - 24 = -78 and bead 8 at -102.
        // Bead 7 hasn't moved; its place has index 6, because the array starts with bead 1.
        beads.Put(23);
        Assert.Equal((2, -54f - 24f, -54f - 48f, empty[6]), (beads.Golden, beads.PlaceOf(10), beads.PlaceOf(8), beads.PlaceOf(7)));

        float[] Places() => [.. Enumerable.Range(1, 10).Select(beads.PlaceOf)];
    }

    [Fact]
    public void The_luck_ring_shows_earlier_luck_at_once_and_new_luck_gradually()
    {
        OpenMatch();
        LuckRing ring = Part("LuckyGauge").Get<LuckRing>()!;
        Mine.luckyGauge = 40;
        Run(0.1);
        // The ring stays empty until the server has sent how much luck fills it.
        Assert.Equal((0f, false), (ring.Share, ring.IsFull));
        NetData.Instant.MaxLuckyGauge = 100;
        Run(0.1);
        Assert.Equal(0.4f, ring.Share);
        // From 0.4 to 0.6 the ring takes about two seconds and is halfway, at 0.5, after one. The
        // larger step from 0.6 to 1 below is over in the same time, so the duration doesn't grow
        // with the distance. A fall to zero shows within 0.1 seconds.
        Mine.luckyGauge = 60;
        Run(1.02);
        Assert.Equal(0.5f, ring.Share, 0.01f);
        Run(1.1);
        Assert.Equal(0.6f, ring.Share);
        Mine.luckyGauge = 100;
        Run(2.1);
        Assert.True(ring.IsFull);
        Mine.luckyGauge = 0;
        Run(0.1);
        Assert.Equal((0f, false), (ring.Share, ring.IsFull));
    }

    /// <summary>
    /// Without a bonus the card shows the skill's value. With a bonus of 150, 35 becomes 40, as 15
    /// percent more would give: 35 × 1.15 = 40.25. For skills 102 and 105 the value stays the same
    /// in spite of the bonus.
    /// </summary>
    [Theory]
    [InlineData(101, 35, "+35")]
    [InlineData(103, 40, "+40")]
    // A matching set of characters raises rewards, but neither Vs. coins nor aim.
    [InlineData(101, 35, "+40", 150)]
    [InlineData(102, 40, "+40", 150)]
    [InlineData(105, 3, Say.Form.PlusAim, 150)]
    public void The_card_of_a_helping_character_shows_how_much_the_skill_brings(int skill, int value, string brings, int bonus = 0)
    {
        const int Who = 3102, Serial = 7;
        GameStart.SetUp();
        // Three characters of the same grade and type are needed, since the set bonus depends on
        // characters that match. Only the first gets a level-up row, and with it the skill under
        // test.
        Document.Instant.Table.Put(
        [
            .. Enumerable.Range(Who, 3).Select(static who => new BS_CHAR_GLOBAL { index = who, LvlUp_ID = who, Grade = 1, TypeIndex = 1 }),
        ]);
        Document.Instant.Table.Put(
            new BS_CHAR_LVLUP_GLOBAL { index = 1, LvlUp_ID = Who, Lvl = 5, Skill_Index = skill, Active_Value = value });
        Document.Instant.Table.Put(new BS_CHAR_SKILL_GLOBAL { index = skill });
        if (bonus > 0)
            Document.Instant.Table.Put(new BS_CHAR_SET { index = 1, Set_Type = 1, Set_Param = 1, Skill_Index = 303, Skill_Value = bonus });
        TableUtil.SortData();
        OpenMatch();
        NetData.Instant.MatchEntryFee = 1000;
        NetData.Instant.AccountProfile.account.equippedcharSerial = [Serial, Serial + 1, Serial + 2];
        NetworkSession.Instant.NetworkEvent.Call_rs_char_load(new rs_char_load
        {
            charSerial = [Serial, Serial + 1, Serial + 2],
            charIndex = [Who, Who + 1, Who + 2],
            charLevel = [5, 1, 1],
            pieceCount = [0, 0, 0],
        });
        // Only the middle entry names a character from the table filled above. The card has to
        // appear although its neighbours are 0 and 999.
        NetworkSession.Instant.NetworkEvent.Call_rs_pvp_active_skill(
            new rs_pvp_active_skill { userSerial = Mine.serialID, actCharIndex = [0, Who, 999], actCharLevel = [1, 5, 1] });
        Run(0.3);
        Assert.True(Part("SkillCard").Active);
        Assert.Equal(brings, TextOf("SkillAmount"));
        // Aim is the one skill here that also changes the player: its value must arrive as extra
        // aim, and any other skill must leave that at zero.
        Assert.Equal(skill == (int)CHAR_SKILL_TYPE.CHAR_SKILL_AIM_COUNT ? value : 0, Mine.GetExtraAimCount());
        Run(3);
        Assert.False(Part("SkillCard").Active);
    }

    [Fact]
    public void Characters_who_help_cover_no_ball()
    {
        OpenPlace("hud-luck");
        Run(2);
        GameManager table = GameManager.Instant!;
        foreach (Widget shown in Stage.FindAll<Widget>().Where(static one => one is { Name: "SkillCard", On: true }))
        {
            // The ball positions below are multiplied by UnitsPerScene so that they can be
            // compared with the card's area, which is in the widget's units.
            Rect area = Rect.Centred(shown.At, shown.Width, shown.Height);
            for (int ball = 0; ball < table.GetBallCount(); ball++)
                Assert.False(area.Contains(BPUIHelper.BallToUIPosition(ball) * Screen.UnitsPerScene), $"A card covers ball {ball}.");
        }
    }
}
