/*
 * Checks the character cards: the text of a skill, conditions for getting a card, places in the
 * team and sets. Open must come first, since it fills the tables and texts that the cards are
 * built from. Load then stands for the server's list of owned cards, and rs_equip_info says which
 * serials are in the team. The results are read from the model or from the requests it sends.
 */
namespace Felthaven.Game.Tests.State;

/// <summary>The skills of character cards, the conditions for getting them, and the team.</summary>
public sealed class CharacterCardTests : StateTest
{
    /// <summary>
    /// Row numbers of the characters. Load gives them the serials 501, 502 and 503 in the same
    /// order.
    /// </summary>
    const int Captain = 1, Baker = 2, Clown = 3;

    static CharacterModel_Global Cards => CharacterModel_Global.Instant;

    [Theory]
    [InlineData(103, 30, 40, "3% for 40")]
    [InlineData(103, 25, 40, "3% for 40")]
    // For Gold the value is a share in thousandths, which is shown in percent.
    [InlineData(101, 25, 40, "3% for 4")]
    [InlineData(112, 25, 40, "40 for sure")]
    public void Skills_say_how_often_they_work_and_for_how_much(int skill, int rate, int value, string info)
    {
        // The rate is in thousandths and rounds half up: 25 is 2.5%, shown as 3%. Skill 112 uses
        // the text without a chance, so its rate doesn't appear.
        Open(new BS_CHAR_LVLUP_GLOBAL { index = 1, LvlUp_ID = 1, Lvl = 1, Skill_Index = skill, Active_Rate = rate, Active_Value = value });
        CharacterData_Global captain = Cards.myCharacterData[Captain];
        Assert.Equal(info, captain.ActiveSkill!.Info);
        Assert.Null(captain.PassiveSkill);
        // The table has a row for level 1 alone, so at level 2 no skill is found. This also shows
        // that the skill follows the current level.
        captain.charLevel = 2;
        Assert.Null(captain.ActiveSkill);
    }

    [Fact]
    public void A_character_can_require_the_level_of_another_one_and_the_team_is_listed_first()
    {
        Open();
        Hear(new rs_equip_info { charSerial = [0, 502, 0] });
        // The team is known before the cards are loaded. Baker is in it and comes first, though
        // its row number is higher than Captain's.
        Load(clown: 2);
        Assert.Equal([Baker, Captain, Clown], Cards.Of(CharacterType_Global.NONE).Select(static card => card.charIndex));
        Assert.Equal([Clown], Cards.Of(CharacterType_Global.HEART).Select(static card => card.charIndex));
        // Captain's first condition asks for Clown at level 3, so level 2 isn't enough.
        Assert.False(Cards.myCharacterData[Captain].conditionCheck.First);
        Load(clown: 3);
        Assert.True(Cards.myCharacterData[Captain].conditionCheck.First);
        // Without a first condition the second one means nothing.
        Assert.False(Cards.myCharacterData[Baker].conditionCheck.Second);
    }

    [Fact]
    public void The_first_free_place_is_taken_and_a_full_team_takes_nobody()
    {
        Open();
        Hear(new rs_equip_info { charSerial = [0, 502, 0] });
        Load(clown: 1);
        CharacterModel_Global.CallEquipCharacter(Cards.myCharacterData[Captain]);
        Run(0.02);
        Assert.Equal((0, 501), (Request<rq_char_equip>().equipSlot, Request<rq_char_equip>().charSerial));
        CharacterModel_Global.CallUnEquipCharacter(Cards.myCharacterData[Baker]);
        Run(0.02);
        // Taking a card out is the same request with serial 0 for its place. Baker's serial 502 is
        // at place 1.
        Assert.Equal((1, 0), (Request<rq_char_equip>().equipSlot, Request<rq_char_equip>().charSerial));
        // Empties the record of requests, so that the last check sees those made from here on.
        Asked();

        // With all three places taken there is none for Captain, and Clown isn't in the team, so
        // neither call may send a request.
        Hear(new rs_equip_info { charSerial = [777, 502, 888] });
        CharacterModel_Global.CallEquipCharacter(Cards.myCharacterData[Captain]);
        CharacterModel_Global.CallUnEquipCharacter(Cards.myCharacterData[Clown]);
        Run(0.02);
        Assert.DoesNotContain(nameof(rq_char_equip), Asked());
    }

    /// <summary>
    /// A team forms a set by its suits or by its rarenesses. If both have the same priority, rareness counts. Only a full team can form
    /// one.
    /// </summary>
    [Theory]
    [InlineData(new long[] { 501, 502, 503 }, 5, 12)]
    [InlineData(new long[] { 501, 502, 503 }, 6, 11)]
    [InlineData(new long[] { 501, 502, 0 }, 5, 0)]
    [InlineData(new long[] { 503, 0, 0 }, 5, 0)]
    public void Characters_that_fit_together_form_a_set(long[] team, int suitFirst, int set)
    {
        const int BySuit = 1, ByRareness = 2;
        // The bits of Set_Param name the suits or rarenesses needed, counted from 1. Suits 1, 1
        // and 4 give 0b1001, and rarenesses 1, 2 and 3 give 0b111; 0b011 doesn't fit. With
        // priority 6 against 5 the suit set wins, so the higher number counts.
        Document.Instant.Table.Put(
            new BS_CHAR_SET { index = 11, Set_Type = BySuit, Set_Param = 0b1001, Set_Priority = suitFirst },
            new BS_CHAR_SET { index = 12, Set_Type = ByRareness, Set_Param = 0b111, Set_Priority = 5 },
            new BS_CHAR_SET { index = 22, Set_Type = ByRareness, Set_Param = 0b011, Set_Priority = 5 });
        Open();
        Hear(new rs_equip_info { charSerial = [.. team] });
        Load(clown: 1);
        Assert.Equal(set, Cards.GetCharacterSetBuff()?.index ?? 0);
    }

    void Load(int clown) =>
        Hear(new rs_char_load
        {
            charSerial = [501, 502, 503],
            charIndex = [Captain, Baker, Clown],
            charLevel = [1, 1, clown],
            pieceCount = [0, 0, 0],
        });

    static void Open(params BS_CHAR_LVLUP_GLOBAL[] levels)
    {
        // Each line holds a key, a tab and a text. The keys "1" and "2" are those that the skills
        // below refer to.
        Texts.Load(new("English", "1\t{0} for {1}\n2\t{0} for sure\n"u8.ToArray()));
        DocumentTable tables = Document.Instant.Table;
        tables.Put(
            new BS_CHAR_GLOBAL { index = Captain, TypeIndex = 1, Grade = 1, LvlUp_ID = 1, Condition_Id01 = 7 },
            new BS_CHAR_GLOBAL { index = Baker, TypeIndex = 1, Grade = 2, Condition_Id02 = 7 },
            new BS_CHAR_GLOBAL { index = Clown, TypeIndex = 4, Grade = 3 });
        tables.Put(new BS_CHAR_CONDITION { index = 7, Param_01 = Clown, Param_02 = 3 });
        tables.Put(levels);
        // Makes skills 101 to 112; the last one gets the text without a chance.
        tables.Put(Enumerable.Range(101, 12).Select(static skill =>
            new BS_CHAR_SKILL_GLOBAL { index = skill, SkillDescription = skill < 112 ? "1" : "2" }));
        // Sorting needs all rows in place, and the models are dropped after it so that they are
        // made anew from these tables.
        TableUtil.SortData();
        MenuModels.Forget();
    }
}
