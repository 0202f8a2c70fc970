using Felthaven.Core.Net.Protocol.Messages;

namespace Felthaven.Core.Net.Protocol;

/// <summary>What game and server tell each other. Numbers start at 0, texts and lists empty.</summary>
public abstract class Message
{
    public abstract PROTOCOL Id { get; }

    /// <summary>False when a received frame's check byte was wrong. Such a message counts all the same.</summary>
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

    /// <summary>Name, fields and values for whoever debugs; secrets are left out.</summary>
    public override string ToString()
    {
        var text = new FieldText(GetType().Name);
        Describe(text);
        return text + (IsIntact ? "" : " (wrong check byte)");
    }
}
