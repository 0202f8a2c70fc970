using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Menus;

/// <summary>Lists all classes marked as a menu, so that nobody keeps that list by hand.</summary>
[Generator]
public sealed class MenuGenerator : IIncrementalGenerator
{
    const string Attribute = "Felthaven.Game.Ui.Menus.MenuAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var menus = context.SyntaxProvider.ForAttributeWithMetadataName(
            Attribute,
            (node, _) => node is ClassDeclarationSyntax,
            (found, _) => (Path: (string?)found.Attributes[0].ConstructorArguments[0].Value ?? "", Type: found.TargetSymbol.ToDisplayString()));
        context.RegisterSourceOutput(menus.Collect(), (output, all) =>
        {
            // Other projects share this generator and have no menus.
            if (all.Length > 0) output.AddSource("MenuList.g.cs", Write(all));
        });
    }

    static string Write(ImmutableArray<(string Path, string Type)> menus)
    {
        Code code = new();
        code.Line("namespace Felthaven.Game.Ui.Menus;").Line();
        code.Block("static partial class MenuList", () =>
            code.Block("static partial void AddAll()", () =>
            {
                foreach ((string path, string type) in menus.OrderBy(menu => menu.Path, StringComparer.Ordinal))
                {
                    code.Line($"Add(\"{path}\", static () => new global::{type}());");
                }
            }));
        return code.ToString();
    }
}
