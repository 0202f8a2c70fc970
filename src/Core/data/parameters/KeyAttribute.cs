namespace Felthaven.Core.Data.Parameters;

/// <summary>Name of a parameter in the parameter text.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class KeyAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>A list with a place for each thing: places that the text leaves out stay as they are.</summary>
    public bool KeepsRest { get; init; }

    /// <summary>Understood, since the data of earlier versions sets it, but nothing in this game asks for it.</summary>
    public bool HasNoEffect { get; init; }
}
