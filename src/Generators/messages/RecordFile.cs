/*
 * Writes a partial class for each message, which makes it a Request or a Response and overrides
 * members of that base. Members asks each FieldModel for its lines and sets them in the order of
 * the message's fields. Write and Read pass no field names, so this order is the format itself,
 * and both methods must keep to the same one.
 */
namespace Felthaven.Generators.Messages;

/// <summary>
/// Generates the other half of each message's class: its id, and methods that write, read and describe its fields in order.
/// </summary>
static class RecordFile
{
    public static string Of(IEnumerable<MessageModel> messages)
    {
        Code code = MessageCode.Begin();
        foreach (MessageModel message in messages)
            code.Block($"partial class {message.Name} : {(message.IsRequest ? "Request" : "Response")}", () => Members(code, message));
        return code.ToString();
    }

    static void Members(Code code, MessageModel message)
    {
        code.Line($"public override PROTOCOL Id => PROTOCOL.{message.IdName};").Line();
        if (!message.IsRequest)
            code.Line($"internal override void RaiseOn(NetworkEvent events) => events.Call_{message.Name}(this);").Line();
        // Without fields the class keeps the inherited Write, Read and Describe.
        if (message.Fields.Count == 0)
            return;

        // Texts and lists start out empty, so that a new message can be written or read into
        // without nulls.
        Lines(
            code,
            $"public {message.Name}()",
            message.Fields.Where(field => field.IsText || field.IsList).Select(field => field.Initializer));
        Lines(code, "internal override void Write(ref FieldWriter fields)", message.Fields.Select(field => field.Write));
        Lines(
            code,
            "internal override void Read(ref FieldReader fields)",
            message.Fields.Select(field => field.Read).Concat(CutRows(message)));
        Lines(code, "internal override void Describe(FieldText fields)", message.Fields.Select(field => field.Describe));
    }

    /// <summary>
    /// Comes after the reads, since the counts are known only then. Columns Ids and Prices give
    /// Columns.Shortest(Ids.Count, Prices.Count), then a Columns.Cut for each.
    /// </summary>
    static IEnumerable<string> CutRows(MessageModel message)
    {
        List<FieldModel> columns = message.Fields.Where(field => field.IsColumn).ToList();
        if (columns.Count == 0)
            yield break;
        yield return $"int rows = Columns.Shortest({string.Join(", ", columns.Select(column => column.Name + ".Count"))});";
        foreach (FieldModel column in columns)
            yield return $"Columns.Cut({column.Name}, rows);";
    }

    static void Lines(Code code, string head, IEnumerable<string> lines) => code.Block(head, () =>
    {
        foreach (string line in lines)
            code.Line(line);
    });
}
