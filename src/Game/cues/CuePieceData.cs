namespace Felthaven.Game.Cues;

/// <summary>Pieces of one cue that the player has gathered, shown as the cue that they will be.</summary>
public sealed class CuePieceData : ICueDataType
{
    public required long Serial { get; init; }

    public required BS_CUE_PIECE Table { get; set; }

    public int CurrAmount { get; set; }

    /// <summary>Row of the piece, not of the cue.</summary>
    public int Index => Table.index;

    /// <summary>How many pieces make the cue.</summary>
    public int CompleteAmount => Table.piece_Count;

    /// <summary>The cue that the pieces make.</summary>
    public CueData Whole => CueModel.CreateShopCueData(CueIndex, Grade);

    /// <summary>Whether the player has this cue for good, with at least as many stars.</summary>
    public bool IsCueOwned => CueModel.MyCueData.Values.Any(own => own.Permanent && own.Index == CueIndex && own.Grade >= Grade);

    public bool AreEnough => CurrAmount >= CompleteAmount;

    /// <summary>Whether the pieces can become a cue. A second one would be of no use to the player.</summary>
    public bool IsReady => AreEnough && !IsCueOwned;

    public string Name => CueUtils.CueName(EvolutionTable);
    public int CueIndex => Table.piece_CueIndex;
    public int Grade => Table.piece_Evolution;
    public int MaxGrade => 0;
    public int Rareness => Cue?.Rareness ?? (int)CueRareness.Normal;
    public Texture? Image => CueUtils.CueTextureByEvolutionTable(EvolutionTable);
    public IReadOnlyList<CueStat> CueSpecialityType => Cue?.Speciality_ID ?? [];

    /// <summary>Names this many of the pieces inside a sentence.</summary>
    public string NameFor(int count) => count == 1 ? Say.PieceOf(Name) : Say.PiecesOf(count, Name);

    BS_CUETABLE? Cue => TableUtil.Find<BS_CUETABLE>(CueIndex);
    BS_CUE_EVOLUTION? EvolutionTable => TableUtil.Cues.EvolutionTable(CueIndex, Grade);
}
