namespace Felthaven.Game.State;

/// <summary>Who sits at the table, and what is played for, as the server announced it.</summary>
public sealed partial class NetData
{
    public MatchPlayerInfo MatchPlayer { get; } = new();

    /// <summary>The characters that the player takes to the table.</summary>
    public List<MatchCharacter> MyCharacters { get; } = [];

    /// <summary>As it is shown.</summary>
    public string MatchPrizeMoney { get; set; } = "";

    /// <summary>How often the two have won against each other.</summary>
    public int myMatchScore { get; set; }

    /// <inheritdoc cref="myMatchScore"/>
    public int opponentMatchScore { get; set; }
}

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

    public List<int> charIndexList { get; } = [];
    public List<int> charLevelList { get; } = [];

    /// <summary>The lists come separately and need not be of one length; only whole pairs count.</summary>
    public IReadOnlyList<MatchCharacter> Characters =>
        [.. charIndexList.Zip(charLevelList, static (index, level) => new MatchCharacter(index, level))];
}

public readonly record struct MatchCharacter(int Index, int Level);
