using System.Diagnostics.CodeAnalysis;

namespace Felthaven.Engine.Services.Web;

/// <summary>
/// Asks web servers, several at once. The task can be awaited by a routine or looked at in each frame; it never fails,
/// the answer says what went wrong.
/// </summary>
public sealed class WebClient : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    /// <summary>Has no time limit, because each request has its own.</summary>
    readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan };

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

    async Task<WebAnswer> Ask(
        HttpMethod method, Uri place, HttpContent? body, IReadOnlyDictionary<string, string>? headers, int most, TimeSpan longest)
    {
        try
        {
            using HttpRequestMessage question = new(method, place) { Content = body };
            foreach ((string name, string value) in headers ?? new Dictionary<string, string>())
            {
                if (question.Headers.TryAddWithoutValidation(name, value)) continue;
                question.Content?.Headers.Remove(name);
                question.Content?.Headers.TryAddWithoutValidation(name, value);
            }

            using CancellationTokenSource end = new(longest);
            using HttpResponseMessage answer = await client.SendAsync(question, HttpCompletionOption.ResponseHeadersRead, end.Token)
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
