/*
 * Writes a class with two lists of ids and a switch from an id to a new message. Messages marked
 * as unused are left out of the lists, yet Create still knows them.
 */
namespace Felthaven.Generators.Messages;

/// <summary>Generates the catalogue, which creates a message from its id and lists the ids in use.</summary>
static class CatalogueFile
{
    public static string Of(IReadOnlyCollection<MessageModel> messages)
    {
        Code code = MessageCode.Begin();
        code.Block("public static partial class Catalogue", () =>
        {
            Ids(code, "DecodedResponses", messages.Where(message => !message.IsRequest && !message.Unused));
            Ids(code, "SentRequests", messages.Where(message => message.IsRequest && !message.Unused));
            code.Line("/// <summary>An empty message of this id, or null for an id that no message has.</summary>");
            code.Block("public static Message? Create(PROTOCOL id) => id switch", () =>
            {
                // Two ids of one value would keep the switch from compiling; MessageGenerator
                // gives doubles a free number first.
                foreach (MessageModel message in messages)
                    code.Line($"PROTOCOL.{message.IdName} => new {message.Name}(),");
                code.Line("_ => null,");
            }, "};");
        });
        return code.ToString();
    }

    /// <summary>
    /// The block is the body of an expression, so it closes with a semicolon.
    /// </summary>
    static void Ids(Code code, string name, IEnumerable<MessageModel> messages) =>
        code.Block($"public static ReadOnlySpan<PROTOCOL> {name} => new PROTOCOL[]", () =>
        {
            foreach (MessageModel message in messages)
                code.Line($"PROTOCOL.{message.IdName},");
        }, "};");
}
