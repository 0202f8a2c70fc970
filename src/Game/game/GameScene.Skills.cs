namespace Felthaven.Game.Game;

/// <summary>What characters do for their players in a match.</summary>
public sealed partial class GameScene
{
    /// <summary>Somebody's luck was complete. Each place of his team has an entry, 0 where nobody helps.</summary>
    [Hears]
    void OnSkills(rs_pvp_active_skill message)
    {
        if (Match is not { } match || InGameUI.Instant is not { } display) return;
        if (match.GetPlayerFromSerialID(message.userSerial) is { } player) display.GetPlayerUIComponent(player.arrayIndex).ActiveSkill();
        if (message.actCharIndex.Exists(static character => character != 0)) display.ActiveSkill(message.actCharIndex, message.actCharLevel);
        else display.ActiveSkillFail();
    }

    /// <summary>In this turn a foul of his doesn't count.</summary>
    [Hears]
    void OnGuard(rs_pvp_foul_guard message) => Match?.GetPlayerFromSerialID(message.userSerial)?.ActiveFoulGuard(true);
}
