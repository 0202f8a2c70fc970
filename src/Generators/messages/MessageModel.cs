using Microsoft.CodeAnalysis;

namespace Felthaven.Generators.Messages;

/// <summary>A message as its class declares it. Unused: the game never sends this request, or drops this response.</summary>
sealed record MessageModel(string Name, int Id, bool Unused, EquatableList<FieldModel> Fields)
{
    public bool IsRequest => Name.StartsWith("rq_", StringComparison.Ordinal);

    public string IdName => Name.ToUpperInvariant();

    public static MessageModel Of(GeneratorAttributeSyntaxContext found)
    {
        var type = (INamedTypeSymbol)found.TargetSymbol;
        AttributeData message = found.Attributes[0];
        return new(
            type.Name,
            message.ConstructorArguments[0].Value is int id ? id : 0,
            Declaration.Flag(message, "NeverSent") || Declaration.Flag(message, "NoDecoder"),
            new(Declaration.Fields(type).Select(FieldModel.Of)));
    }
}
