/*
 * Gathers the classes marked as menus, each with the path its attribute gives, and writes one
 * attribute class for the whole project that lists them. The generated code also puts that
 * attribute on the assembly, so the list can be found among the assembly's attributes.
 */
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
            (found, _) =>
                (Path: (string?)found.Attributes[0].ConstructorArguments[0].Value ?? "", Type: found.TargetSymbol.ToDisplayString()));
        // Only the name is taken from the compilation, which changes with each edit; an equal name
        // keeps the output from running again.
        var project = context.CompilationProvider.Select((compilation, _) => compilation.AssemblyName ?? "");
        context.RegisterSourceOutput(menus.Collect().Combine(project), (output, found) =>
        {
            // Other projects share this generator and have no menus.
            if (found.Left.Length > 0) output.AddSource("MenuList.g.cs", Write(found.Left, found.Right));
        });
    }

    /// <summary>
    /// Only the last part of the project's name counts: Some.Game.Shops gives MenusOfShops.
    /// </summary>
    static string Write(ImmutableArray<(string Path, string Type)> menus, string project)
    {
        // Projects that can see each other's internal types need different names.
        string name = $"MenusOf{project.Split('.').Last()}";
        Code code = new();
        code.Line($"[assembly: Felthaven.Game.Ui.Menus.{name}]").Line();
        code.Line("namespace Felthaven.Game.Ui.Menus;").Line();
        code.Block($"sealed class {name}Attribute : ProjectMenusAttribute", () =>
        {
            code.Line("public override global::System.Collections.Generic.IEnumerable<(string Path, global::System.Func<Controller> Make)> All =>");
            code.Line("[");
            // Sorted, so that the output doesn't depend on the order in which classes are found.
            foreach ((string path, string type) in menus.OrderBy(menu => menu.Path, StringComparer.Ordinal))
            {
                // The menu is created when Make is called, not when the list is read; its class
                // needs a constructor without parameters.
                code.Line($"    (\"{path}\", static () => new global::{type}()),");
            }

            code.Line("];");
        });
        return code.ToString();
    }
}
