/*
 * Builds a table of marked functions once, then turns each line into a call. The outer Run picks
 * the Command by the first word and passes it the rest; that Command converts the words through
 * CommandArguments and invokes its function by reflection. Help and the error messages take their
 * description of the parameters from the same reflected list, so they follow a changed signature
 * by themselves.
 */
using System.Reflection;

namespace Felthaven.Server.Commands;

/// <summary>Finds the function for each command by its <see cref="CommandAttribute"/>, so that no list has to be kept.</summary>
static class CommandRunner
{
    /// <summary>
    /// Keys are function names in lower case and are compared exactly, so "drop" finds Drop but
    /// "DROP" finds nothing. Two marked functions whose names differ only in case, or not at all,
    /// would make ToDictionary throw.
    /// </summary>
    static readonly SortedDictionary<string, Command> all = new(
        Marked.Functions<CommandAttribute>()
            .ToDictionary(found => found.Function.Name.ToLowerInvariant(), found => new Command(found.Function, found.Mark.What)),
        StringComparer.Ordinal);

    public static string Help => string.Join('\n', all.Select(command => $"{command.Key + command.Value.Form,-44} {command.Value.What}"));

    /// <exception cref="FormatException">The command can't be understood; the message says why.</exception>
    public static void Run(RequestContext context, string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || !all.TryGetValue(words[0], out Command? command))
            throw new FormatException($"There is no command \"{line}\"; \"help\" lists them.");
        command.Run(context, words[1..]);
    }

    sealed record Command(MethodInfo Function, string What)
    {
        /// <summary>
        /// Leaves out the leading context, so that a parameter's index here equals the index of its
        /// word.
        /// </summary>
        readonly ParameterInfo[] parameters = Function.GetParameters()[1..];

        public string Form =>
            string.Concat(parameters.Select(parameter => parameter.HasDefaultValue ? $" [{WordOf(parameter)}]" : " " + WordOf(parameter)));

        public void Run(RequestContext context, string[] words)
        {
            // "all" for a leading Player becomes one call for each online player, with the serial
            // in place of the word. An exception in one call ends the loop, and the players after
            // it are not reached.
            if (parameters is [{ ParameterType: var first }, ..] && first == typeof(Player) && words is [CommandArguments.Everybody, ..])
            {
                foreach (long player in context.OnlinePlayers) Run(context, [player.ToString(CultureInfo.InvariantCulture), .. words[1..]]);
                return;
            }

            object?[] values = [context, .. parameters.Select((parameter, place) => Read(context, parameter, words, place))];
            if (words.Length > parameters.Length && parameters.LastOrDefault()?.ParameterType != typeof(string))
                throw new FormatException($"Too many words; it needs{Form}.");
            // The target is null because the functions are static. Without DoNotWrapExceptions, a
            // FormatException from a function would arrive inside a TargetInvocationException and
            // miss the catch in ConsoleCommands.
            Function.Invoke(null, BindingFlags.DoNotWrapExceptions, null, values, null);
        }

        static string WordOf(ParameterInfo parameter) =>
            parameter.ParameterType == typeof(bool) ? "on|off"
            : parameter.ParameterType.IsEnum && parameter.ParameterType.GetEnumNames() is { Length: < 6 } names
                ? string.Join('|', names).ToLowerInvariant()
            : parameter.Name!.ToUpperInvariant();

        object? Read(RequestContext context, ParameterInfo parameter, string[] words, int place)
        {
            if (place >= words.Length)
                return parameter.HasDefaultValue ? parameter.DefaultValue : throw new FormatException($"Too few words; it needs{Form}.");
            // The last parameter gets all remaining words, joined by single spaces: "tell 5 rs_x
            // a=1" gives place 0 "5" and place 1 "rs_x a=1".
            bool isLast = place == parameters.Length - 1;
            return CommandArguments.Read(context, parameter.ParameterType, isLast ? string.Join(' ', words[place..]) : words[place]);
        }
    }
}
