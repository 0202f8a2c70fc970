using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Messages;

/// <summary>
/// Generates the messages' ids, their reading and writing, an event for each response, and a plain sender for each used request.
/// </summary>
[Generator]
public sealed class MessageGenerator : IIncrementalGenerator
{
    const string Attribute = "Felthaven.Core.Net.Protocol.MessageAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        IncrementalValueProvider<ImmutableArray<MessageModel>> messages = context.SyntaxProvider
            .ForAttributeWithMetadataName(Attribute, (node, _) => node is ClassDeclarationSyntax, (found, _) => MessageModel.Of(found))
            .Collect();
        context.RegisterSourceOutput(messages, (output, found) => Write(output, found.OrderBy(message => message.Id).ToList()));
        // A step of its own: places in the source change with every line typed above them, which mustn't generate all code again.
        IncrementalValueProvider<ImmutableArray<Numbered>> numbers = context.SyntaxProvider
            .ForAttributeWithMetadataName(Attribute, (node, _) => node is ClassDeclarationSyntax, (found, _) => Numbered.Of(found))
            .Collect();
        context.RegisterSourceOutput(numbers, (output, found) =>
        {
            foreach (Mistake mistake in Numbered.Twins(found)) output.ReportDiagnostic(mistake.Report());
        });
    }

    static void Write(SourceProductionContext output, List<MessageModel> messages)
    {
        // If two messages share a number, the second gets code under a free one. Otherwise errors about missing code would hide the one
        // about the number.
        HashSet<int> taken = [.. messages.Select(message => message.Id)];
        messages = messages.GroupBy(message => message.Id)
            .SelectMany(same =>
                same.Select((message, place) => place == 0 ? message : message with { Id = Numbered.TakeFree(message.Id, taken) }))
            .ToList();
        // Other projects share this generator and have no messages.
        if (messages.Count == 0)
            return;
        output.AddSource("PROTOCOL.g.cs", IdFile.Of(messages));
        output.AddSource("Messages.g.cs", RecordFile.Of(messages));
        output.AddSource("Catalogue.g.cs", CatalogueFile.Of(messages));
        output.AddSource("NetworkEvent.g.cs", EventFile.Of(messages.Where(message => !message.IsRequest)));
        output.AddSource("PlainSenders.g.cs", SenderFile.Of(messages.Where(message => message.IsRequest && !message.Unused)));
    }
}
