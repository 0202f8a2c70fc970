using System.Text;

namespace Felthaven.Engine.Services.Web;

/// <summary>What a web server has answered. Failures are reported here, never thrown.</summary>
public sealed class WebAnswer
{
    /// <summary>The HTTP status, such as 200 or 404; 0 when no answer came.</summary>
    public int Status { get; init; }

    public byte[] Bytes { get; init; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>By name; upper and lower case count as the same.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>Empty when all went well.</summary>
    public string Error { get; init; } = "";

    public bool Good => Error == "";
}
