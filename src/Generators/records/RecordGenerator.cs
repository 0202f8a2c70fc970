using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Records;

/// <summary>Generates for each table's record the code that reads it, and the list of its columns.</summary>
[Generator]
public sealed class RecordGenerator : IIncrementalGenerator
{
    const string Attribute = "Felthaven.Core.Data.Records.TableAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // The result is plain text: if it stays equal while somebody types, nothing is generated again.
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
