/*
 * Builds a message by reflection from the text of a command and sends it to one player. Tell takes
 * the first word as the name of a Response type in the namespace of rs_alive, then hands each
 * further word to SetField, which fills one public field. An unknown type or field ends the
 * command with a FormatException before anything is sent.
 */
using System.Collections;
using System.Reflection;

namespace Felthaven.Server.Commands;

/// <summary>Sends a client any message, to see what it shows then. Nothing changes on the server.</summary>
static class AnyMessage
{
    [Command("sends a message to a player's game, like: rs_pvp_my_ball_group groupType=2")]
    public static void Tell(RequestContext _, Player player, string message)
    {
        string[] words = message.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Type type = typeof(rs_alive).Assembly.GetType($"{typeof(rs_alive).Namespace}.{words[0]}") is { } found
            && found.IsSubclassOf(typeof(Response))
            ? found
            : throw new FormatException($"The server sends no \"{words[0]}\".");
        Response made = (Response)Activator.CreateInstance(type)!;
        foreach (string word in words[1..]) SetField(made, word);
        player.Send(made);
    }

    static void SetField(Response message, string word)
    {
        // Splits at the first equals sign only, so a value may contain more: text=a=b gives "text"
        // and "a=b".
        string[] parts = word.Split('=', 2);
        FieldInfo field = message.GetType().GetField(parts[0])
            ?? throw new FormatException($"{message.GetType().Name} has no field \"{parts[0]}\".");
        if (parts.Length < 2) throw new FormatException($"{parts[0]} needs a value: {parts[0]}=1");
        if (field.GetValue(message) is not IList list)
        {
            field.SetValue(message, Convert.ChangeType(parts[1], field.FieldType, CultureInfo.InvariantCulture));
            return;
        }

        // A list is added to, not replaced: ids=4,7 appends 4 and then 7, each converted to the
        // list's item type.
        Type item = field.FieldType.GetGenericArguments()[0];
        foreach (string value in parts[1].Split(',')) list.Add(Convert.ChangeType(value, item, CultureInfo.InvariantCulture));
    }
}
