using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Hears;

/// <summary>
/// Adds Listen and StopListening to each class with [Hears] methods: they subscribe these methods to their events, and unsubscribe them.
/// </summary>
[Generator]
public sealed class HearsGenerator : IIncrementalGenerator
{
    const string Session = "global::Felthaven.Game.Net.Session.NetworkSession";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        IncrementalValueProvider<ImmutableArray<HearingMethod>> methods = context.SyntaxProvider
            .ForAttributeWithMetadataName(
                HearingMethod.Attribute, (node, _) => node is MethodDeclarationSyntax, (found, _) => HearingMethod.Of(found))
            .Collect();
        context.RegisterSourceOutput(methods, (output, found) =>
        {
            foreach (HearingMethod method in found)
                foreach (Mistake mistake in method.Mistakes) output.ReportDiagnostic(mistake.Report());
            foreach (IGrouping<HearingClass, HearingMethod> one in found.GroupBy(method => method.Class))
                output.AddSource($"{one.Key.FileName}.Hears.g.cs", Write(one.Key, [.. one.SelectMany(method => method.Subscriptions)]));
        });
    }

    static string Write(HearingClass owner, List<Subscription> subscriptions)
    {
        Code code = new();
        code.Line($"namespace {owner.Namespace};").Line();
        Nested(0);
        return code.ToString();

        void Nested(int depth) => code.Block($"partial {owner.Types[depth]}", () =>
        {
            if (depth < owner.Types.Count - 1) Nested(depth + 1);
            else Members();
        });

        void Members()
        {
            // Each handler is removed before it is added: otherwise a second call of Listen would make it run twice.
            code.Block($"{owner.Modifiers}void Listen()", () =>
            {
                if (owner.CallsBase) code.Line("base.Listen();");
                foreach (Subscription one in subscriptions)
                    code.Line($"{Event(one)} -= {one.Method};").Line($"{Event(one)} += {one.Method};");
            });
            code.Block($"{owner.Modifiers}void StopListening()", () =>
            {
                if (owner.CallsBase) code.Line("base.StopListening();");
                foreach (Subscription one in subscriptions.Where(one => one.Hub != null)) code.Line($"{Event(one)} -= {one.Method};");
                if (subscriptions.All(one => one.Hub != null)) return;
                // When the program ends the session may already be gone, and Instant would create a new one.
                code.Line($"if (!{Session}.Verify) return;");
                foreach (Subscription one in subscriptions.Where(one => one.Hub == null)) code.Line($"{Event(one)} -= {one.Method};");
            });
        }
    }

    static string Event(Subscription one) => one.Hub != null ? $"{one.Hub}.{one.Event}" : $"{Session}.Instant.NetworkEvent.{one.Event}";
}
