using System.Text.Json.Serialization;

namespace Felthaven.Server.Matches;

/// <summary>Where balls lie and how they are turned, as messages carry it.</summary>
/// <param name="Places">Three numbers for each ball: x, y and its own number.</param>
/// <param name="Turns">Three vectors for each ball.</param>
public sealed record Layout(
    [property: JsonConverter(typeof(Base64Bytes))] List<byte> Places,
    [property: JsonConverter(typeof(Base64Bytes))] List<byte> Turns);
