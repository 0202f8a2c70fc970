/*
 * Puts a few handmade rows into an empty DocumentTable and checks what RoomLists, CueChains and
 * SlotViews make of them. Rows carry only the fields that matter to the test. Each test puts its
 * rows first and builds the view afterwards, and xUnit gives each test its own tables.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Parameters;
using Felthaven.Core.Data.Records;
using Felthaven.Core.Data.Views;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Core.Tests.Data;

public class ViewTests
{
    readonly DocumentTable tables = new();

    [Fact]
    public void Rooms_are_listed_by_game()
    {
        // The indexes are out of order on purpose of the check: sorting is part of what the lists
        // do.
        tables.Put(new[] { 1150, 1102, 1250, 5199, 5105, 5102 }.Select(index => new BS_GAMETABLE { index = index })
            .Append(new() { index = 1199, game_RoomPrizeRule = EGAME_ROOM_PRIZERULE.EGAME_ROOM_PRIZE_RULE_ALLIN }));
        var rooms = new RoomLists(tables, new());
        // The combo room 5102 leads, then come 1102 and 1150 by index, and the all-in room 1199 is
        // last. Rooms 1250 and 5199 don't belong here.
        Assert.Equal([5102, 1102, 1150, 1199], rooms.GameTable8Ball.Select(room => room.index));
        Assert.Equal([5102, 5105], rooms.GameTable8Ball_Combo.Select(room => room.index));
        // 0 means that there is no combo room, as for 9-ball here.
        Assert.Equal((5102, 0), (rooms._8BallComboFirst, rooms._9BallComboFirst));

        // Switching off both kinds of room removes 1199 and 5102. Assert.Fail receives the
        // parser's complaints, so a misspelt parameter fails the test instead of being ignored.
        var few = new RoomLists(tables, new PAM().With("ALLIN_MATCH_ROOM_ENABLE 0\r\nCOMBO_MATCH_ROOM_ENABLE 0", Assert.Fail));
        Assert.Equal([1102, 1150], few.GameTable8Ball.Select(room => room.index));
        Assert.Equal(0, few._8BallComboFirst);
    }

    [Fact]
    public void A_cue_finds_its_level_grade_and_parts()
    {
        // The cue points to its chains by number: level rows with 1, evolution rows with 2, power
        // with 3 and aim with 4. No row has power chain 3, so that part is null below. In 0b10101
        // bits 0, 2 and 4 are set, which gives AIM and TIME.
        tables.Put(new BS_CUETABLE { index = 1126, LvlUp_ID = 1, Evolution_ID = 2, Power_ID = 3, Aim_ID = 4, speciality_ID = 0b10101 });
        tables.Put(new BS_CUE_LVLUP { LvlUp_ID = 1, Lvl = 7, Spin = 30 });
        tables.Put(new BS_CUE_EVOLUTION { Evolution_ID = 2, Grade = 6, Cue_File = "oak" });
        tables.Put(new BS_STATS_AIM { LvlUp_ID = 4, Lvl = 1, Param = 12 });
        var cues = new CueChains(tables);
        Assert.Equal([0, 0, 30, 0], cues.LevelUpTable(1126, 7)!.Stats);
        Assert.Equal("oak", cues.EvolutionTable(1126, 6)!.Cue_File);
        Assert.Equal(12, cues.PartTable(1126, CueStat.AIM, 1)!.Param);
        Assert.Null(cues.PartTable(1126, CueStat.POWER, 1));
        Assert.Null(cues.EvolutionTable(1126, 5));
        Assert.Null(cues.LevelUpTable(1127, 7));
        // Bits 1 to 4 of speciality_ID stand for the four stats, bit 0 for none.
        Assert.Equal([CueStat.AIM, CueStat.TIME, CueStat.UNDEFINED, CueStat.UNDEFINED], tables.FindData<BS_CUETABLE>(1126)!.Speciality_ID);
    }

    [Fact]
    public void Slot_machines_promise_their_smallest_prizes()
    {
        tables.Put(
            Outcome("11", money: 50, item: 2001, count: 5, effect: 1),
            Outcome("11", money: 40, item: 2002, count: 5, effect: 1),
            Outcome("31", money: 900, item: 1126, count: 1, effect: 3),
            Outcome("31", money: 800, item: 1127, count: 2, effect: 3),
            Outcome("0", money: 3, item: 0, count: 0, effect: 0));
        var slots = new SlotViews(tables);
        var promise = slots.SlotGacha_ByGroupInfo[1];
        // Amount and item may come from different rows: 40 is from the second row, item 2001 from
        // the first. In the jackpot the item is 1127, which has the greater count.
        Assert.Equal(new SlotPrize(40, 6, 2001, 5), promise[SLOT_TREE_TYPE.BIGWIN]);
        Assert.Equal(1127, promise[SLOT_TREE_TYPE.JACKPOT].ItemIndex);
        Assert.Equal((3, 1), (promise[SLOT_TREE_TYPE.BASIC].Amount, promise[SLOT_TREE_TYPE.BASIC].ItemType));
        // No outcome leads to this tree, so its amount stays at the starting value.
        Assert.Equal(int.MaxValue, promise[SLOT_TREE_TYPE.CHERRY3].Amount);
        // The keys are the values of Win_Effect, and outcomes with effect 0 are left out.
        Assert.Equal([1, 3], slots.SlotPrizeInfo_ByGroup[1].Keys);

        static BS_SLOTGATCHA_TABLE Outcome(string tree, int money, int item, int count, int effect) => new()
        {
            Result_Group = 1,
            meno = tree,
            Win_Effect = effect,
            Reward_Type1 = 1,
            Reward_Value1_1 = money,
            Reward_Type2 = 6,
            Reward_Index2 = item,
            Reward_Value2_1 = count,
        };
    }
}
