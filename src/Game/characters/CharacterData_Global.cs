namespace Felthaven.Game.Characters;

/// <summary>A character card: every one of the table has its record, owned or not.</summary>
public sealed class CharacterData_Global
{
    /// <summary>Cards of a full list never count for more.</summary>
    public const int MAX_CHAR_LEVEL = 10;

    public required BS_CHAR_GLOBAL Table { get; init; }

    /// <summary>-1 until the server has told of the card.</summary>
    public long charSerial { get; set; } = -1;

    public int charIndex => Table.index;
    public int charLevel { get; set; } = 1;

    /// <summary>Pieces gathered towards the next level.</summary>
    public int pieceCount { get; set; }

    public int pieceMaxCount => Table.Peice_Count;

    /// <summary>How often its skill works in a match.</summary>
    public int charSkillMaxCount => Table.Skill_Use_Count;

    public int Rareness => Table.Grade;
    public CharacterType_Global CharacterType => (CharacterType_Global)Table.TypeIndex;
    public string Name => Texts.Get(Table.Char_Name);

    /// <summary>Nothing more is gathered for the last level: its picture is whole.</summary>
    public int piecesShown => charLevel >= MAX_CHAR_LEVEL ? pieceMaxCount : Math.Min(pieceCount, pieceMaxCount);

    /// <summary>Null where it has none at its level. Of somebody who isn't there yet it tells what he will bring.</summary>
    public CharSkill_Global? ActiveSkill => CharSkill_Global.Active(charIndex, Math.Max(1, charLevel));

    /// <inheritdoc cref="ActiveSkill"/>
    public CharSkill_Global? PassiveSkill => CharSkill_Global.Passive(charIndex, Math.Max(1, charLevel));

    /// <summary>Which of the two other characters that it waits for the player has.</summary>
    public (bool First, bool Second) conditionCheck { get; set; }

    public bool Owned { get; set; }

    /// <summary>Sits beside the table.</summary>
    public bool isEquip { get; set; }

    /// <summary>The player hasn't looked at it yet.</summary>
    public bool isNew { get; set; }
}
