namespace Felthaven.Core.Data.Records;

/// <summary>Name, picture and upgrade price of a cue at one grade.</summary>
[Table("CueEvolution")]
public partial class BS_CUE_EVOLUTION : BS_BASE_DATA
{
    public int Evolution_ID { get; init; }
    [Text] public int Cue_Name { get; init; }
    [Text] public int Desc_Name { get; init; }
    public string Memo { get; init; } = "";
    public int Grade { get; init; }

    /// <summary>Crystals that the player gets back when the cue is taken apart.</summary>
    public int Crystal { get; init; }

    public int DefaultExp { get; init; }
    public int Max_Lvl { get; init; }
    [Row(typeof(BS_MATERIAL))] public int Material_ID { get; init; }
    public int Material_Count { get; init; }
    public int Gold { get; init; }
    [Row(typeof(BS_MATERIAL))] public int Copy_Material_ID { get; init; }
    public int Copy_Material_Count { get; init; }
    public int Copy_Gold { get; init; }
    public int Result_ID { get; init; }
    [Picture] public string Cue_File { get; init; } = "";
    public string Cue_Effect_Path { get; init; } = "";

    /// <summary>"NONE" leaves the cue without an effect.</summary>
    public string Cue_Effect_File { get; init; } = "";

    public int Red { get; init; }
    public int Green { get; init; }
    public int Blue { get; init; }

    /// <summary>Stored in hundredths.</summary>
    [Through(nameof(Hundredths))] public float Scale { get; init; }

    static float Hundredths(int stored) => stored * 0.01f;
}
