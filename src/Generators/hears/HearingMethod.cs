/*
 * Turns one marked method into what HearsGenerator needs: the class to extend, the subscriptions
 * to write and the errors to report. Of sends an attribute with an argument to OfHub and one
 * without to OfServer, and each of them returns either a subscription or a sentence that says what
 * is wrong. Such sentences are collected rather than thrown, so a bad declaration doesn't keep
 * other methods from getting their code.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Hears;

/// <summary>A method marked with [Hears], the events that it handles, and the mistakes in its declaration.</summary>
sealed record HearingMethod(HearingClass Class, EquatableList<Subscription> Subscriptions, EquatableList<Mistake> Mistakes)
{
    public const string Attribute = "Felthaven.Game.Ui.Navigation.HearsAttribute";

    const string Answers = "Felthaven.Core.Net.Protocol.Messages.NetworkEvent";

    public static HearingMethod Of(GeneratorAttributeSyntaxContext found)
    {
        var method = (IMethodSymbol)found.TargetSymbol;
        List<Subscription> subscriptions = [];
        List<Mistake> mistakes = [];
        foreach (AttributeData attribute in found.Attributes)
        {
            // The syntax is read instead of the attribute's value, because nameof of an event that
            // is still to be generated doesn't bind here.
            var syntax = (AttributeSyntax)attribute.ApplicationSyntaxReference!.GetSyntax();
            (Subscription? subscription, string? mistake) = syntax.ArgumentList?.Arguments.FirstOrDefault()?.Expression is { } signal
                ? OfHub(method, signal, found.SemanticModel)
                : OfServer(method, found.SemanticModel.Compilation);
            if (subscription != null) subscriptions.Add(subscription);
            if (mistake != null) mistakes.Add(Mistake.At(method, Mistake.DeafMethod, mistake));
        }

        HearingClass owner = HearingClass.Of(method.ContainingType);
        // Modifiers are empty only for a sealed, non-static class without a Listen to override.
        // For other classes this isn't checked.
        if (owner.Modifiers == "" && !Listens(method.ContainingType))
            mistakes.Add(Mistake.At(
                method,
                Mistake.DeafMethod,
                $"{method.Name} never hears anything, because nothing in {method.ContainingType.Name} calls Listen()"));
        return new(owner, new(subscriptions), new(mistakes));
    }

    static (Subscription?, string?) OfServer(IMethodSymbol method, Compilation compilation)
    {
        // A single parameter of type rs_login leads to rs_login_event, which must be a member of
        // NetworkEvent. The null hub in the result tells the generator to subscribe at the
        // session.
        string? answer = method.Parameters.Length == 1 ? method.Parameters[0].Type.Name : null;
        return answer != null && compilation.GetTypeByMetadataName(Answers)?.GetMembers($"{answer}_event").Length > 0
            ? (new(method.Name, null, $"{answer}_event"), null)
            : (null, $"{method.Name} has to take one server's answer, such as rs_login, or to name an event: [Hears(nameof(ReferenceManager.OpenClubMenu))]");
    }

    // Whether the class calls its Listen. In a sealed class that is private, so nobody else can call it.
    static bool Listens(INamedTypeSymbol type) => type.DeclaringSyntaxReferences
        .Any(part => part.GetSyntax().DescendantNodes().OfType<IdentifierNameSyntax>().Any(name => name.Identifier.Text == "Listen"));

    // The hub's events are generated, too, so only the delegates that declare them can be seen here.
    static (Subscription?, string?) OfHub(IMethodSymbol method, ExpressionSyntax signal, SemanticModel model)
    {
        // In nameof(ReferenceManager.OpenClubMenu) the left part must resolve to a type, the hub,
        // while OpenClubMenu is taken as mere text. A string literal or a bare name ends in the
        // mistake below.
        ExpressionSyntax? argument = (signal as InvocationExpressionSyntax)?.ArgumentList.Arguments.FirstOrDefault()?.Expression;
        if (argument is not MemberAccessExpressionSyntax named || model.GetSymbolInfo(named.Expression).Symbol is not INamedTypeSymbol hub)
        {
            return (null, $"{method.Name} has to name its event like this: [Hears(nameof(ReferenceManager.OpenClubMenu))]");
        }

        string name = named.Name.Identifier.Text;
        IMethodSymbol? handler = hub.GetTypeMembers()
            .FirstOrDefault(type => type.TypeKind == TypeKind.Delegate && Hub.HubEventModel.NameOf(type) == name)?.DelegateInvokeMethod;
        if (handler == null) return (null, $"{hub.Name} has no event {name}, which {method.Name} would hear");
        return Fits(method, handler, model.Compilation)
            ? (new(method.Name, hub.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat), name), null)
            : (null, $"{method.Name} has to take what {name} tells: void {method.Name}({Parameters(handler)})");
    }

    /// <summary>
    /// Follows C#'s rule for turning a method into a delegate: where a string is told, the method
    /// may take an object, but an int told to a long or an object is refused, because only
    /// reference conversions count. The lengths are compared first, since Zip stops at the shorter
    /// list.
    /// </summary>
    static bool Fits(IMethodSymbol method, IMethodSymbol handler, Compilation compilation) =>
        method.ReturnsVoid && method.Parameters.Length == handler.Parameters.Length
        && method.Parameters.Zip(handler.Parameters, (taken, told) => (Taken: taken.Type, Told: told.Type)).All(pair =>
            SymbolEqualityComparer.Default.Equals(pair.Taken, pair.Told)
            || (pair.Told.IsReferenceType
                && compilation.ClassifyCommonConversion(pair.Told, pair.Taken) is { IsImplicit: true, IsReference: true }));

    static string Parameters(IMethodSymbol handler) =>
        string.Join(", ", handler.Parameters.Select(parameter => $"{Declaration.TypeName(parameter.Type)} {parameter.Name}"));
}
