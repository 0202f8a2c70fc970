namespace Felthaven.Server.Keeping;

/// <summary>What this class kept in earlier releases and has no use for any more. Older files still hold it.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class KeptOnceAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names => names;
}
