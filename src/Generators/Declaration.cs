using Microsoft.CodeAnalysis;

namespace Felthaven.Generators;

/// <summary>Reads what a class declares: its fields in the order of the source, and the attributes on them.</summary>
static class Declaration
{
    static readonly SymbolDisplayFormat shortName = SymbolDisplayFormat.MinimallyQualifiedFormat;

    public static IEnumerable<IFieldSymbol> Fields(INamedTypeSymbol type) =>
        type.GetMembers().OfType<IFieldSymbol>().Where(field => !field.IsStatic && !field.IsImplicitlyDeclared);

    /// <summary>The type as C# writes it: int, string, List&lt;long&gt;.</summary>
    public static string TypeName(ITypeSymbol type) => type.ToDisplayString(shortName);

    public static bool IsText(ITypeSymbol type) => type.SpecialType == SpecialType.System_String;

    /// <summary>The type of a list's items; null if the type isn't a list.</summary>
    public static ITypeSymbol? ItemType(ITypeSymbol type) =>
        type is INamedTypeSymbol { Name: "List", TypeArguments.Length: 1 } list ? list.TypeArguments[0] : null;

    public static bool Has(ISymbol symbol, string attribute) =>
        symbol.GetAttributes().Any(found => found.AttributeClass?.Name == attribute);

    public static bool Flag(AttributeData attribute, string name) =>
        attribute.NamedArguments.Any(argument => argument.Key == name && argument.Value.Value is true);
}
