/*
 * Writes the PROTOCOL enum, whose names the other generated message code refers to.
 */
namespace Felthaven.Generators.Messages;

static class IdFile
{
    public static string Of(IEnumerable<MessageModel> messages)
    {
        Code code = MessageCode.Begin();
        code.Line("/// <summary>The ids of all messages, as the frame's header carries them.</summary>");
        code.Block("public enum PROTOCOL : short", () =>
        {
            // Numbers above 0x7FFF don't fit a short without unchecked: 0x8001 becomes -32767.
            foreach (MessageModel message in messages)
                code.Line($"{message.IdName} = unchecked((short)0x{message.Id:X4}),");
        });
        return code.ToString();
    }
}
