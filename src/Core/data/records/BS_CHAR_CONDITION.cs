namespace Felthaven.Core.Data.Records;

/// <summary>A condition for getting a character: the player must have another one first.</summary>
[Table("CharCondition")]
public partial class BS_CHAR_CONDITION : BS_BASE_DATA
{
    [Text] public int Localize { get; init; }
    public int Condition_Tyoe { get; init; }
    [Row(typeof(BS_CHAR_GLOBAL))] public int Param_01 { get; init; }

    /// <summary>Level that the other character must have reached.</summary>
    public int Param_02 { get; init; }

    public string Memo { get; init; } = "";
}
