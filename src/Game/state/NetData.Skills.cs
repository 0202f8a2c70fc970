namespace Felthaven.Game.State;

/// <summary>How often each of the player's characters has used its skill today.</summary>
public sealed partial class NetData
{
    readonly Dictionary<int, int> charSkillUseCount = [];

    /// <summary>0 if the character hasn't used its skill, or is null.</summary>
    public int GetCharSkillUseCount(CharacterData_Global? character) => character == null ? 0 : GetCharSkillUseCount(character.charIndex);

    /// <inheritdoc cref="GetCharSkillUseCount(CharacterData_Global?)"/>
    public int GetCharSkillUseCount(int charIndex) => charSkillUseCount.GetValueOrDefault(charIndex);

    public void SetCharSkillUseCount(int charIndex, int count) => charSkillUseCount[charIndex] = count;
}
