/*
 * Checks the rules for levels, pieces and order of cues against a small set of tables. The
 * constructor fills them and calls TableUtil.SortData before each test case. The tests then give
 * the player chips, pieces or cues through server messages and ask CueModel and CueUtils. Cue 1500
 * ties the tables together: the level and grade chains belong to it, and the pieces make it.
 */
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.Cues;

/// <summary>A cue with a level chain of 60 steps, a grade chain of 6, and pieces of it.</summary>
public sealed class CueRuleTests : StateTest
{
    const int Index = 1500;

    public CueRuleTests()
    {
        Document.Instant.Table.Put(
            new BS_CUETABLE { index = Index, Rareness = 5, Max_Evolution = 6, LvlUp_ID = 1, Evolution_ID = 1, speciality_ID = 2 + 8 });
        Document.Instant.Table.Put(
        [
            .. Enumerable.Range(1, 60).Select(level =>
                new BS_CUE_LVLUP { index = level, LvlUp_ID = 1, Lvl = level, Exp = 100 * level, Power = level }),
        ]);
        Document.Instant.Table.Put(
        [
            .. Enumerable.Range(1, 6).Select(grade =>
                new BS_CUE_EVOLUTION { index = grade, Evolution_ID = 1, Grade = grade, Material_ID = 2100, Material_Count = grade }),
        ]);
        Document.Instant.Table.Put(new BS_MATERIAL { index = 2000, Param1 = 100 }, new BS_MATERIAL { index = 2100 });
        Document.Instant.Table.Put(new BS_CUE_PIECE { index = 5500, piece_CueIndex = Index, piece_Count = 10, piece_Evolution = 2 });
        TableUtil.SortData();
    }

    [Fact]
    public void A_cue_that_is_only_shown_has_the_highest_level_of_its_grade()
    {
        CueData onSale = CueModel.CreateShopCueData(Index, 3);
        // A grade allows ten levels, so grade 3 ends at level 30, where no more experience is
        // needed. The event cue below gets level 60, the end of grade 6.
        Assert.Equal((30, 30, 0L), (onSale.CurrLvl, onSale.CurrBaseStats[0], onSale.MaxExp));
        CueModel.SetEventMissionCue(Index);
        Assert.Equal(60, CueModel.EventMissionCue.Lvl);
    }

    /// <summary>
    /// Level 5 needs 500 experience and a chip gives 100, so four fall short and five are just
    /// enough. Level 30 is the limit of grade 3, where even 99 chips don't help.
    /// </summary>
    [Theory, InlineData(5, 4, false), InlineData(5, 5, true), InlineData(30, 99, false)]
    public void Enough_chips_lead_to_the_next_level(int level, int chips, bool can)
    {
        Hear(new rs_consumable_load { consumableSerial = [1], consumableIndex = [2000], consumableAmount = [chips], createDate = [0] });
        CueData cue = new() { Index = Index, Grade = 3, CurrLvl = level };
        Assert.Equal(can, CueUtils.CueLvlUpCheck(cue));
        // A cue that isn't permanent can't rise, however many chips there are.
        cue.Permanent = false;
        Assert.False(CueUtils.CueLvlUpCheck(cue));
    }

    [Fact]
    public void Just_enough_pieces_make_a_cue_and_a_new_stack_takes_the_old_ones_place()
    {
        // Nine pieces are one short of the ten needed, and the 99 of another kind don't count.
        Hear(new rs_piece_load { pieceSerial = [1, 2], pieceIndex = [5500, 77], pieceAmount = [9, 99], createDate = [0, 0] });
        Assert.False(CueUtils.CuePieceCreatableCheck());
        Hear(new rs_piece_create { pieceSerial = 3, pieceIndex = 5500, pieceAmount = 10 });
        Hear(new rs_piece_load { pieceSerial = [3], pieceIndex = [5500], pieceAmount = [10], createDate = [0] });
        // The same index now leads to serial 3 instead of 1. The grade comes from piece_Evolution.
        Assert.Equal((3L, 2), (CueModel.FindPieces(5500)!.Serial, CueModel.FindPieces(5500)!.Grade));
        Assert.True(CueUtils.CuePieceCreatableCheck());
        // The player has the cue now, and needs no second one.
        Hear(new rs_cue_create { cueSerial = 9, cueIndex = Index, grade = 2, level = 20 });
        Assert.False(CueUtils.CuePieceCreatableCheck());
    }

    [Fact]
    public void The_cue_in_use_leads_the_list()
    {
        State.AccountProfile.account.equippedCueSerial = 1;
        // The numbers are serial, grade and level. Cue 1 has the lowest grade and level, so only
        // its use can bring it to the front.
        CueData[] cues =
        [
            .. new[] { (2, 3, 7), (3, 6, 60), (1, 1, 1), (4, 6, 59) }.Select(cue =>
                new CueData { Serial = cue.Item1, Index = Index, Grade = cue.Item2, CurrLvl = cue.Item3 }),
        ];
        // The keys are texts in ascending order, so a higher grade, and then a higher level, has
        // to give a smaller key.
        Assert.Equal([1, 3, 4, 2], cues.OrderBy(CueUtils.CueOrderSort, StringComparer.Ordinal).Select(cue => cue.Serial));
    }
}
