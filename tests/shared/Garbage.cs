namespace Felthaven.Tests;

/// <summary>
/// Bytes that a piece of work leaves to the garbage collector: the least of three rounds. The runtime allocates too, when it
/// compiles anew what runs often, and on a busy machine that may happen at any time.
/// </summary>
static class Garbage
{
    const int Rounds = 3;

    public static long Of(Action work) => Of(static () => 0, _ => work());

    /// <summary>For work that needs a fresh thing each time; making that doesn't count.</summary>
    public static long Of<T>(Func<T> prepare, Action<T> work)
    {
        long least = long.MaxValue;
        for (int round = 0; round < Rounds; round++)
        {
            T thing = prepare();
            long before = GC.GetAllocatedBytesForCurrentThread();
            work(thing);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}
