namespace Felthaven.Server.Storage;

/// <summary>Names of properties that this class had in earlier releases. Older files still have them, and they are ignored.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class FormerPropertiesAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names => names;
}
