namespace Felthaven.Server.Keeping;

/// <summary>
/// Name of a kept class or property in the file, which stays when the code finds a better one. Every class needs it, a property only when it is
/// renamed.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property, Inherited = false)]
public sealed class KeptAsAttribute(string name) : Attribute
{
    public string Name => name;
}
