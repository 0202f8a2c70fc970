namespace Felthaven.Server.Keeping;

/// <summary>Names of values that this class kept in earlier releases. Older files still have them, and they are ignored.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class KeptOnceAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names => names;
}
