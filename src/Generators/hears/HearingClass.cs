using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Felthaven.Generators.Hears;

/// <summary>The class that listens.</summary>
/// <param name="Namespace">Where it stands.</param>
/// <param name="FileName">Of what is generated for it.</param>
/// <param name="Types">Its head, after those of the types around it.</param>
/// <param name="Modifiers">Of both functions.</param>
/// <param name="CallsBase">The class below hears too.</param>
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
            IMethodSymbol? written = below.GetMembers(Listen).OfType<IMethodSymbol>().FirstOrDefault(method => method.Parameters.Length == 0);
            if (written is { IsVirtual: true } or { IsOverride: true } or { IsAbstract: true })
                return ($"{SyntaxFacts.GetText(written.DeclaredAccessibility)} override ", !written.IsAbstract);
            // What the build writes for the class below can't be seen from here.
            if (below.GetMembers().Any(member => Declaration.Has(member, "HearsAttribute")))
                return Place(below) is (var same, _) && same.EndsWith("override ", StringComparison.Ordinal) ? (same, true) : ("protected override ", true);
        }

        return (type.IsStatic ? "static " : type.IsSealed ? "" : "protected virtual ", false);
    }
}
