/*
 * Carries a game of high and low, and a spin. A game begins with rq_start_highlow, goes on with a
 * value in each rq_play_highlow, and ends when the prize is taken or the game is cancelled. Every
 * request here is marked NeverSent.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0x3C12, NeverSent = true)]
public sealed partial class rq_start_highlow
{
    public int index;
}

[Message(0x3C13, Unspoken = true)]
public sealed partial class rs_start_highlow
{
    public int result, index, currNum;
}

[Message(0x3C14, NeverSent = true)]
public sealed partial class rq_play_highlow
{
    public int value;
}

[Message(0x3C15, Unspoken = true)]
public sealed partial class rs_play_highlow
{
    /// <summary>
    /// currNum replaces the number from rs_start_highlow, so the next guess is made against this
    /// one.
    /// </summary>
    public int result, roundCount, currNum;
}

[Message(0x3C16, NeverSent = true)]
public sealed partial class rq_take_highlow_prize;

[Message(0x3C17, Unspoken = true)]
public sealed partial class rs_take_highlow_prize
{
    public int result;
    /// <summary>
    /// A long, so don't narrow it to int on the way to a balance.
    /// </summary>
    public long prizeValue;
}

[Message(0x3C18, NeverSent = true)]
public sealed partial class rq_cancel_highlow;

[Message(0x3C19, NoDecoder = true)]
public sealed partial class rs_cancel_highlow
{
    public int result;
}

[Message(0x3C1A, NeverSent = true)]
public sealed partial class rq_use_spin;

[Message(0x3C1B, Unspoken = true)]
public sealed partial class rs_use_spin
{
    public int result, spinIndex;
}
