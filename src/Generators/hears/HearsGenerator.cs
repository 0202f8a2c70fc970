using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Hears;

/// <summary>Writes into each class with methods that hear something how it begins and ends to listen.</summary>
[Generator]
public sealed class HearsGenerator : IIncrementalGenerator
{
    const string Session = "global::Felthaven.Game.Net.Session.NetworkSession";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        IncrementalValueProvider<ImmutableArray<HearingMethod>> methods = context.SyntaxProvider
            .ForAttributeWithMetadataName(HearingMethod.Attribute, (node, _) => node is MethodDeclarationSyntax, (found, _) => HearingMethod.Of(found))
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
            // Away first: whoever listens already would hear everything twice.
            code.Block($"{owner.Modifiers}void Listen()", () =>
            {
                if (owner.CallsBase) code.Line("base.Listen();");
                foreach (Subscription one in subscriptions) code.Line($"{Event(one)} -= {one.Method};").Line($"{Event(one)} += {one.Method};");
            });
            code.Block($"{owner.Modifiers}void StopListening()", () =>
            {
                if (owner.CallsBase) code.Line("base.StopListening();");
                foreach (Subscription one in subscriptions.Where(one => one.Hub != null)) code.Line($"{Event(one)} -= {one.Method};");
                if (subscriptions.All(one => one.Hub != null)) return;
                // At the end of a run it may have gone first, and asking would make another.
                code.Line($"if (!{Session}.Verify) return;");
                foreach (Subscription one in subscriptions.Where(one => one.Hub == null)) code.Line($"{Event(one)} -= {one.Method};");
            });
        }
    }

    static string Event(Subscription one) => one.Hub != null ? $"{one.Hub}.{one.Event}" : $"{Session}.Instant.NetworkEvent.{one.Event}";
}
