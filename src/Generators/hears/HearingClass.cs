using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Felthaven.Generators.Hears;

/// <summary>A class with methods that handle events, for which Listen and StopListening are generated.</summary>
/// <param name="FileName">Begins the name of the generated file.</param>
/// <param name="Types">Declarations of the types around the class, from the outermost to the class itself.</param>
/// <param name="Modifiers">Modifiers of both generated methods.</param>
/// <param name="CallsBase">Whether both methods call those of a base class.</param>
sealed record HearingClass(string Namespace, string FileName, EquatableList<string> Types, string Modifiers, bool CallsBase)
{
    const string Listen = "Listen";

    public static HearingClass Of(INamedTypeSymbol type)
    {
        List<INamedTypeSymbol> types = [];
        for (INamedTypeSymbol? one = type; one != null; one = one.ContainingType) types.Insert(0, one);
        (string modifiers, bool callsBase) = Place(type);
        return new(
            type.ContainingNamespace.ToDisplayString(),
            string.Join(".", types.Select(one => one.MetadataName.Replace('`', '_'))),
            new(types.Select(one => $"{(one.IsRecord ? "record" : "class")} {one.ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat).Split('.').Last()}")),
            modifiers,
            callsBase);
    }

    static (string Modifiers, bool CallsBase) Place(INamedTypeSymbol type)
    {
        for (INamedTypeSymbol? below = type.BaseType; below != null; below = below.BaseType)
        {
            IMethodSymbol? written = below.GetMembers(Listen).OfType<IMethodSymbol>()
                .FirstOrDefault(method => method.Parameters.Length == 0);
            if (written is { IsVirtual: true } or { IsOverride: true } or { IsAbstract: true })
                return ($"{SyntaxFacts.GetText(written.DeclaredAccessibility)} override ", !written.IsAbstract);
            // A base class may get its Listen from this same generator, whose output can't be seen here.
            if (below.GetMembers().Any(member => Declaration.Has(member, "HearsAttribute")))
                return Place(below) is (var same, _) && same.EndsWith("override ", StringComparison.Ordinal)
                    ? (same, true)
                    : ("protected override ", true);
        }

        return (type.IsStatic ? "static " : type.IsSealed ? "" : "protected virtual ", false);
    }
}
