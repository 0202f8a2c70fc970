/*
 * Keeps a compile error as plain values, its sentence, file path and positions, rather than as
 * Roslyn's Location, so that generator models holding it compare by value; At takes them from a
 * symbol and Report builds the Location again.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Felthaven.Generators.Hears;

/// <summary>What is wrong with a method that would hear something, and where it stands.</summary>
sealed record Mistake(string Sentence, string File, TextSpan Span, LinePositionSpan Lines)
{
    static readonly DiagnosticDescriptor kind =
        new("HEARS", "This method can't hear anything", "{0}", "Hears", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public static Mistake At(ISymbol symbol, string sentence)
    {
        // The symbol must be declared in source: one from metadata has no SourceTree.
        Location place = symbol.Locations[0];
        return new(sentence, place.SourceTree!.FilePath, place.SourceSpan, place.GetLineSpan().Span);
    }

    public Diagnostic Report() => Diagnostic.Create(kind, Location.Create(File, Span, Lines), Sentence);
}
