/*
 * Enciphers and deciphers one 64-bit block in place; both methods share Mix, and Decipher undoes
 * Encipher only with the same key.
 */
namespace Felthaven.Core.Net.Protocol;

/// <summary>The XTEA cipher with its usual 32 cycles, on blocks of two words and a key of four.</summary>
public static class Xtea
{
    const int Cycles = 32;
    const uint Delta = 0x9E3779B9;

    public static void Encipher(ref uint a, ref uint b, ReadOnlySpan<uint> key)
    {
        uint sum = 0;
        for (int i = 0; i < Cycles; i++)
        {
            a += Mix(b) ^ (sum + key[(int)(sum & 3)]);
            sum += Delta;
            b += Mix(a) ^ (sum + key[(int)((sum >> 11) & 3)]);
        }
    }

    public static void Decipher(ref uint a, ref uint b, ReadOnlySpan<uint> key)
    {
        // The sum with which Encipher ends, 0xC6EF3720 after wrapping at 32 bits; without
        // unchecked, this constant wouldn't compile.
        uint sum = unchecked(Cycles * Delta);
        for (int i = 0; i < Cycles; i++)
        {
            // b goes first because Encipher changed it last, using the new a.
            b -= Mix(a) ^ (sum + key[(int)((sum >> 11) & 3)]);
            sum -= Delta;
            a -= Mix(b) ^ (sum + key[(int)(sum & 3)]);
        }
    }

    static uint Mix(uint word) => ((word << 4) ^ (word >> 5)) + word;
}
