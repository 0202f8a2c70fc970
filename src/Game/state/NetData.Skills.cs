namespace Felthaven.Game.State;

/// <summary>How often each character has helped with its skill.</summary>
public sealed partial class NetData
{
    readonly Dictionary<int, int> charSkillUseCount = [];

    /// <summary>0 for a character that never did, or none.</summary>
    public int GetCharSkillUseCount(CharacterData_Global? character) => character == null ? 0 : GetCharSkillUseCount(character.charIndex);

    /// <inheritdoc cref="GetCharSkillUseCount(CharacterData_Global?)"/>
    public int GetCharSkillUseCount(int charIndex) => charSkillUseCount.GetValueOrDefault(charIndex);

    public void SetCharSkillUseCount(int charIndex, int count) => charSkillUseCount[charIndex] = count;
}
