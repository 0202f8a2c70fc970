/*
 * Sums the passive skills of a player's characters into the player's cue stats and passes on a
 * foul guard; PlayerUI.InitCharacters calls it outside replays, once the panel has its player.
 */
namespace Felthaven.Game.Hud.Players;

/// <summary>What a player's characters do throughout a match: they improve the cue, and one may forgive a foul.</summary>
static class CharacterHelp
{
    public static void Give(Player player, IReadOnlyList<MatchCharacter> characters)
    {
        PlayerCharStat stats = player.CharStat;
        // Starting from zero keeps a repeated call from counting twice: two characters with power
        // 5 give 10 each time, not 20 on the second call.
        stats.stat_power = stats.stat_aim = stats.stat_spin = stats.stat_time = 0;
        foreach (MatchCharacter character in characters)
        {
            // A character or level without a table row adds nothing; the rest still count.
            if (TableUtil.Characters.LevelTable(character.Index, character.Level) is not { } row) continue;
            switch ((CHAR_SKILL_TYPE)row.Passive_Skill_Index)
            {
                case CHAR_SKILL_TYPE.CHAR_SKILL_POWER_STAT:
                    stats.stat_power += row.Passive_Value;
                    break;
                case CHAR_SKILL_TYPE.CHAR_SKILL_AIM_STAT:
                    stats.stat_aim += row.Passive_Value;
                    break;
                case CHAR_SKILL_TYPE.CHAR_SKILL_SPIN_STAT:
                    stats.stat_spin += row.Passive_Value;
                    break;
                case CHAR_SKILL_TYPE.CHAR_SKILL_TIME_STAT:
                    stats.stat_time += row.Passive_Value;
                    break;
                // Without a BS_CHAR_GLOBAL row the case doesn't match, so no guard is set. A rate
                // of 250 is passed as 25.
                case CHAR_SKILL_TYPE.CHAR_SKILL_FOUL_GUARD when TableUtil.Find<BS_CHAR_GLOBAL>(character.Index) is { } who:
                    // The character's data is in thousandths, SetFoulGuard takes percent.
                    player.SetFoulGuard(Texts.Get(who.Char_Name), who.CharSprite_name, row.Passive_Rate * 100 / 1000);
                    break;
            }
        }
    }
}
