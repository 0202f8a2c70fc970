using Felthaven.Game.Table.Cue;

namespace Felthaven.Game.Table;

/// <summary>What characters do for their players in a match.</summary>
public sealed partial class GameScene
{
    /// <summary>
    /// Called when a player's lucky gauge was full. The message has an entry for each character of the team, 0 for one that doesn't help.
    /// </summary>
    [Hears]
    void OnSkills(rs_pvp_active_skill message)
    {
        if (Match is not { } match || InGameUI.Instant is not { } display) return;
        if (match.GetPlayerFromSerialID(message.userSerial) is { } player)
        {
            display.GetPlayerUIComponent(player.arrayIndex).ActiveSkill();
            UseSkills(player, message);
            ShotRecordManager.Instant.SaveCharSkill(player.serialID, message.actCharIndex, message.actCharGrade, message.actCharLevel);
        }

        if (message.actCharIndex.Exists(static character => character != 0))
            display.ActiveSkill(message.actCharIndex, message.actCharLevel);
        else display.ActiveSkillFail();
    }

    [Hears]
    void OnLuck(rs_pvp_lucky_gauge message)
    {
        const int Thousandths = 1000;
        ShotRecordManager.Instant.SaveLuckyGauge(message.userSerial, message.luckyGauge / Thousandths);
    }

    /// <summary>Called when a character forgives a foul of the player in this turn.</summary>
    [Hears]
    void OnGuard(rs_pvp_foul_guard message) => Match?.GetPlayerFromSerialID(message.userSerial)?.ActiveFoulGuard(true);

    /// <summary>
    /// Sets the player's extra aim: how many more points of the predicted way are shown, one fewer after each shot that scores.
    /// </summary>
    [Hears]
    void OnExtraAim(rs_pvp_aim_count message)
    {
        if (Match?.GetPlayerFromSerialID(message.userSerial) is not { } player) return;
        player.SetExtraAimCount(message.aimCount);
        if (NetData.Instant.isMySerialID(message.userSerial)) PrefsX.SetInt(RunningMatch.ExtraAimKey, player.GetExtraAimCount());
        // The opponent may have just come back to the table, where this player's cue still points in its usual direction.
        else CueController.Instant?.SendAim();
    }

    /// <summary>The new cue looks different, and may allow other shots and more spin.</summary>
    [Hears]
    void OnCueChange(rs_cue_change message)
    {
        CueController.Instant?.ChangeCueOnPlay();
        CueMasseUI.Instant?.ChangeCue();
        BallSpinUI.Instant?.ChangeCue();
    }

    /// <summary>Adds to the player's extra aim. The server confirms the new count, which is then kept for later matches.</summary>
    static void GiveExtraAim(Player player, int count)
    {
        player.SetExtraAimCount(player.GetExtraAimCount() + count);
        if (NetData.Instant.isMySerialID(player.serialID)) NetworkSession.Instant.On_rq_pvp_aim_count(player.GetExtraAimCount());
    }

    static void UseSkills(Player player, rs_pvp_active_skill message)
    {
        NetData state = NetData.Instant;
        for (int i = 0; i < Math.Min(message.actCharIndex.Count, message.actCharLevel.Count); i++)
        {
            int character = message.actCharIndex[i];
            if (CharSkill_Global.Active(character, message.actCharLevel[i]) is { Index: (int)CHAR_SKILL_TYPE.CHAR_SKILL_AIM_COUNT } skill)
                GiveExtraAim(player, skill.Value);
            if (!state.isMySerialID(player.serialID)
                || !CharacterModel_Global.Instant.myCharacterData.TryGetValue(character, out CharacterData_Global? own))
                continue;
            state.SetCharSkillUseCount(character, Math.Min(state.GetCharSkillUseCount(character) + 1, own.charSkillMaxCount));
        }
    }
}
