using System.Reflection;
using System.Runtime.Loader;

namespace Felthaven.Game.Tests.Together;

/// <summary>
/// One player's game beside others in this process. It loads the game's code once more, so that nothing static is shared. Functions given
/// to it have to be static and run in that copy; only numbers, texts and bytes pass in and out.
/// </summary>
public sealed class Client : AssemblyLoadContext, IDisposable
{
    // Copies can't be unloaded, and run faster the longer they have been used: so tests lend them to each other.
    static readonly List<Client> free = [];

    readonly Assembly tests;
    readonly Action<double> run;
    IDisposable? seat;

    Client(string name) : base(name)
    {
        tests = LoadFromAssemblyPath(typeof(Client).Assembly.Location);
        run = tests.GetType(typeof(Seat).FullName!)!.GetMethod(nameof(Seat.RunFrame))!.CreateDelegate<Action<double>>();
    }

    /// <summary>Starts the game for a new player.</summary>
    /// <param name="name">
    /// Also seeds the game's random numbers. Copies of the code are reused, if possible for a player of the same name.
    /// </param>
    /// <param name="join">
    /// Connects to the server: takes the function that receives its bytes, and returns the one that sends to it, or null.
    /// </param>
    /// <param name="fetch">Returns a page of the server's website, or null.</param>
    /// <param name="command">Gives the server a command; only places need it.</param>
    public static Client Start(
        string name, Func<Action<byte[]>, Action<byte[]>?> join, Func<string, byte[]?> fetch, Action<string>? command = null)
    {
        Client client = Borrow(name) ?? new(name);
        client.seat = (IDisposable)Activator.CreateInstance(
            client.tests.GetType(typeof(Seat).FullName!)!, join, fetch, command, name.Sum(static letter => letter))!;
        return client;
    }

    public void RunFrame(double seconds) => run(seconds);

    public void Do(Action work) => Call(work);

    public void Do<T>(Action<T> work, T value) => Call(work, value);

    public T Ask<T>(Func<T> question) => (T)Call(question)!;

    public TAnswer Ask<T, TAnswer>(Func<T, TAnswer> question, T value) => (TAnswer)Call(question, value)!;

    public void Dispose()
    {
        if (seat == null) return;
        seat.Dispose();
        seat = null;
        lock (free) free.Add(this);
    }

    static Client? Borrow(string name)
    {
        lock (free)
        {
            int place = free.FindLastIndex(one => one.Name == name);
            if (place < 0) place = free.Count - 1;
            if (place < 0) return null;
            Client client = free[place];
            free.RemoveAt(place);
            return client;
        }
    }

    // Loads only the game's own code anew. All else is shared: the test's tools, so that assertions count, and the libraries.
    protected override Assembly? Load(AssemblyName name) => name.Name!.StartsWith("Felthaven.", StringComparison.Ordinal)
        ? LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, name.Name + ".dll")) : null;

    object? Call(Delegate work, params object?[] values)
    {
        // Finds the same function in this copy of the code: its metadata number is the same in each copy.
        MethodBase twin = tests.ManifestModule.ResolveMethod(work.Method.MetadataToken)!;
        bool isLambda = twin.DeclaringType!.Name == "<>c";
        if (!twin.IsStatic && !isLambda) throw new ArgumentException("Give a static function, and values as its argument.");
        return twin.Invoke(
            isLambda ? Activator.CreateInstance(twin.DeclaringType) : null, BindingFlags.DoNotWrapExceptions, null, values, null);
    }
}
