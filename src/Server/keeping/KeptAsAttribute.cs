namespace Felthaven.Server.Keeping;

/// <summary>
/// What a kept class or one of its properties is called in the file. It stays when the code finds a better name. Every class needs it, a
/// property only when it is renamed.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property, Inherited = false)]
public sealed class KeptAsAttribute(string name) : Attribute
{
    public string Name => name;
}
