/*
 * Groups up to nine rows of BS_MESSAGETABLE under one name. The numbered properties are what is
 * stored; the array and the count are computed from them and have no init setter, so they take no
 * column.
 */
namespace Felthaven.Core.Data.Records;

/// <summary>A pack of chat messages.</summary>
[Table("MessagePack")]
public partial class BS_MESSAGEPACKTABLE : BS_BASE_DATA
{
    public string messagepack_Memo { get; init; } = "";
    [Text] public int messagepack_PackName { get; init; }
    [Row(typeof(BS_MESSAGETABLE))] public int messagepack_Message01 { get; init; }
    [Row(typeof(BS_MESSAGETABLE))] public int messagepack_Message02 { get; init; }
    [Row(typeof(BS_MESSAGETABLE))] public int messagepack_Message03 { get; init; }
    [Row(typeof(BS_MESSAGETABLE))] public int messagepack_Message04 { get; init; }
    [Row(typeof(BS_MESSAGETABLE))] public int messagepack_Message05 { get; init; }
    [Row(typeof(BS_MESSAGETABLE))] public int messagepack_Message06 { get; init; }
    [Row(typeof(BS_MESSAGETABLE))] public int messagepack_Message07 { get; init; }
    [Row(typeof(BS_MESSAGETABLE))] public int messagepack_Message08 { get; init; }
    [Row(typeof(BS_MESSAGETABLE))] public int messagepack_Message09 { get; init; }

    /// <summary>
    /// Built at the first call, after the init setters have run, and then kept, so callers share
    /// one array and must not change it. Empty places stay in it as 0.
    /// </summary>
    public int[] messagepack_Messages => field ??=
    [
        messagepack_Message01, messagepack_Message02, messagepack_Message03,
        messagepack_Message04, messagepack_Message05, messagepack_Message06,
        messagepack_Message07, messagepack_Message08, messagepack_Message09,
    ];

    /// <summary>
    /// Not a bound for indexing: with 5, 0, 7 and then zeros it is 2, though 7 is at position 2.
    /// </summary>
    public int messagepack_Count => messagepack_Messages.Count(message => message != 0);
}
