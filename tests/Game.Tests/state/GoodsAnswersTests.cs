/*
 * Plays server answers about cues, materials, characters, boxes and slot spins to the client with
 * Hear, then checks the shared models they fill. Asked returns the names of the requests sent
 * since it was last called, so each call also empties that list for the next check. Table rows are
 * put in place before the messages that name them, because entries without a row are dropped. Most
 * tests mix good messages with unknown serials or refusals, to show that these leave the models as
 * they were.
 */
using Felthaven.Game.Slots;

namespace Felthaven.Game.Tests.State;

/// <summary>What the player owns: cues, chips, characters, boxes.</summary>
public sealed class GoodsAnswersTests : StateTest
{
    [Fact]
    public void A_player_without_an_equipped_cue_takes_the_best_cue_and_lists_replace_each_other()
    {
        // Grade counts before level: cue 11 has level 25 but only grade 3. Cues 12 and 13 tie at
        // grade 4 and level 1, and the earlier one wins.
        Hear(Cues((11, 3, 25), (12, 4, 1), (13, 4, 1)));
        Assert.Equal(12, CueModel.MyEquippedCueData()!.Serial);
        Assert.Contains(nameof(rq_cue_change), Asked());

        Hear(new rs_cue_change { userSerial = Me, cueSerial = 13 });
        Assert.Equal(13, CueModel.MyCue.ThisCueData!.Serial);
        // The same list twice must not double the cue, and destroying the unknown serial 99 must
        // do nothing. Cues 11 and 12 are missing from the list and therefore go.
        Hear(Cues((13, 5, 2)), Cues((13, 5, 2)), new rs_cue_destroy { cueSerial = 99 });
        Assert.Equal([13], CueModel.MyCueData.Keys);
        // The equipped cue has to follow the new record: its grade was 4 in the first list and is
        // 5 now. It is still owned, so no other cue is requested.
        Assert.Equal((5, 50), (CueModel.MyCue.ThisCueData.Grade, CueModel.MyCue.ThisCueData.MaxLvl));
        Assert.DoesNotContain(nameof(rq_cue_change), Asked());

        Hear(new rs_cue_create
        {
            cueSerial = 20,
            cueIndex = 1001,
            grade = 1,
            level = 1,
            cueAdvStat = [3],
            destroyType = 1,
            destroyTime = 60,
        });
        // A change is requested although the new cue has grade 1 and the equipped one grade 5.
        Assert.Contains(nameof(rq_cue_change), Asked());
        // The message brings one stat, and the model fills the missing ones with 1 up to four.
        Assert.Equal([3, 1, 1, 1], CueModel.MyCueData[20].CurrStatLvs);
    }

    [Fact]
    public void A_change_of_another_players_cue_leaves_the_own_one_alone()
    {
        Hear(Cues((11, 1, 1)), new rs_cue_change { userSerial = Me, cueSerial = 11 });
        // The message for another player lands in OpponentCue with level 7, even with an empty
        // stat list, while the own cue stays 11.
        Hear(new rs_cue_change { userSerial = Other, cueSerial = 99, cueIndex = 1005, cueGrade = 2, cueLevel = 7, cueAdvStat = [] });
        Assert.Equal((11L, 7), (CueModel.MyCue.ThisCueData!.Serial, CueModel.OpponentCue.Lvl));
    }

    [Fact]
    public void Chips_are_counted_and_other_things_that_are_used_up_arent()
    {
        // Only indexes with a row here count as materials. Index 5 has none, so its three pieces
        // are counted as 0 below.
        Document.Instant.Table.Put(new BS_MATERIAL { index = 2000 }, new BS_MATERIAL { index = 2001 });
        int updates = 0;
        ReferenceManager.UpdateMaterialData += () => updates++;
        Hear(new rs_consumable_load
        {
            consumableSerial = [1, 2],
            consumableIndex = [2000, 5],
            consumableAmount = [7, 3],
            createDate = [0, 0],
        });
        Hear(new rs_consumable_create { consumableSerial = 3, consumableIndex = 2001, consumableAmount = 4 });
        Assert.Equal((7, 4, 0), (InventoryModel.MaterialCount(2000), InventoryModel.MaterialCount(2001), InventoryModel.MaterialCount(5)));
        // An amount of 0 removes index 2000 altogether instead of leaving it with a count of 0.
        // Serial 99 is unknown and creates no entry.
        Hear(
            new rs_consumable_update { consumableSerial = 1, consumableAmount = 0 },
            new rs_consumable_update { consumableSerial = 99, consumableAmount = 5 });
        Assert.Equal([2001], InventoryModel.MyMaterialsIndex.Keys);
        Assert.Equal(3, updates);
    }

    [Fact]
    public void Characters_take_their_places_in_whatever_order_lists_and_places_come()
    {
        Document.Instant.Table.Put(new BS_CHAR_GLOBAL { index = 1 }, new BS_CHAR_GLOBAL { index = 2 });
        MenuModels.Forget();
        // The places arrive before the characters they name. 502 is filled in once the list has
        // come, while 0 and the never listed 999 leave their places empty.
        Hear(new rs_equip_info { charSerial = [0, 502, 999] });
        // Index 77 has no table row, so 503 is left out. Level 0 marks 501 as known but not owned.
        Hear(new rs_char_load { charSerial = [501, 502, 503], charIndex = [1, 2, 77], charLevel = [0, 12, 1], pieceCount = [0, 3, 0] });
        CharacterModel_Global model = CharacterModel_Global.Instant;
        Assert.Equal([null, 2, null], model.equipCharData.Select(character => character?.charIndex));
        // Only the equipped character goes into a match, and its level 12 is passed on as 10.
        Assert.Equal([new MatchCharacter(2, 10)], State.MyCharacters);
        Assert.Equal([false, true], model.myCharacterData.Values.Select(character => character.Owned));

        // Place 9 is outside the three places and is ignored. The refusal with result 4 carries
        // serial 0, yet it must not clear place 1, where character 2 stays.
        Hear(
            new rs_char_equip { equipSlot = 0, charSerial = 501 },
            new rs_char_equip { equipSlot = 9, charSerial = 501 },
            new rs_char_equip { result = 4, equipSlot = 1 });
        Assert.Equal([1, 2, null], model.equipCharData.Select(character => character?.charIndex));
    }

    [Fact]
    public void Boxes_for_wins_open_at_once_and_an_empty_one_makes_the_list_come_again()
    {
        ChestModel chests = ChestModel.Instant;
        // Two boxes come but a single rq_open_box goes out, so only one of these two indexes opens
        // by itself.
        Hear(
            new rs_box_create { boxSerial = 1, boxIndex = 8003, boxAmount = 1 },
            new rs_box_create { boxSerial = 2, boxIndex = 8001, boxAmount = 1 });
        Assert.Equal([nameof(rq_open_box)], Asked());
        // Box 2 is updated with the default amount 0. The two updates together lead to one request
        // for the list.
        Hear(new rs_box_update { boxSerial = 2 }, new rs_box_update { boxSerial = 99 });
        Assert.Equal([nameof(rq_box_load)], Asked());
        // Serial 5 comes twice, and the later row wins: index 2, amount 3.
        Hear(new rs_box_load { boxSerial = [5, 5], boxIndex = [1, 2], boxAmount = [1, 3], createDate = [0, 0] });
        Assert.Equal([(5L, 2, 3)], chests.chestUnits.Select(unit => (unit.boxSerial, unit.boxIndex, unit.boxAmount)));

        // The amount of money is read from param1, since itemAmount is 0 here: 50 diamonds. The
        // character keeps amount 0 and brings its param2, 6.
        Hear(new rs_open_box
        {
            boxIndex = 2,
            itemType = [0, 4],
            itemIndex = [2, 31],
            itemAmount = [0, 0],
            param1 = [50, 0],
            param2 = [0, 6],
        });
        // Neither a refusal nor an answer without items may wipe the rewards already shown.
        Hear(
            new rs_open_box { result = 1, itemType = [0], itemIndex = [1], itemAmount = [1], param1 = [1], param2 = [1] },
            new rs_open_box());
        Assert.Equal(
            [new(ObtainedKind.Money, (int)ServerMoneyType.Diamond, 50), new(ObtainedKind.Character, 31, 0, 6)], chests.chestRewards);
    }

    /// <summary>
    /// Hours run on past a day: 93784 = 26 * 3600 + 3 * 60 + 4. Below an hour the hours are left
    /// out but the minutes stay, and from 0 down the text is TIME_FULL.
    /// </summary>
    [Theory]
    [InlineData(93784, "26h 3m 4s")]
    [InlineData(3723, "1h 2m 3s")]
    [InlineData(59, "0m 59s")]
    [InlineData(0, "TIME_FULL")]
    [InlineData(-1, "TIME_FULL")]
    public void A_free_box_says_when_it_comes(long seconds, string text)
    {
        // The clock stands still, so no second can pass between the message and the reading.
        ServerTime.Clock = static () => new DateTime(2030, 1, 1);
        Hear(new rs_time_event { timeEventType = 1, timeEventIndex = 1002, remainTime = seconds });
        Assert.Equal(text, ChestModel.Instant.GetTimeEventRemainTime(1002));
        // An event the server has not announced gives null, not TIME_FULL.
        Assert.Null(ChestModel.Instant.GetTimeEventRemainTime(1003));
    }

    [Fact]
    public void Each_spin_keeps_its_own_rewards_and_a_refusal_leaves_none()
    {
        Document.Instant.Table.Put(new BS_SLOTGATCHA_TABLE { index = 1, meno = "0" }, new BS_SLOTGATCHA_TABLE { index = 2, meno = "0" });
        SlotMachineModel model = SlotMachineModel.Instant;
        // Result 77 has no table row, so two of the three spins remain.
        rs_run_slotmachine spins = new() { slotResult = [1, 2, 77] };
        // Pairs of reward type and spin. Of these three rewards one reaches a spin, so the counts
        // below are 0 and 1; spin 9 does not exist.
        foreach ((int type, int spin) in new[] { (1, 2), (2, 1), (1, 9) })
        {
            spins.rewardType.Add(type);
            spins.rewardReelOrder.Add(spin);
            foreach (List<int> column in new[]
            {
                spins.rewardExp, spins.rewardItemType, spins.rewardItemIndex, spins.rewardItemParam1, spins.rewardItemParam2,
            })
                column.Add(5);
        }

        Hear(spins);
        Assert.Equal((2, 2), (model.spinCount, model.resultDataList.Count));
        Assert.Equal([0, 1], model.resultDataList.OrderBy(spin => spin.reelOrder).Select(spin => spin.rewardList.Count));
        // Result 1 is a known row, but the refusal counts more and the earlier spins go too.
        Hear(new rs_run_slotmachine { result = 3, slotResult = [1] });
        Assert.Equal(0, model.spinCount);
    }

    /// <summary>
    /// The message holds parallel columns, so each cue must add one entry to every list. A column
    /// that is forgotten here would be shorter than the others.
    /// </summary>
    static rs_cue_load Cues(params (long Serial, int Grade, int Level)[] cues)
    {
        rs_cue_load list = new();
        foreach ((long serial, int grade, int level) in cues)
        {
            list.cueSerial.Add(serial);
            list.cueGrade.Add(grade);
            list.cueLevel.Add(level);
            list.cueIndex.Add(1001);
            foreach (List<int> column in new[] { list.cueAdvStat1, list.cueAdvStat2, list.cueAdvStat3, list.cueAdvStat4 }) column.Add(1);
            list.destroyType.Add(0);
            foreach (List<long> column in new[] { list.cueExp, list.createDate, list.destroyTime }) column.Add(0);
        }

        return list;
    }
}
