/*
 * Describes an init property of a record as two pieces of C#: Read, the expression that takes a
 * value from the reader, and Column, the one that tells how it is stored. Both go by the element
 * type, so an array's items and a single value of the same type are read alike. Of collects the
 * fields of a record and its bases. Instances hold Roslyn symbols, which don't compare well
 * between runs, so RecordGenerator passes on only finished text.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Records;

/// <summary>A property of a record: how the file stores it, and its type in code.</summary>
sealed class FieldModel
{
    readonly IPropertySymbol property;
    readonly ITypeSymbol element;

    FieldModel(IPropertySymbol property)
    {
        this.property = property;
        element = property.Type is IArrayTypeSymbol array ? array.ElementType : property.Type;
        Lengths = property.Type is IArrayTypeSymbol ? FindLengths(property) : [];
    }

    public string Name => property.Name;

    /// <summary>Lengths of the property's array: none for a single value, one for a list, two for a block.</summary>
    public IReadOnlyList<string> Lengths { get; }

    public bool IsInterleaved => Find("Interleaved") != null;

    public string ElementType => element.ToDisplayString();

    bool IsText => element.SpecialType == SpecialType.System_String;

    /// <summary>
    /// Strings, longs and bools come first, so Through applies only to other types. A stored 2 is
    /// true with AnyNonZero and false without. The last case cuts to the type's size: 300 read into
    /// a byte gives 44.
    /// </summary>
    public string Read => element.SpecialType switch
    {
        SpecialType.System_String => Find("Text") != null ? "reader.ReadDigits()" : "reader.ReadString() ?? \"\"",
        SpecialType.System_Int64 => "reader.ReadInt64()",
        SpecialType.System_Boolean => Find("AnyNonZero") != null ? "reader.ReadInt32() != 0" : "reader.ReadInt32() == 1",
        _ when Find("Through") is { } through => $"{through.ConstructorArguments[0].Value}(reader.ReadInt32())",
        _ => $"unchecked(({ElementType})reader.ReadInt32())",
    };

    public string Column
    {
        get
        {
            // Must agree with Read: a string marked Text counts as Int32, and so does a bool.
            var form = IsText && Find("Text") == null ? "Text" : element.SpecialType == SpecialType.System_Int64 ? "Int64" : "Int32";
            var settings = new List<string>();
            // Of new int[3, 8], 8 is the length and 3 the rows; new int[5] gives only Length = 5.
            if (Lengths.Count > 0)
                settings.Add($"Length = {Lengths[Lengths.Count - 1]}");
            if (Lengths.Count > 1)
                settings.Add($"Rows = {Lengths[0]}");
            if (IsInterleaved)
                settings.Add("IsInterleaved = true");
            // An enum names its own values; another type needs NumberOf to say where the names
            // are.
            if (element.TypeKind == TypeKind.Enum)
                settings.Add($"Names = typeof({ElementType})");
            else if (Find("NumberOf") is { } numberOf)
                settings.Add($"Names = typeof({((INamedTypeSymbol)numberOf.ConstructorArguments[0].Value!).ToDisplayString()})");
            // An enum in an attribute arrives as its number, hence the cast.
            if (Find("Thing") is { } thing)
                settings.Add(
                    $"KindIn = \"{thing.ConstructorArguments[0].Value}\", Kinds = (ThingKinds){thing.ConstructorArguments[1].Value}");
            if (Find("SourceFile") is { } file)
                settings.Add($"File = \"{file.ConstructorArguments[0].Value}\"");
            if (Find("Text") != null || Find("TextKey") != null)
                settings.Add("NamesText = true");
            // The class named by Row must carry a Table attribute itself, or First in TableOf
            // throws.
            if (Find("Row") is { } row)
                settings.Add($"RowTable = \"{TableOf((INamedTypeSymbol)row.ConstructorArguments[0].Value!)}\", RowKey = \"{row.ConstructorArguments[1].Value}\"");
            // Find returns just the first mark, but a property may have several pictures.
            var pictures = property.GetAttributes().Where(found => found.AttributeClass?.Name == "PictureAttribute").ToList();
            if (pictures.Count > 0)
                settings.Add(
                    $"Pictures = [{string.Join(", ", pictures.Select(picture => $"\"{picture.ConstructorArguments[0].Value}\""))}]");
            return $"new(\"{Name}\", StoredAs.{form}) {{ {string.Join(", ", settings)} }}";
        }
    }

    /// <summary>The fields of a record, those of its base classes first.</summary>
    public static List<FieldModel> Of(INamedTypeSymbol record)
    {
        // The recursion ends at object, which has no base. Properties without an init setter, such
        // as computed ones, aren't fields.
        var fields = record.BaseType == null ? [] : Of(record.BaseType);
        fields.AddRange(record.GetMembers().OfType<IPropertySymbol>()
            .Where(property => property.SetMethod is { IsInitOnly: true })
            .Select(property => new FieldModel(property)));
        return fields;
    }

    AttributeData? Find(string attribute) =>
        property.GetAttributes().FirstOrDefault(found => found.AttributeClass?.Name == attribute + "Attribute");

    static string? TableOf(INamedTypeSymbol record) =>
        record.GetAttributes().First(found => found.AttributeClass?.Name == "TableAttribute").ConstructorArguments[0].Value as string;

    // Takes the lengths from the array that the property is initialised with, so that no attribute has to repeat them.
    static IReadOnlyList<string> FindLengths(IPropertySymbol property)
    {
        // The lengths stay source text, so a size may be a constant's name as well as a number. An
        // array with another kind of initialiser, or none, gets the single length 0.
        var declaration = property.DeclaringSyntaxReferences[0].GetSyntax();
        return declaration is PropertyDeclarationSyntax { Initializer.Value: ArrayCreationExpressionSyntax array }
            ? [.. array.Type.RankSpecifiers[0].Sizes.Select(size => size.ToString())]
            : ["0"];
    }
}
