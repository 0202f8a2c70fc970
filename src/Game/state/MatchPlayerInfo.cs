namespace Felthaven.Game.State;

/// <summary>The other player of a match for two.</summary>
public sealed class MatchPlayerInfo
{
    public long serialID { get; set; }
    public string nickName { get; set; } = "";
    public string profileURL { get; set; } = "";
    public int grade { get; set; }
    public int lv { get; set; }
    public long havingMoney { get; set; }

    /// <summary>Below 0 when he has lost.</summary>
    public long takeMyMoney { get; set; }

    /// <summary>This client plays for him.</summary>
    public bool aiPlayer { get; set; }

    /// <summary>Has asked for one more game.</summary>
    public bool WantsRematch { get; set; }

    /// <summary>Country that a computer player claims to come from.</summary>
    public int aiLocation { get; set; }

    /// <summary>Those that sit beside the table for him.</summary>
    public IReadOnlyList<MatchCharacter> Characters { get; private set; } = [];

    long charactersOf;

    /// <summary>They may be told before the player himself.</summary>
    public void SetCharacters(long owner, IReadOnlyList<MatchCharacter> characters) => (charactersOf, Characters) = (owner, characters);

    /// <summary>Somebody sits down. Characters of another player leave.</summary>
    public void Begin(long serial)
    {
        (serialID, WantsRematch) = (serial, false);
        if (charactersOf != serial) SetCharacters(serial, []);
    }
}
