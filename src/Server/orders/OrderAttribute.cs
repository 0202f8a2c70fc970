namespace Felthaven.Server.Orders;

/// <summary>
/// Lets developers call this function with an order: its name, and a word for each parameter after the <see cref="Work"/>. For a <see cref="Player"/>
/// they give a name, a serial, or "all" for everybody online; a text at the end takes all words that are left.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OrderAttribute(string what) : Attribute
{
    public string What => what;
}
