using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Records;

/// <summary>Makes of each declared table record its reading and the list of its columns.</summary>
[Generator]
public sealed class RecordGenerator : IIncrementalGenerator
{
    const string Attribute = "Felthaven.Core.Data.Records.TableAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // Plain text as the result: equal text ends the work early, so typing elsewhere generates nothing anew.
        var records = context.SyntaxProvider.ForAttributeWithMetadataName(
            Attribute,
            (node, _) => node is ClassDeclarationSyntax,
            (found, _) => (found.TargetSymbol.Name, Text: RecordFile.Of((INamedTypeSymbol)found.TargetSymbol)));
        context.RegisterSourceOutput(records, (output, record) => output.AddSource($"{record.Name}.g.cs", record.Text));
        context.RegisterSourceOutput(records.Select((record, _) => record.Name).Collect(), (output, names) =>
        {
            if (names.Length > 0)
                output.AddSource("Tables.g.cs", TablesFile.Of(names));
        });
    }
}
