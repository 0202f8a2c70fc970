namespace Felthaven.Tests;

/// <summary>
/// Measures how many bytes a piece of work allocates. The least of three rounds counts, because the runtime allocates, too, whenever it
/// recompiles code that runs often.
/// </summary>
static class Allocations
{
    const int Rounds = 3;

    public static long Of(Action work) => Of(static () => 0, _ => work());

    /// <summary>For work that needs a new object in each round; creating that object doesn't count.</summary>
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
