namespace Felthaven.Game.Cues;

/// <summary>Pieces of one cue that the player has gathered.</summary>
public sealed class CuePieceData
{
    public required long Serial { get; init; }

    /// <summary>Row of the piece, not of the cue.</summary>
    public required int Index { get; set; }

    public int CurrAmount { get; set; }

    /// <summary>How many make a cue, which one, and at what grade and level. Null for a piece that the tables don't know.</summary>
    public BS_CUE_PIECE? Table => TableUtil.Find<BS_CUE_PIECE>(Index);
}
