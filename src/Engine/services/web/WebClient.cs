using System.Diagnostics.CodeAnalysis;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using Felthaven.Core.Net.Protocol;

namespace Felthaven.Engine.Services.Web;

/// <summary>
/// Asks web servers, several at once. The task can be awaited by a routine or looked at in each frame; it never fails,
/// the answer says what went wrong.
/// </summary>
public sealed class WebClient : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    readonly HttpClient client;

    public WebClient()
    {
        // A proxy can't reach the game's own server, and messages to others don't pass through it either.
        SocketsHttpHandler handler = new() { UseProxy = false, SslOptions = { RemoteCertificateValidationCallback = IsGenuine } };
        // Has no time limit, because each request has its own.
        client = new(handler) { Timeout = Timeout.InfiniteTimeSpan };
    }

    /// <summary>
    /// The name of a key, as <see cref="Tls"/> makes it. Over https only the server with this key is asked; without one, any server that an
    /// authority confirms.
    /// </summary>
    public string? ServerKey { get; init; }

    /// <param name="most">Bytes; a longer answer counts as a failure.</param>
    public Task<WebAnswer> Get(string address, IReadOnlyDictionary<string, string>? headers = null, int most = int.MaxValue) =>
        Send(HttpMethod.Get, address, null, headers, most);

    public Task<WebAnswer> Post(string address, WebForm form, IReadOnlyDictionary<string, string>? headers = null) =>
        Send(HttpMethod.Post, address, form.ToContent(), headers);

    /// <summary>For a body of the caller's own, such as JSON.</summary>
    /// <param name="longest">Time until the request is given up; a minute by default.</param>
    public Task<WebAnswer> Send(
        HttpMethod method, string address, HttpContent? body, IReadOnlyDictionary<string, string>? headers = null,
        int most = int.MaxValue, TimeSpan? longest = null) =>
        IsWeb(address, out Uri? place)
            ? Task.Run(() => Ask(method, place, body, headers, most, longest ?? patience))
            : Task.FromResult(new WebAnswer { Error = "Only http and https addresses can be asked." });

    /// <summary>Whether this is an http or https address. The game's own files are loaded as resources, never from here.</summary>
    public static bool IsWeb(string address, [NotNullWhen(true)] out Uri? place) =>
        Uri.TryCreate(address, UriKind.Absolute, out place)
        && (place.Scheme == Uri.UriSchemeHttp || place.Scheme == Uri.UriSchemeHttps);

    public void Dispose() => client.Dispose();

    bool IsGenuine(object stream, X509Certificate? certificate, X509Chain? chain, SslPolicyErrors problems) =>
        ServerKey == null ? problems == SslPolicyErrors.None : certificate != null && Tls.KeyOf(certificate) == ServerKey;

    async Task<WebAnswer> Ask(
        HttpMethod method, Uri place, HttpContent? body, IReadOnlyDictionary<string, string>? headers, int most, TimeSpan longest)
    {
        try
        {
            using HttpRequestMessage request = new(method, place) { Content = body };
            foreach ((string name, string value) in headers ?? new Dictionary<string, string>())
            {
                if (request.Headers.TryAddWithoutValidation(name, value)) continue;
                request.Content?.Headers.Remove(name);
                request.Content?.Headers.TryAddWithoutValidation(name, value);
            }

            using CancellationTokenSource end = new(longest);
            using HttpResponseMessage answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, end.Token)
                .ConfigureAwait(false);
            await answer.Content.LoadIntoBufferAsync(most, end.Token).ConfigureAwait(false);
            byte[] bytes = await answer.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
            return new WebAnswer
            {
                Status = (int)answer.StatusCode,
                Bytes = bytes,
                Headers = answer.Headers.Concat(answer.Content.Headers)
                    .ToDictionary(
                        static header => header.Key, static header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase),
                Error = answer.IsSuccessStatusCode ? "" : $"{(int)answer.StatusCode} {answer.ReasonPhrase}",
            };
        }
        catch (Exception problem)
        {
            return new WebAnswer { Error = problem.Message };
        }
    }
}
