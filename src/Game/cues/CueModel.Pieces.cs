namespace Felthaven.Game.Cues;

/// <summary>The pieces of cues that the player has gathered.</summary>
public static partial class CueModel
{
    public static OrderedDictionary<long, CuePieceData> MyCuePiecesSerial { get; } = [];

    /// <summary>By row of the piece; null for pieces that the player lacks.</summary>
    public static CuePieceData? FindPieces(int index) => MyCuePiecesSerial.Values.LastOrDefault(pieces => pieces.Index == index);

    /// <summary>The message holds the whole list: pieces that are missing from it are removed.</summary>
    public static void SetCuePieceData(rs_piece_load message)
    {
        HashSet<long> listed = [.. message.pieceSerial];
        foreach (long gone in MyCuePiecesSerial.Keys.Except(listed).ToArray()) MyCuePiecesSerial.Remove(gone);
        for (int i = 0; i < message.pieceSerial.Count; i++)
            SetPieces(message.pieceSerial[i], message.pieceIndex[i], message.pieceAmount[i]);
    }

    public static void CreateCuePieceData(rs_piece_create message) =>
        SetPieces(message.pieceSerial, message.pieceIndex, message.pieceAmount);

    public static void UpdateCuePieceData(rs_piece_update message)
    {
        if (MyCuePiecesSerial.TryGetValue(message.pieceSerial, out CuePieceData? pieces)) pieces.CurrAmount = message.pieceAmount;
    }

    /// <summary>Pieces of an unknown cue can't be shown, and aren't kept.</summary>
    static void SetPieces(long serial, int index, int amount)
    {
        if (TableUtil.Find<BS_CUE_PIECE>(index) is not { } table) return;
        if (!MyCuePiecesSerial.TryGetValue(serial, out CuePieceData? pieces))
            MyCuePiecesSerial[serial] = pieces = new CuePieceData { Serial = serial, Table = table };
        pieces.Table = table;
        pieces.CurrAmount = amount;
    }
}
