/*
 * Reads each class marked as a hub into a HubModel and writes the other half of that class:
 * events, raisers, IsHeard and ForgetAll. A second output joins each hub with the event names
 * collected from the marked handler methods and reports events whose [Unheard] mark doesn't fit.
 * Both start from the same hubs, but only the second depends on the handlers, so a change to a
 * handler's mark alone doesn't write the hub's code again.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Hub;

/// <summary>Generates an event, and a function that raises it, for each delegate that a hub declares.</summary>
[Generator]
public sealed class HubGenerator : IIncrementalGenerator
{
    const string Attribute = "Felthaven.Game.Ui.Navigation.HubAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        IncrementalValuesProvider<HubModel> hubs = context.SyntaxProvider.ForAttributeWithMetadataName(
            Attribute, (node, _) => node is ClassDeclarationSyntax, (found, _) => HubModel.Of((INamedTypeSymbol)found.TargetSymbol));
        context.RegisterSourceOutput(hubs, (output, hub) => output.AddSource($"{hub.Name}.g.cs", Write(hub)));

        var heard = context.SyntaxProvider
            .ForAttributeWithMetadataName(
                Hears.HearingMethod.Attribute,
                (node, _) => node is MethodDeclarationSyntax,
                (found, _) => new EquatableList<string>(found.Attributes.Select(EventOf)))
            .Collect();
        context.RegisterSourceOutput(hubs.Combine(heard), (output, found) =>
        {
            // One method may carry several marks, so each gives a list, and the lists are merged
            // into one set.
            HashSet<string> names = [.. found.Right.SelectMany(method => method)];
            foreach (HubEventModel one in found.Left.Events)
            {
                // Equal means wrong: marked and heard, or neither marked nor heard.
                if (one.IsUnheard == names.Contains(one.Name)) output.ReportDiagnostic(one.WrongMark.Report());
            }
        });
    }

    // The events don't exist yet, so their names are read from the source: nameof(ReferenceManager.OpenClubMenu).
    static string EventOf(AttributeData hears) =>
        hears.ApplicationSyntaxReference!.GetSyntax().DescendantNodes().OfType<IdentifierNameSyntax>().Last().Identifier.Text;

    static string Write(HubModel hub)
    {
        Code code = new();
        code.Line($"namespace {hub.Namespace};").Line();
        code.Block($"partial class {hub.Name}", () =>
        {
            foreach (HubEventModel one in hub.Events)
            {
                code.Line($"public static event {one.Handler}? {one.Name};");
                code.Line($"public static void {one.Raiser}({one.Parameters}) => {one.Name}?.Invoke({one.Arguments});").Line();
            }

            // Several events may share the name of their raiser, which counts as heard if any of them is handled.
            code.Line("static bool IsHeard(string raiser) => raiser switch");
            code.Line("{");
            // Grouped because a switch can't repeat a case. If Open and Reopen share the raiser
            // ShowShop, its condition is Open != null || Reopen != null.
            foreach (IGrouping<string, HubEventModel> door in hub.Events.GroupBy(one => one.Raiser))
                code.Line($"    nameof({door.Key}) => {string.Join(" || ", door.Select(one => $"{one.Name} != null"))},");
            // A raiser that no event here has counts as heard.
            code.Line("    _ => true,");
            code.Line("};").Line();

            code.Block("static void ForgetAll()", () =>
            {
                // Null drops all handlers of the event at once, which only code inside the
                // declaring class may do.
                foreach (HubEventModel one in hub.Events) code.Line($"{one.Name} = null;");
            });
        });
        return code.ToString();
    }

    /// <summary>
    /// Compared by value between runs: an equal model writes nothing again.
    /// </summary>
    sealed record HubModel(string Namespace, string Name, EquatableList<HubEventModel> Events)
    {
        public static HubModel Of(INamedTypeSymbol hub) => new(
            hub.ContainingNamespace.ToDisplayString(),
            hub.Name,
            new(hub.GetTypeMembers().Where(member => member.TypeKind == TypeKind.Delegate).Select(HubEventModel.Of)));
    }
}
