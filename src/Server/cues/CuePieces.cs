using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Notices;

namespace Felthaven.Server.Cues;

/// <summary>Pieces of cues. Enough pieces of one kind make the cue.</summary>
[KeptAs("CuePieces")]
public sealed class CuePieces : PileStock
{
    public void TellAll() => Owner.Tell(new rs_piece_load
    {
        pieceSerial = [.. All.Select(pile => pile.Serial)],
        pieceIndex = [.. All.Select(pile => pile.Index)],
        pieceAmount = [.. All.Select(pile => pile.Amount)],
        createDate = [.. All.Select(pile => pile.Created)],
    });

    /// <summary>Turns enough pieces into their cue.</summary>
    [Answers]
    public static void Complete(Work work, rq_piece_complete asked)
    {
        const int IsCue = 1;
        CuePieces pieces = work.Player.CuePieces;
        Pile pile = pieces.Find(asked.pieceSerial);
        BS_CUE_PIECE row = work.Row<BS_CUE_PIECE>(pile.Index);
        Cue made = work.Player.Cues.Add(row.piece_CueIndex, row.piece_Evolution);
        pieces.Take(pile, row.piece_Count);
        RarePrizes.Tell(work.Player, new Item(ItemKind.Cue, made.Index, Grade: made.Grade));
        work.Answer(new rs_piece_complete { itemSerial = made.Serial, itemType = IsCue });
    }

    protected override Response New(Pile pile) =>
        new rs_piece_create { pieceSerial = pile.Serial, pieceIndex = pile.Index, pieceAmount = pile.Amount, createDate = pile.Created };

    protected override Response Changed(Pile pile) => new rs_piece_update { pieceSerial = pile.Serial, pieceAmount = pile.Amount };
}
