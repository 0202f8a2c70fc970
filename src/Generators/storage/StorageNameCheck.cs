/*
 * Adds no code, only errors. A quick look at the syntax lets through classes that have a base list
 * and aren't abstract; Look then walks the base classes the compiler knows and returns a Mistake
 * or null.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Storage;

/// <summary>
/// Reports stored classes without a name for the accounts' file. The server would refuse the first player who needs such a class.
/// </summary>
[Generator]
public sealed class StorageNameCheck : IIncrementalGenerator
{
    /// <summary>
    /// Compared with plain class names, without namespaces.
    /// </summary>
    const string Base = "Entity", Unwritten = "TransientEntity", Attribute = "StorageNameAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var nameless = context.SyntaxProvider
            .CreateSyntaxProvider(
                (node, _) => node is ClassDeclarationSyntax { BaseList: not null } type && !type.Modifiers.Any(SyntaxKind.AbstractKeyword),
                (found, cancelled) => Look((INamedTypeSymbol)found.SemanticModel.GetDeclaredSymbol(found.Node, cancelled)!))
            .Where(mistake => mistake != null);
        context.RegisterSourceOutput(nameless, (output, mistake) => output.ReportDiagnostic(mistake!.Report()));
    }

    static Mistake? Look(INamedTypeSymbol type)
    {
        List<string> bases = [];
        // Climbs to object, so a class counts as stored however far above it Entity stands. The
        // class itself isn't in the list, so Entity needs no name.
        for (INamedTypeSymbol? up = type.BaseType; up != null; up = up.BaseType) bases.Add(up.Name);
        // Attributes of a base class don't show up here: each stored class needs a name of its
        // own.
        if (!bases.Contains(Base) || bases.Contains(Unwritten) || type.GetAttributes().Any(one => one.AttributeClass?.Name == Attribute))
            return null;
        return Mistake.At(type, Mistake.NamelessEntity, $"{type.Name} is stored and needs [StorageName(\"{type.Name}\")], what the accounts' file calls it even if the class gets another name.");
    }
}
