using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Felthaven.Server.Connections;

/// <summary>
/// The key by which games know this server, at whatever address it is. Without its file, all players from other machines would have to begin
/// anew.
/// </summary>
public sealed class ServerKey
{
    public const string FileName = "server.key";

    readonly Lazy<SslServerAuthenticationOptions> options;

    ServerKey(ECDsa key)
    {
        options = new(() => Describe(key));
        Name = Tls.NameOf(key.ExportSubjectPublicKeyInfo());
    }

    /// <summary>The name under which games know this server.</summary>
    public string Name { get; }

    /// <summary>Reads the key that lies beside the accounts, or makes one at the server's first start.</summary>
    /// <exception cref="IOException">The file can't be read or written, or holds no key.</exception>
    public static ServerKey Open(string folder)
    {
        string path = Path.Combine(folder, FileName);
        if (!File.Exists(path)) Make(path);
        PrivateFile.Protect(path);
        return new(Read(path));
    }

    /// <summary>The name under which games know the server whose accounts lie in this folder; "" if it has no key yet.</summary>
    public static string NameIn(string folder)
    {
        string path = Path.Combine(folder, FileName);
        try
        {
            return File.Exists(path) ? new ServerKey(Read(path)).Name : "";
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    /// <summary>Does the TLS handshake with a client.</summary>
    public async Task<SslStream> AcceptTls(Stream connection, CancellationToken end)
    {
        SslStream stream = new(connection);
        try
        {
            await stream.AuthenticateAsServerAsync(options.Value, end).ConfigureAwait(false);
            return stream;
        }
        catch
        {
            await stream.DisposeAsync().ConfigureAwait(false);
            throw;
        }
    }

    static void Make(string path)
    {
        using ECDsa key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        string fresh = path + ".new";
        File.Delete(fresh);
        PrivateFile.Create(fresh);
        using (StreamWriter file = new(new FileStream(fresh, FileMode.Open)))
        {
            file.WriteLine(key.ExportPkcs8PrivateKeyPem());
            file.Flush();
            ((FileStream)file.BaseStream).Flush(flushToDisk: true);
        }

        File.Move(fresh, path);
    }

    static ECDsa Read(string path)
    {
        ECDsa key = ECDsa.Create();
        try
        {
            key.ImportFromPem(File.ReadAllText(path));
            // Fails if the file has only the public half.
            key.ExportPkcs8PrivateKey();
            return key;
        }
        catch (Exception problem) when (problem is CryptographicException or ArgumentException or NotSupportedException)
        {
            key.Dispose();
            throw new IOException(
                $"{path} is damaged. Restore it from a backup, or delete it: then players from other machines have to begin anew.", problem);
        }
    }

    static SslServerAuthenticationOptions Describe(ECDsa key)
    {
        // Valid for ever, since no game looks at the dates.
        using X509Certificate2 certificate = new CertificateRequest("CN=Felthaven", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, new(9999, 12, 31, 0, 0, 0, TimeSpan.Zero));
        // Windows can't serve with a key that has only been in memory.
        X509Certificate2 own = X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pfx), password: null);
        return new()
        {
            ServerCertificateContext = SslStreamCertificateContext.Create(own, additionalCertificates: null, offline: true),
            // Browsers and games' web requests name HTTP or nothing.
            ApplicationProtocols = [Tls.Messages, SslApplicationProtocol.Http11],
        };
    }
}
