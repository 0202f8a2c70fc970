using ICSharpCode.SharpZipLib.BZip2;

namespace Felthaven.Engine.Services.Archives;

/// <summary>Packs and unpacks shared shots, in memory.</summary>
public static class BZip2
{
    const int HighestLevel = 9;

    public static byte[] Pack(byte[] plain)
    {
        using MemoryStream packed = new();
        ICSharpCode.SharpZipLib.BZip2.BZip2.Compress(new MemoryStream(plain), packed, false, HighestLevel);
        return packed.ToArray();
    }

    /// <summary>Unpacks the given length and no more: a few packed bytes can hold more than a machine has room for.</summary>
    /// <exception cref="InvalidDataException">Damaged, or there are fewer bytes.</exception>
    public static byte[] Unpack(byte[] packed, int length)
    {
        byte[] plain = new byte[length];
        try
        {
            using BZip2InputStream stream = new(new MemoryStream(packed));
            stream.ReadExactly(plain);
        }
        // Damaged data can make the unpacking fail with any exception.
        catch (Exception problem) when (problem is not OutOfMemoryException)
        {
            throw new InvalidDataException("What was packed is damaged.", problem);
        }

        return plain;
    }
}
