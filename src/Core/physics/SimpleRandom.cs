namespace Felthaven.Core.Physics;

/// <summary>
/// Random numbers that are the same for both players of a match: the same seed gives the same rack and the same opening roll.
/// </summary>
public sealed class SimpleRandom
{
    long m_nextval;

    public void seed(int seed) => m_nextval = seed;

    /// <summary>The next number from 0 to 32767.</summary>
    public short rand()
    {
        m_nextval = unchecked(m_nextval * 214013 + 2531011);
        return (short)((m_nextval >> 16) & 0x7fff);
    }
}
