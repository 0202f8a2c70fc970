using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Felthaven.Core.Data;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// What game and server must have in common: the columns of all tables and the fields of all messages. Where they differ, one would take the
/// other's rows for something else without noticing.
/// </summary>
public static class Dialect
{
    /// <summary>Changes by itself with them.</summary>
    public static string Own { get; } =
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', DescribeTables().Concat(DescribeMessages())))))[..16];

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
