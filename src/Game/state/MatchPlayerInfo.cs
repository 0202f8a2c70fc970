namespace Felthaven.Game.State;

/// <summary>The opponent in a match for two.</summary>
public sealed class MatchPlayerInfo
{
    public long serialID { get; set; }
    public string nickName { get; set; } = "";
    public string profileURL { get; set; } = "";
    public int grade { get; set; }
    public int lv { get; set; }
    public long havingMoney { get; set; }

    /// <summary>Coins that the opponent has won by shots; below 0 if they have lost some.</summary>
    public long takeMyMoney { get; set; }

    /// <summary>Whether the opponent is a computer player, whose turns this client plays.</summary>
    public bool aiPlayer { get; set; }

    public bool WantsRematch { get; set; }

    /// <summary>Country that a computer player claims to come from.</summary>
    public int aiLocation { get; set; }

    /// <summary>The characters that the opponent has brought to the match.</summary>
    public IReadOnlyList<MatchCharacter> Characters { get; private set; } = [];

    long charactersOf;

    /// <summary>Keeps the owner, too: the server may send the characters before it says who the opponent is.</summary>
    public void SetCharacters(long owner, IReadOnlyList<MatchCharacter> characters) => (charactersOf, Characters) = (owner, characters);

    /// <summary>Sets a new opponent, and drops the characters of an earlier one.</summary>
    public void Begin(long serial)
    {
        (serialID, WantsRematch) = (serial, false);
        if (charactersOf != serial) SetCharacters(serial, []);
    }
}
