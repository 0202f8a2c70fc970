/*
 * Turns a delegate declared in a hub into the strings that HubGenerator writes out: the event's
 * name, its raiser, and the raiser's parameters and arguments. Settings on the delegate's
 * HubEventAttribute win over names derived from the delegate itself. WrongMark is prepared for
 * each event, and HubGenerator reports it only where the mark and the handlers disagree.
 */
using Microsoft.CodeAnalysis;

namespace Felthaven.Generators.Hub;

/// <summary>An event of a hub, as its delegate declares it.</summary>
/// <param name="WrongMark">The error to report if [Unheard] is missing or wrong.</param>
sealed record HubEventModel(
    string Handler, string Name, string Raiser, string Parameters, string Arguments, bool IsUnheard, Mistake WrongMark)
{
    const string Attribute = "HubEventAttribute";

    static readonly SymbolDisplayFormat fullName = SymbolDisplayFormat.FullyQualifiedFormat
        .AddMiscellaneousOptions(SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier);

    public static HubEventModel Of(INamedTypeSymbol handler)
    {
        string name = NameOf(handler);
        bool isUnheard = Declaration.Has(handler, "UnheardAttribute");
        IEnumerable<IParameterSymbol> parameters = handler.DelegateInvokeMethod!.Parameters;
        return new(
            handler.Name,
            name,
            SettingOf(handler, "Raiser") ?? RaiserOf(name),
            string.Join(", ", parameters.Select(parameter => $"{parameter.Type.ToDisplayString(fullName)} {parameter.Name}")),
            string.Join(", ", parameters.Select(parameter => parameter.Name)),
            isUnheard,
            Mistake.At(handler, Mistake.LostSignal, isUnheard
                ? $"{name} is heard: take the mark [Unheard] away"
                : $"Nobody hears {name}: a method needs [Hears(nameof({handler.ContainingType.Name}.{name}))], or this line the mark [Unheard]"));
    }

    /// <summary>
    /// The event lands in the same class as the delegate, so the two names must differ: _OpenShop
    /// gives OpenShop.
    /// </summary>
    public static string NameOf(INamedTypeSymbol handler) => SettingOf(handler, "Name") ?? handler.Name.TrimStart('_');

    /// <summary>
    /// OpenShop gives ShowShop, CloseShop gives HideShop, and Coins gives ReceivedCoins.
    /// </summary>
    static string RaiserOf(string name) =>
        name.StartsWith("Open", StringComparison.Ordinal) ? "Show" + name.Substring(4)
        : name.StartsWith("Close", StringComparison.Ordinal) ? "Hide" + name.Substring(5)
        : "Received" + name;

    /// <summary>
    /// A setting that isn't there leaves FirstOrDefault with an empty pair, whose value is null, so
    /// callers can fall back with ??.
    /// </summary>
    static string? SettingOf(ISymbol symbol, string setting) =>
        symbol.GetAttributes()
            .Where(found => found.AttributeClass?.Name == Attribute)
            .SelectMany(found => found.NamedArguments)
            .FirstOrDefault(argument => argument.Key == setting).Value.Value as string;
}
