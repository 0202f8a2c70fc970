// Dormant until updates come as separate archives; so far the DataPatch contains everything.
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Felthaven.Game.Dormant;

/// <summary>The checksum of ZIP files. The game's own data has a different one: <see cref="DataPatch.Checksum"/>.</summary>
public sealed class Crc32 : HashAlgorithm
{
    public const uint DefaultPolynomial = 0xEDB88320, DefaultSeed = 0xFFFFFFFF;

    static readonly uint[] defaultTable = MakeTable(DefaultPolynomial);

    readonly uint seed;
    readonly uint[] table;
    /// <summary>
    /// Holds the register before the final inversion, and carries over from one block of data to
    /// the next.
    /// </summary>
    uint hash;

    public Crc32(uint polynomial = DefaultPolynomial, uint seed = DefaultSeed)
    {
        HashSizeValue = 32;
        // Only another polynomial costs a new table.
        table = polynomial == DefaultPolynomial ? defaultTable : MakeTable(polynomial);
        hash = this.seed = seed;
    }

    public static uint Compute(byte[] bytes, uint seed = DefaultSeed, uint polynomial = DefaultPolynomial)
    {
        using Crc32 crc = new(polynomial, seed);
        // HashFinal writes the highest byte first, so it has to be read in that order.
        return BinaryPrimitives.ReadUInt32BigEndian(crc.ComputeHash(bytes));
    }

    /// <summary>
    /// ComputeHash calls this when it is done, so one instance can hash several inputs in turn.
    /// </summary>
    public override void Initialize() => hash = seed;

    protected override void HashCore(byte[] array, int ibStart, int cbSize)
    {
        foreach (byte one in array.AsSpan(ibStart, cbSize)) hash = (hash >> 8) ^ table[(byte)(hash ^ one)];
    }

    protected override byte[] HashFinal()
    {
        byte[] bytes = new byte[4];
        // Without input, the default seed gives ~0xFFFFFFFF, which is 0.
        BinaryPrimitives.WriteUInt32BigEndian(bytes, ~hash);
        return bytes;
    }

    static uint[] MakeTable(uint polynomial)
    {
        uint[] made = new uint[256];
        for (uint i = 0; i < made.Length; i++)
        {
            uint entry = i;
            // Takes the lowest bit first. For 128, seven shifts leave 1, and the eighth makes the
            // entry the polynomial itself.
            for (int bit = 0; bit < 8; bit++) entry = (entry & 1) != 0 ? (entry >> 1) ^ polynomial : entry >> 1;
            made[i] = entry;
        }

        return made;
    }
}
