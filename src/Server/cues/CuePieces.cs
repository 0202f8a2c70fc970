/*
 * Keeps a player's cue pieces in stacks and trades them for a cue. Complete finds the stack by the
 * requested serial, and the stack's Index leads to the table row that gives the cue, its grade and
 * the number of pieces it costs.
 */
using Felthaven.Core.Data.Records;
using Felthaven.Server.Goods;
using Felthaven.Server.Notices;

namespace Felthaven.Server.Cues;

/// <summary>Pieces of cues. Enough pieces of one kind make the cue.</summary>
[StorageName("CuePieces")]
public sealed class CuePieces : ItemStacks
{
    /// <summary>
    /// Entries at the same position in the four lists describe one stack.
    /// </summary>
    public void SendAll() => Owner.Send(new rs_piece_load
    {
        pieceSerial = [.. All.Select(stack => stack.Serial)],
        pieceIndex = [.. All.Select(stack => stack.Index)],
        pieceAmount = [.. All.Select(stack => stack.Amount)],
        createDate = [.. All.Select(stack => stack.Created)],
    });

    /// <summary>Turns enough pieces into their cue.</summary>
    [Answers]
    public static void Complete(RequestContext context, rq_piece_complete asked)
    {
        const int IsCue = 1;
        CuePieces pieces = context.Player.CuePieces;
        ItemStack stack = pieces.Find(asked.pieceSerial);
        BS_CUE_PIECE row = context.Row<BS_CUE_PIECE>(stack.Index);
        // Add sends the new cue to the client before the answer below names its serial. Unlike
        // AddBought, it doesn't compare its strength with the cue in use.
        Cue made = context.Player.Cues.Add(row.piece_CueIndex, row.piece_Evolution);
        pieces.Take(stack, row.piece_Count);
        RarePrizes.Announce(context.Player, new Item(ItemKind.Cue, made.Index, Grade: made.Grade));
        context.Answer(new rs_piece_complete { itemSerial = made.Serial, itemType = IsCue });
    }

    protected override Response New(ItemStack stack) =>
        new rs_piece_create
        {
            pieceSerial = stack.Serial,
            pieceIndex = stack.Index,
            pieceAmount = stack.Amount,
            createDate = stack.Created,
        };

    protected override Response Changed(ItemStack stack) => new rs_piece_update { pieceSerial = stack.Serial, pieceAmount = stack.Amount };
}
