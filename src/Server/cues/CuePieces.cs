using Felthaven.Server.Goods;

namespace Felthaven.Server.Cues;

/// <summary>Pieces that will be whole cues one day.</summary>
public sealed class CuePieces : PileStock
{
    public void TellAll() => Owner.Tell(new rs_piece_load
    {
        pieceSerial = [.. All.Select(pile => pile.Serial)],
        pieceIndex = [.. All.Select(pile => pile.Index)],
        pieceAmount = [.. All.Select(pile => pile.Amount)],
        createDate = [.. All.Select(pile => pile.Created)],
    });

    protected override Response New(Pile pile) =>
        new rs_piece_create { pieceSerial = pile.Serial, pieceIndex = pile.Index, pieceAmount = pile.Amount, createDate = pile.Created };

    protected override Response Changed(Pile pile) => new rs_piece_update { pieceSerial = pile.Serial, pieceAmount = pile.Amount };
}
