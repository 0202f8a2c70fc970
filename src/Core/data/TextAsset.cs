using System.Text;

namespace Felthaven.Core.Data;

/// <summary>A named file of the game's data.</summary>
public sealed record TextAsset(string Name, byte[] Bytes)
{
    public string Text => Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble)
        ? Encoding.UTF8.GetString(Bytes, 3, Bytes.Length - 3)
        : Encoding.UTF8.GetString(Bytes);
}
