namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Declares a message: a partial class named rq_… (game to server) or rs_… (server to game) whose public fields stand in
/// wire order. The build adds the rest: its id in <c>PROTOCOL</c>, reading and writing, its event, its plain sender.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MessageAttribute(int id) : Attribute
{
    public int Id => id;

    /// <summary>A request that the game never sends: it gets no sender.</summary>
    public bool NeverSent { get; init; }

    /// <summary>A response that the game drops on arrival.</summary>
    public bool NoDecoder { get; init; }

    /// <summary>The game would send it, or understand it, but so far neither game nor server has a use for it.</summary>
    public bool Unspoken { get; init; }
}
