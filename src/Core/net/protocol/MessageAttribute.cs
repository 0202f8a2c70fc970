namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Declares a message: a partial class named rq_… (game to server) or rs_… (server to game) whose public fields are in the order in which
/// they are sent. The build adds the rest: its id in <c>PROTOCOL</c>, reading and writing, an event for a response, a method that sends a
/// request.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MessageAttribute(int id) : Attribute
{
    public int Id => id;

    /// <summary>Whether the game never sends this request: then it gets no method that sends it.</summary>
    public bool NeverSent { get; init; }

    /// <summary>Whether the game drops this response on arrival.</summary>
    public bool NoDecoder { get; init; }

    /// <summary>Whether neither game nor server has a use for the message yet, though the game could send or understand it.</summary>
    public bool Unspoken { get; init; }
}
