using Microsoft.CodeAnalysis;

namespace Felthaven.Generators.Messages;

/// <summary>A message's number, and the error to report if another message has the same one.</summary>
sealed record Numbered(string Name, int Id, Mistake Taken)
{
    public static Numbered Of(GeneratorAttributeSyntaxContext found)
    {
        int id = found.Attributes[0].ConstructorArguments[0].Value is int number ? number : 0;
        return new(
            found.TargetSymbol.Name,
            id,
            Mistake.At(found.TargetSymbol, Mistake.TakenNumber, $"{found.TargetSymbol.Name} has the number 0x{id:X4}, as has "));
    }

    /// <summary>
    /// Finds messages that share a number. Each error suggests a different free one, so that several copied messages can be mended at once.
    /// </summary>
    public static IEnumerable<Mistake> Twins(IReadOnlyCollection<Numbered> all)
    {
        HashSet<int> taken = [.. all.Select(one => one.Id)];
        return from same in all.GroupBy(one => one.Id)
               where same.Count() > 1
               from one in same
               let others = string.Join(", ", same.Where(other => other != one).Select(other => other.Name))
               select one.Taken with { Sentence = $"{one.Taken.Sentence}{others}. 0x{TakeFree(one.Id, taken):X4} is free." };
    }

    public static int TakeFree(int id, HashSet<int> taken)
    {
        while (!taken.Add(id)) id++;
        return id;
    }
}
