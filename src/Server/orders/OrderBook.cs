/*
 * Turns a typed line into a call of a marked static function. Run looks up the first word in a
 * table built once by reflection, and the Order found there converts the other words to the
 * function's parameters and invokes it. Help and the error messages describe parameters from the
 * same reflection data.
 */
using System.Reflection;

namespace Felthaven.Server.Orders;

/// <summary>Finds the function for each order by its <see cref="OrderAttribute"/>, so that no list has to be kept.</summary>
static class OrderBook
{
    /// <summary>
    /// Keys are lower case and compared ordinally, so an order typed with capitals isn't found. Two
    /// marked functions whose names differ only in case make ToDictionary throw.
    /// </summary>
    static readonly SortedDictionary<string, Order> all = new(
        Marked.Functions<OrderAttribute>().ToDictionary(found => found.Function.Name.ToLowerInvariant(), found => new Order(found.Function, found.Mark.What)),
        StringComparer.Ordinal);

    public static string Help => string.Join('\n', all.Select(order => $"{order.Key + order.Value.Form,-44} {order.Value.What}"));

    /// <exception cref="FormatException">The order can't be understood; the message says why.</exception>
    public static void Run(Work work, string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || !all.TryGetValue(words[0], out Order? order)) throw new FormatException($"There is no order \"{line}\"; \"help\" lists them.");
        order.Run(work, words[1..]);
    }

    sealed record Order(MethodInfo Function, string What)
    {
        /// <summary>
        /// Leaves out the leading Work, which Run supplies itself; place 0 is therefore the first
        /// typed word.
        /// </summary>
        readonly ParameterInfo[] parameters = Function.GetParameters()[1..];

        public string Form => string.Concat(parameters.Select(parameter => parameter.HasDefaultValue ? $" [{WordOf(parameter)}]" : " " + WordOf(parameter)));

        public void Run(Work work, string[] words)
        {
            // Runs the order once per player, with the serial in place of the word. With nobody
            // here, nothing runs and the other words go unchecked.
            if (parameters is [{ ParameterType: var first }, ..] && first == typeof(Player) && words is [OrderWords.Everybody, ..])
            {
                foreach (long player in work.PlayersHere) Run(work, [player.ToString(CultureInfo.InvariantCulture), .. words[1..]]);
                return;
            }

            object?[] values = [work, .. parameters.Select((parameter, place) => Read(work, parameter, words, place))];
            if (words.Length > parameters.Length && parameters.LastOrDefault()?.ParameterType != typeof(string))
                throw new FormatException($"Too many words; it needs{Form}.");
            // Without this flag a FormatException from the function would arrive wrapped in a
            // TargetInvocationException, and handlers for FormatException would miss it.
            Function.Invoke(null, BindingFlags.DoNotWrapExceptions, null, values, null);
        }

        static string WordOf(ParameterInfo parameter) =>
            parameter.ParameterType == typeof(bool) ? "on|off"
            : parameter.ParameterType.IsEnum && parameter.ParameterType.GetEnumNames() is { Length: < 6 } names ? string.Join('|', names).ToLowerInvariant()
            : parameter.Name!.ToUpperInvariant();

        object? Read(Work work, ParameterInfo parameter, string[] words, int place)
        {
            if (place >= words.Length)
                return parameter.HasDefaultValue ? parameter.DefaultValue : throw new FormatException($"Too few words; it needs{Form}.");
            bool isLast = place == parameters.Length - 1;
            // The last parameter takes the rest: with two parameters, words "7 good game" give "7"
            // and "good game". Repeated spaces have become one.
            return OrderWords.Read(work, parameter.ParameterType, isLast ? string.Join(' ', words[place..]) : words[place]);
        }
    }
}
