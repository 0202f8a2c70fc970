using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>A message between game and server. In a new one, numbers are 0 and texts and lists are empty.</summary>
public abstract class Message
{
    public abstract PROTOCOL Id { get; }

    /// <summary>False if the check byte of the received frame was wrong. The server ignores such a message, the game doesn't.</summary>
    public bool IsIntact { get; internal set; } = true;

    internal virtual void Write(ref FieldWriter fields)
    {
    }

    internal virtual void Read(ref FieldReader fields)
    {
    }

    internal virtual void Describe(FieldText fields)
    {
    }

    /// <summary>Name, fields and values for logs, without secrets.</summary>
    public override string ToString()
    {
        var text = new FieldText(GetType().Name);
        Describe(text);
        return text + (IsIntact ? "" : " (wrong check byte)");
    }
}
