namespace Felthaven.Server.Storage;

/// <summary>
/// The name under which the file keeps a class or property, whatever the code calls it. Every entity needs one, a property only once it is
/// renamed.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property, Inherited = false)]
public sealed class StorageNameAttribute(string name) : Attribute
{
    public string Name => name;
}
