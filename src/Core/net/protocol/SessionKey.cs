using System.Runtime.InteropServices;

namespace Felthaven.Core.Net.Protocol;

/// <summary>The key of one connection: two words that the server draws at the handshake, and two that never change.</summary>
public sealed class SessionKey(ConnectionSettings settings)
{
    // An account's id is 32 bytes: four blocks of two words.
    const int EncipheredWords = 8;

    readonly uint[] words = [0, 0, .. settings.KeyWords];

    /// <summary>The bytes of the words as "34-12-00-00-…", from which the login cipher makes its key.</summary>
    public string Text => BitConverter.ToString(MemoryMarshal.AsBytes<uint>(words).ToArray());

    /// <summary>Takes the words of <c>rs_handshake</c>; fewer than two change nothing.</summary>
    public void Accept(IReadOnlyList<ushort> drawn)
    {
        if (drawn.Count >= 2)
            (words[0], words[1]) = (drawn[0], drawn[1]);
    }

    /// <summary>Enciphers an account's id for sending.</summary>
    public List<sbyte> Encipher(IEnumerable<sbyte> id) => EachBlock(id, Xtea.Encipher);

    public List<sbyte> Decipher(IEnumerable<sbyte> id) => EachBlock(id, Xtea.Decipher);

    List<sbyte> EachBlock(IEnumerable<sbyte> id, Block change)
    {
        List<sbyte> bytes = [.. id];
        Span<uint> id32 = MemoryMarshal.Cast<sbyte, uint>(CollectionsMarshal.AsSpan(bytes));
        for (int i = 0; i + 1 < Math.Min(id32.Length, EncipheredWords); i += 2)
            change(ref id32[i], ref id32[i + 1], words);
        return bytes;
    }

    delegate void Block(ref uint a, ref uint b, ReadOnlySpan<uint> key);
}
