/*
 * Passes the server's messages about character cards on to CharacterModel_Global, which brings the
 * cards up to date. Load and Equip also take down the loading screen; the other messages leave it
 * as it is. Counts of skill uses go to NetData instead.
 */
namespace Felthaven.Game.Characters;

/// <summary>Receives the server's messages about character cards.</summary>
sealed partial class CharacterAnswers : Answers
{
    static CharacterModel_Global Model => CharacterModel_Global.Instant;

    [Hears]
    void Load(rs_char_load message)
    {
        PopupManager.Instant.HideLoadingScreen();
        Model.UpdateCharacterData(message);
    }

    [Hears] void Create(rs_char_create message) => Model.UpdateCharacterData(message);

    [Hears] void Update(rs_char_update message) => Model.UpdateCharacterData(message);

    [Hears] void Enhance(rs_char_enhance message) => Model.UpdateCharacterData(message);

    [Hears]
    void Equip(rs_char_equip message)
    {
        PopupManager.Instant.HideLoadingScreen();
        Model.UpdateEquipCharacter(message);
    }

    [Hears] void Equipped(rs_equip_info message) => Model.UpdateEquipCharacter(message);

    [Hears]
    void UseSkills(rs_char_skill_use_count message)
    {
        // The two lists belong together by position, so useCount needs an entry for each
        // charIndex.
        for (int i = 0; i < message.charIndex.Count; i++) NetData.Instant.SetCharSkillUseCount(message.charIndex[i], message.useCount[i]);
        // Comes after the loop, so that listeners find all the new counts.
        ReferenceManager.ReceivedCharEquip();
    }
}
