using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Felthaven.Generators.Hears;

/// <summary>Adds and removes what a class's methods hear, so that no subscription is ever written or forgotten by hand.</summary>
[Generator]
public sealed class HearsGenerator : IIncrementalGenerator
{
    const string Attribute = "Felthaven.Game.Ui.Navigation.HearsAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var handlers = context.SyntaxProvider.ForAttributeWithMetadataName(
            Attribute, (node, _) => node is MethodDeclarationSyntax, (found, _) => ListenerModel.Of((IMethodSymbol)found.TargetSymbol));
        context.RegisterSourceOutput(handlers.Collect(), (output, all) =>
        {
            foreach (var listener in all.GroupBy(handler => handler.Listener))
                output.AddSource($"{listener.Key.FileName}.Hears.g.cs", Write(listener.Key, [.. listener.Select(handler => handler.Handler)]));
        });
    }

    static string Write(ListenerModel listener, List<HandlerModel> handlers)
    {
        Code code = new();
        code.Line($"namespace {listener.Namespace};").Line();
        Nest(code, new(listener.Classes), () => Members(code, listener, handlers));
        return code.ToString();
    }

    static void Nest(Code code, Queue<string> classes, Action inside)
    {
        if (classes.Count == 0) inside();
        else code.Block($"partial class {classes.Dequeue()}", () => Nest(code, classes, inside));
    }

    static void Members(Code code, ListenerModel listener, List<HandlerModel> handlers)
    {
        // The hub of the answers is kept: the session may be gone when somebody stops listening.
        const string Hub = "global::Felthaven.Core.Net.Protocol.Messages.NetworkEvent";
        bool answers = handlers.Exists(handler => handler.IsAnswer);
        code.Line("bool listening;");
        if (answers) code.Line($"{Hub} answers = null!;");
        code.Line();
        Method("Listen", "+=", "if (listening) return;", "listening = true;");
        Method("StopListening", "-=", "if (!listening) return;", "listening = false;");

        void Method(string name, string change, params string[] start) => code.Block($"{listener.Kind}void {name}()", () =>
        {
            if (listener.BaseListens) code.Line($"base.{name}();");
            foreach (string line in start) code.Line(line);
            if (answers && change == "+=") code.Line("answers = global::Felthaven.Game.Net.Session.NetworkSession.Instant.NetworkEvent;");
            foreach (HandlerModel handler in handlers)
                code.Line($"{(handler.IsAnswer ? "answers" : "global::Felthaven.Game.Ui.Navigation.ReferenceManager")}.{handler.Event} {change} {handler.Method};");
        });
    }
}
