namespace Felthaven.Server.Keeping;

/// <summary>
/// The name under which the file keeps a class or property, whatever the code calls it. Every kept class needs one, a property only once it is
/// renamed.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property, Inherited = false)]
public sealed class KeptAsAttribute(string name) : Attribute
{
    public string Name => name;
}
