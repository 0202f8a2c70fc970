using ICSharpCode.SharpZipLib.BZip2;

namespace Felthaven.Engine.Services.Archives;

/// <summary>Packs shared shots; in memory, at the highest level.</summary>
public static class BZip2
{
    const int HighestLevel = 9;

    public static byte[] Pack(byte[] plain)
    {
        using MemoryStream packed = new();
        ICSharpCode.SharpZipLib.BZip2.BZip2.Compress(new MemoryStream(plain), packed, false, HighestLevel);
        return packed.ToArray();
    }

    /// <exception cref="BZip2Exception">Damaged.</exception>
    public static byte[] Unpack(byte[] packed)
    {
        using MemoryStream plain = new();
        ICSharpCode.SharpZipLib.BZip2.BZip2.Decompress(new MemoryStream(packed), plain, false);
        return plain.ToArray();
    }
}
