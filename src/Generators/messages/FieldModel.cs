/*
 * Describes a message's field and holds the lines of code that RecordFile puts into the
 * constructor, Write, Read and Describe.
 */
using Microsoft.CodeAnalysis;

namespace Felthaven.Generators.Messages;

sealed record FieldModel(string Name, string Type, bool IsText, bool IsList, bool IsColumn, bool IsSecret)
{
    public static FieldModel Of(IFieldSymbol field)
    {
        bool isList = Declaration.ItemType(field.Type) != null;
        // Marking the class makes columns of all its lists; a field that is no list stays out.
        bool inRows = Declaration.Has(field, "RowsAttribute") || Declaration.Has(field.ContainingType, "RowsAttribute");
        return new(
            field.Name,
            Declaration.TypeName(field.Type),
            Declaration.IsText(field.Type),
            isList,
            isList && inRows,
            Declaration.Has(field, "SecretAttribute"));
    }

    public string Initializer => IsText ? $"{Name} = \"\";" : $"{Name} = new();";

    public string Write => $"fields.Write({Name});";

    /// <summary>
    /// A list is filled in place, so the constructor must have created it; other fields are
    /// assigned through out.
    /// </summary>
    public string Read => IsList ? $"fields.Read({Name});" : $"fields.Read(out {Name});";

    /// <summary>
    /// A secret field passes on only its name, not its value.
    /// </summary>
    public string Describe => IsSecret ? $"fields.Hide(\"{Name}\");" : $"fields.Add(\"{Name}\", {Name});";
}
