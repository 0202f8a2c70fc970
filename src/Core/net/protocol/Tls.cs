using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// How games and servers on different machines talk, so that nobody on the way can read or change anything. A game knows a server by its key
/// alone: names, dates and authorities in the certificate count for nothing.
/// </summary>
public static class Tls
{
    const int ShortLength = 20;

    /// <summary>By this protocol's name the server tells games from web requests, which come to the same port.</summary>
    public static readonly SslApplicationProtocol Messages = new("felthaven");

    /// <summary>A name for this public key, 64 hexadecimal digits. Nobody can make another key with the same name.</summary>
    public static string NameOf(ReadOnlySpan<byte> publicKey) => Convert.ToHexString(SHA256.HashData(publicKey));

    /// <summary>
    /// The first digits of a key's name, for players to copy or read out: 4f7a-9c21-b0de-55d3-91c0. With 80 bits, a thousand machines would
    /// search for thousands of years to find another key that begins like this one.
    /// </summary>
    public static string ShortName(string name) =>
        string.Join('-', name[..ShortLength].ToLowerInvariant().Chunk(4).Select(static digits => new string(digits)));

    /// <summary>Returns the digits of a short name that a player has typed, perhaps without hyphens; null if it isn't one.</summary>
    public static string? ReadShortName(string text)
    {
        string digits = text.Replace("-", "", StringComparison.Ordinal);
        return digits.Length == ShortLength && digits.All(char.IsAsciiHexDigit) ? digits.ToUpperInvariant() : null;
    }

    /// <inheritdoc cref="NameOf(ReadOnlySpan{byte})"/>
    public static string KeyOf(X509Certificate certificate)
    {
        using X509Certificate2 whole = X509CertificateLoader.LoadCertificate(certificate.GetRawCertData());
        return NameOf(whole.PublicKey.ExportSubjectPublicKeyInfo());
    }

    /// <summary>The game's end. Any game server passes: the caller decides by its key what to say to it.</summary>
    /// <exception cref="AuthenticationException">The server is of another kind, such as a website.</exception>
    public static async Task<SslStream> Connect(Socket socket, string host)
    {
        SslStream stream = new(new NetworkStream(socket, ownsSocket: true));
        await stream.AuthenticateAsClientAsync(new SslClientAuthenticationOptions
        {
            TargetHost = host,
            ApplicationProtocols = [Messages],
            RemoteCertificateValidationCallback = static (_, _, _, _) => true,
        }).ConfigureAwait(false);
        if (stream.NegotiatedApplicationProtocol == Messages) return stream;
        await stream.DisposeAsync().ConfigureAwait(false);
        throw new AuthenticationException("This is no game server.");
    }
}
