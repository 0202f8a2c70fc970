/*
 * Describes a marked method as two values made of names and flags, so that methods of one class
 * give equal listeners and can be grouped by them.
 */
using Microsoft.CodeAnalysis;

namespace Felthaven.Generators.Hears;

/// <summary>A class that hears something.</summary>
/// <param name="Classes">Its name after those of the classes around it.</param>
/// <param name="Kind">How its methods stand to those of its base.</param>
sealed record ListenerModel(string Namespace, EquatableList<string> Classes, string Kind, bool BaseListens)
{
    const string Attribute = "HearsAttribute";

    public string FileName => $"{Namespace}.{string.Join(".", Classes)}";

    public static (ListenerModel Listener, HandlerModel Handler) Of(IMethodSymbol method)
    {
        INamedTypeSymbol type = method.ContainingType;
        bool baseHears = Bases(type).Any(one => one.GetMembers().OfType<IMethodSymbol>().Any(member => Declaration.Has(member, Attribute)));
        // Bases come nearest first, so this is the Listen that an override would meet.
        IMethodSymbol? declared = Bases(type).SelectMany(one => one.GetMembers("Listen")).OfType<IMethodSymbol>().FirstOrDefault();
        // A base with marked methods counts as having a Listen, even if none is declared. If the
        // only sign is an abstract Listen, it is overridden but BaseListens stays false, as there
        // is no body to call.
        string kind = baseHears || declared != null ? "protected override " : type.IsSealed ? "" : "protected virtual ";
        ListenerModel listener = new(
            type.ContainingNamespace.ToDisplayString(),
            new(Around(type).Reverse().Select(one => one.Name)),
            kind,
            baseHears || declared is { IsAbstract: false });
        // Without a name the event follows from the first parameter's type: rs_login gives
        // rs_login_event, and the handler is flagged as an answer.
        string? signal = method.GetAttributes().First(one => one.AttributeClass?.Name == Attribute).ConstructorArguments[0].Value as string;
        return (listener, new HandlerModel(method.Name, signal ?? $"{method.Parameters.FirstOrDefault()?.Type.Name}_event", signal == null));
    }

    static IEnumerable<INamedTypeSymbol> Bases(INamedTypeSymbol type)
    {
        for (INamedTypeSymbol? one = type.BaseType; one != null; one = one.BaseType) yield return one;
    }

    static IEnumerable<INamedTypeSymbol> Around(INamedTypeSymbol type)
    {
        for (INamedTypeSymbol? one = type; one != null; one = one.ContainingType) yield return one;
    }
}
