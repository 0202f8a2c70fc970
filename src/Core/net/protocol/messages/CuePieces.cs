/*
 * Carries cue pieces: a list of them, single ones as they are created or change in amount, and the
 * exchange that completes a piece.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xC814)]
public sealed partial class rq_piece_complete
{
    public long pieceSerial;
}

[Message(0xC815)]
public sealed partial class rs_piece_complete
{
    public int result;
    /// <summary>
    /// The answer names the item but not the piece, so the caller must remember which pieceSerial
    /// it asked for.
    /// </summary>
    public long itemSerial;
    public int itemType;
}

[Message(0xC817)]
public sealed partial class rs_piece_update
{
    /// <summary>
    /// The receiver finds the piece by this serial; pieceIndex isn't repeated.
    /// </summary>
    public long pieceSerial;
    public int pieceAmount;
}

[Message(0xC81B, NeverSent = true)]
public sealed partial class rq_piece_load;

[Message(0xC81C), Rows]
public sealed partial class rs_piece_load
{
    public List<long> pieceSerial;
    public List<int> pieceIndex, pieceAmount;
    public List<long> createDate;
}

[Message(0xC828)]
public sealed partial class rs_piece_create
{
    public long pieceSerial;
    public int pieceIndex, pieceAmount;
    public long createDate;
}
