using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Felthaven.Core.Data;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// What game and server must have in common: the columns of all tables, the fields of all messages, and which messages are in use. Values
/// are sent without the names of their columns and fields, so a difference would go unnoticed, and values would be taken for others.
/// </summary>
public static class Dialect
{
    /// <summary>Changes whenever a column or a field does; the same in every build of the same source.</summary>
    public static string Own { get; } = Digest(DescribeTables().Concat(DescribeMessages()));

    static string Digest(IEnumerable<string> lines) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', lines))))[..16];

    static IEnumerable<string> DescribeTables() =>
        from table in Tables.All
        from column in table.Columns
        select $"{table.Name} {column.Name} {column.Form} {column.Count} {column.IsInterleaved}";

    static IEnumerable<string> DescribeMessages() =>
        from type in typeof(Message).Assembly.GetTypes()
        let message = type.GetCustomAttribute<MessageAttribute>()
        where message != null
        orderby message.Id
        select $"{message.Id} {message.Unspoken} {string.Join(", ", type.GetFields().Select(static field => field.ToString()))}";
}
