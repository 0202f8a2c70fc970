/*
 * Writes an extension method for each request it is given, which fills the request from its
 * arguments and sends it. MessageGenerator passes only requests that aren't marked as unused.
 */
namespace Felthaven.Generators.Messages;

static class SenderFile
{
    public static string Of(IEnumerable<MessageModel> requests)
    {
        Code code = MessageCode.Begin();
        code.Block("public static partial class PlainSenders", () =>
        {
            foreach (MessageModel request in requests)
            {
                // Each field brings its own leading comma, since session comes first; a request
                // without fields adds nothing.
                string arguments = string.Concat(request.Fields.Select(field => $", {field.Type} {field.Name}"));
                string fields = string.Join(", ", request.Fields.Select(field => $"{field.Name} = {field.Name}"));
                code.Line($"public static void On_{request.Name}(this IRequestSender session{arguments}) =>");
                code.Line($"    session.Send(new {request.Name} {{ {fields} }});").Line();
            }
        });
        return code.ToString();
    }
}
