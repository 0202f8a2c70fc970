namespace Felthaven.Server.Orders;

/// <summary>
/// A developer can order this with words: the function's name and a word for each parameter after the <see cref="Work"/>. A
/// <see cref="Player"/> is a name, a serial or "all" who are here; the last text takes all words that are left.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OrderAttribute(string what) : Attribute
{
    public string What => what;
}
