using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Felthaven.Server.Storage;

/// <summary>
/// Keeps bytes as base64 text, which is a third as long as a list of numbers. Earlier releases kept them as numbers; both can be read.
/// </summary>
sealed class Base64Bytes : JsonConverter<List<byte>>
{
    public override List<byte> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.String) return [.. reader.GetBytesFromBase64()];
        List<byte> bytes = [];
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) bytes.Add(reader.GetByte());
        return bytes;
    }

    public override void Write(Utf8JsonWriter writer, List<byte> value, JsonSerializerOptions options) =>
        writer.WriteBase64StringValue(CollectionsMarshal.AsSpan(value));
}
