using System.IO.Compression;

namespace Felthaven.Core.Data;

/// <summary>
/// The data patch: an archive with a single file, the bundle, which holds the game's data files. Both are ZIP files, but only the archive
/// is compressed: that makes the patch smaller.
/// </summary>
public static class DataPatch
{
    public const string BundleName = "gamedatapatch";

    /// <summary>
    /// Name under which the game keeps its own server's archive. It must stay, because players of earlier versions already have the file.
    /// </summary>
    public const string StoredName = "Patch_Quellmoorgames_tarn3051.dat";

    /// <summary>
    /// Bytes of the largest archive that is read, packed or unpacked. Today's has 0.6 MB; a false server's could fill the memory.
    /// </summary>
    public const int Largest = 16 << 20;

    // The same data must give the same bytes, or every build would make all players download it again.
    static readonly DateTimeOffset fixedTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static byte[] Write(IEnumerable<TextAsset> files) =>
        Zip([new TextAsset(BundleName, Zip(files, CompressionLevel.NoCompression))], CompressionLevel.SmallestSize);

    /// <summary>All files of a bundle that was unpacked from its archive.</summary>
    /// <exception cref="InvalidDataException">The file is no bundle.</exception>
    public static List<TextAsset> ReadBundle(string path)
    {
        using var file = File.OpenRead(path);
        return ReadZip(file);
    }

    /// <summary>All files of a data patch.</summary>
    /// <exception cref="InvalidDataException">The bytes are no archive.</exception>
    public static List<TextAsset> Read(byte[] archive) => ReadZip(new MemoryStream(ReadZip(new MemoryStream(archive)).Single().Bytes));

    /// <summary>
    /// The number by which client and patch service recognise an archive: CRC-32, highest bit first, from 0, not inverted.
    /// </summary>
    public static uint Checksum(ReadOnlySpan<byte> archive)
    {
        uint sum = 0;
        foreach (var next in archive)
            sum = table[(sum >> 24) ^ next] ^ (sum << 8);
        return sum;
    }

    static readonly uint[] table = [.. Enumerable.Range(0, 256).Select(first =>
    {
        var value = (uint)first << 24;
        for (var bit = 0; bit < 8; bit++)
            value = (value << 1) ^ ((value >> 31) * 0x04C11DB7);
        return value;
    })];

    static byte[] Zip(IEnumerable<TextAsset> files, CompressionLevel level)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var file in files)
            {
                var entry = zip.CreateEntry(file.Name, level);
                entry.LastWriteTime = fixedTime;
                using var stream = entry.Open();
                stream.Write(file.Bytes);
            }
        }
        return bytes.ToArray();
    }

    static List<TextAsset> ReadZip(Stream stream)
    {
        using var zip = new ZipArchive(stream);
        var part = new byte[1 << 16];
        var room = Largest;
        return [.. zip.Entries.Select(Read)];

        // Counts what is unpacked, since the length in the archive may be false.
        TextAsset Read(ZipArchiveEntry entry)
        {
            using var packed = entry.Open();
            using var bytes = new MemoryStream();
            while (packed.Read(part) is > 0 and var count)
            {
                room -= count;
                if (room < 0)
                    throw new InvalidDataException("The archive is too large.");
                bytes.Write(part, 0, count);
            }
            return new(entry.FullName, bytes.ToArray());
        }
    }
}
