/*
 * Writes for each response an event and the Call_ method that raises it; the RaiseOn that
 * RecordFile generates calls this method by name, so both must spell it alike.
 */
namespace Felthaven.Generators.Messages;

static class EventFile
{
    public static string Of(IEnumerable<MessageModel> responses)
    {
        Code code = MessageCode.Begin();
        code.Block("public sealed partial class NetworkEvent", () =>
        {
            foreach (MessageModel response in responses)
            {
                string name = response.Name;
                code.Line($"public event Action<{name}>? {name}_event;");
                code.Line($"public void Call_{name}({name} response) => Raise({name}_event, response);").Line();
            }
        });
        return code.ToString();
    }
}
