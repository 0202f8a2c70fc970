using System.Buffers;
using System.Security.Cryptography;
using System.Text.Unicode;
using Microsoft.Data.Sqlite;

namespace Felthaven.Server.Storage;

/// <summary>Part of a row's SHA-256, which shows whether the row is still what the server has written.</summary>
static class Digest
{
    /// <summary>Lets SQL over this connection call <c>digest</c>.</summary>
    public static void AddTo(SqliteConnection connection) => connection.CreateFunction(
        "digest", static (string kind, long number, object? content) => Of(kind, number, content), isDeterministic: true);

    /// <param name="content">Bytes, a text or a number.</param>
    public static long Of(string kind, long number, object? content)
    {
        const int Prefix = 200;
        byte[]? bytes = content as byte[];
        string text = bytes == null ? Convert.ToString(content, CultureInfo.InvariantCulture) ?? "" : "";
        int longest = Prefix + (kind.Length * 3) + (bytes?.Length ?? text.Length * 3);
        byte[] all = ArrayPool<byte>.Shared.Rent(longest);
        Utf8.TryWrite(all, CultureInfo.InvariantCulture, $"{kind} {number} {text}", out int length);
        bytes?.CopyTo(all, length);
        Span<byte> sum = stackalloc byte[SHA256.HashSizeInBytes];
        SHA256.HashData(all.AsSpan(0, length + (bytes?.Length ?? 0)), sum);
        ArrayPool<byte>.Shared.Return(all);
        return BitConverter.ToInt64(sum);
    }
}
