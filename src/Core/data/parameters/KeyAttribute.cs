namespace Felthaven.Core.Data.Parameters;

/// <summary>Name of a parameter in the parameter text.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class KeyAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>For lists: whether entries at the end that the text leaves out keep their values.</summary>
    public bool KeepsRest { get; init; }

    /// <summary>Whether the game never uses the parameter. It is known only because data of earlier versions sets it.</summary>
    public bool HasNoEffect { get; init; }
}
