/*
 * Converts one word at a time, choosing the conversion by the parameter's type; CommandRunner
 * calls Read for each parameter. Players are looked up through the request's context, and
 * FindFaults builds on FindPlayer to get from a word to a connection. Words that name no player,
 * switch or enum value raise a FormatException whose text is meant for whoever typed the command.
 */
using Felthaven.Core.Data;
using Felthaven.Server.Accounts;
using Felthaven.Server.Connections;
using Felthaven.Server.Profile;

namespace Felthaven.Server.Commands;

/// <summary>Turns the words of a command into values for the function's parameters.</summary>
static class CommandArguments
{
    public const string Everybody = "all";

    /// <summary>
    /// Here "all" has a meaning only for Faults, where it gives the server's shared object. For a
    /// leading Player, CommandRunner has already replaced it with serials.
    /// </summary>
    public static object Read(RequestContext context, Type type, string word) =>
        type == typeof(string) ? word
        : type == typeof(bool) ? ReadSwitch(word)
        : type == typeof(Player) ? FindPlayer(context, word)
        : type == typeof(Faults) ? (word == Everybody ? context.Server.Faults : FindFaults(context, word))
        : type == typeof(Version) ? Version.Parse(word)
        : type.IsEnum ? ReadName(type, word)
        : Convert.ChangeType(word, type, CultureInfo.InvariantCulture);

    static bool ReadSwitch(string word) => word switch
    {
        "on" => true,
        "off" => false,
        _ => throw new FormatException($"\"{word}\" is neither on nor off."),
    };

    static object ReadName(Type type, string word) => Enum.TryParse(type, word, ignoreCase: true, out object? value)
        ? value
        : throw new FormatException($"\"{word}\" is none of {string.Join(", ", Enum.GetNames(type))}.");

    static Player FindPlayer(RequestContext context, string word)
    {
        // A number is looked up as a serial, any other word as a name. The namesake is searched
        // for in both cases, so that the check below can refuse a word like 123 that fits two
        // players.
        Player? namesake = Names.Find(context, word),
            player = long.TryParse(word, CultureInfo.InvariantCulture, out long serial) ? context.PlayerOf(serial) : namesake;
        // Early versions allowed names of digits only, which can be another player's number.
        if (player is { Account.Created: > 0 } && namesake is { } other && other != player)
            throw new FormatException($"{word} is the number of {GuestName.Of(player.Value.Account.Name, serial)} and the name of {other.Serial}. Say one of these.");
        return player is { Account.Created: > 0 } ? player.Value : throw new FormatException($"There is no player \"{word}\".");
    }

    /// <summary>
    /// Needs a player who is signed in. OwnFaults gives the connection its own copy on first use,
    /// and from then on changes to the shared faults no longer reach it.
    /// </summary>
    static Faults FindFaults(RequestContext context, string word) =>
        context.Server.Clients.Find(FindPlayer(context, word).Serial) is { } client
            ? client.OwnFaults
            : throw new FormatException($"{word} is not here.");
}
