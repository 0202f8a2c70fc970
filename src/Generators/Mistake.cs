/*
 * Keeps an error as plain values until Report makes a diagnostic of it, because a Location holds
 * on to its syntax tree and would no longer equal its predecessor once the file is parsed anew.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Felthaven.Generators;

/// <summary>An error in a declaration, with its place in the source.</summary>
sealed record Mistake(DiagnosticDescriptor Kind, string Sentence, string File, TextSpan Span, LinePositionSpan Lines)
{
    public static readonly DiagnosticDescriptor
        DeafMethod = KindOf("HEARS", "This method can't hear anything"),
        LostSignal = KindOf("HUB", "An event is heard by somebody, or marked"),
        NamelessEntity = KindOf("STORAGE", "What is stored has a name in the file"),
        TakenNumber = KindOf("MESSAGES", "Two messages have one number");

    /// <summary>
    /// The symbol has to be declared in source, since one from metadata has no syntax tree. If it
    /// has several locations, the first is used.
    /// </summary>
    public static Mistake At(ISymbol symbol, DiagnosticDescriptor kind, string sentence)
    {
        Location place = symbol.Locations[0];
        return new(kind, sentence, place.SourceTree!.FilePath, place.SourceSpan, place.GetLineSpan().Span);
    }

    public Diagnostic Report() => Diagnostic.Create(Kind, Location.Create(File, Span, Lines), Sentence);

    static DiagnosticDescriptor KindOf(string id, string title) =>
        new(id, title, "{0}", "Declarations", DiagnosticSeverity.Error, isEnabledByDefault: true);
}
