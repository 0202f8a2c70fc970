namespace Felthaven.Game.Cues;

/// <summary>Pieces that will be cues one day.</summary>
public static partial class CueModel
{
    public static OrderedDictionary<long, CuePieceData> MyCuePiecesSerial { get; } = [];

    /// <summary>The whole list: pieces that it lacks are gone.</summary>
    public static void SetCuePieceData(rs_piece_load message)
    {
        HashSet<long> listed = [.. message.pieceSerial];
        foreach (long gone in MyCuePiecesSerial.Keys.Except(listed).ToArray()) MyCuePiecesSerial.Remove(gone);
        for (int i = 0; i < message.pieceSerial.Count; i++) SetPieces(message.pieceSerial[i], message.pieceIndex[i], message.pieceAmount[i]);
    }

    public static void CreateCuePieceData(rs_piece_create message) =>
        SetPieces(message.pieceSerial, message.pieceIndex, message.pieceAmount);

    public static void UpdateCuePieceData(rs_piece_update message)
    {
        if (MyCuePiecesSerial.TryGetValue(message.pieceSerial, out CuePieceData? pieces)) pieces.CurrAmount = message.pieceAmount;
    }

    static void SetPieces(long serial, int index, int amount)
    {
        if (!MyCuePiecesSerial.TryGetValue(serial, out CuePieceData? pieces))
            MyCuePiecesSerial[serial] = pieces = new CuePieceData { Serial = serial, Index = index };
        pieces.Index = index;
        pieces.CurrAmount = amount;
    }
}
