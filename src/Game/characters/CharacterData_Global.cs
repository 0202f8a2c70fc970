namespace Felthaven.Game.Characters;

/// <summary>A character card. Every character in the table has one, owned or not.</summary>
public sealed class CharacterData_Global
{
    /// <summary>Higher levels in the server's list count as this one.</summary>
    public const int MAX_CHAR_LEVEL = 10;

    public required BS_CHAR_GLOBAL Table { get; init; }

    /// <summary>-1 until the server has sent the card.</summary>
    public long charSerial { get; set; } = -1;

    public int charIndex => Table.index;
    public int charLevel { get; set; } = 1;

    /// <summary>Pieces gathered towards the next level.</summary>
    public int pieceCount { get; set; }

    public int pieceMaxCount => Table.Peice_Count;

    /// <summary>How often its skill can work in a day.</summary>
    public int charSkillMaxCount => Table.Skill_Use_Count;

    public int Rareness => Table.Grade;
    public CharacterType_Global CharacterType => (CharacterType_Global)Table.TypeIndex;
    public string Name => Texts.Get(Table.Char_Name);

    /// <summary>At the last level the picture is always whole, though no pieces are gathered any more.</summary>
    public int piecesShown => charLevel >= MAX_CHAR_LEVEL ? pieceMaxCount : Math.Min(pieceCount, pieceMaxCount);

    /// <summary>Null if it has none at its level. For a character without a level yet, the skill at level 1.</summary>
    public CharSkill_Global? ActiveSkill => CharSkill_Global.Active(charIndex, Math.Max(1, charLevel));

    /// <inheritdoc cref="ActiveSkill"/>
    public CharSkill_Global? PassiveSkill => CharSkill_Global.Passive(charIndex, Math.Max(1, charLevel));

    /// <summary>Whether the player meets each of the two conditions for getting this character.</summary>
    public (bool First, bool Second) conditionCheck { get; set; }

    public bool Owned { get; set; }

    /// <summary>Whether it is in the player's team.</summary>
    public bool isEquip { get; set; }

    /// <summary>Whether the player hasn't looked at it yet.</summary>
    public bool isNew { get; set; }
}
