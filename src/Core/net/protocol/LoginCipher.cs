using System.Security.Cryptography;
using System.Text;

namespace Felthaven.Core.Net.Protocol;

/// <summary>
/// Hides a few texts of the login: AES-256 in CBC mode under a key made of the session key's text and the shared pass phrase.
/// Both ends expect the start value of zeros, so equal texts look equal within one connection.
/// </summary>
public sealed class LoginCipher(ConnectionSettings settings)
{
    static readonly byte[] start = new byte[16];

    // All zeros until the first handshake.
    byte[] key = new byte[32];

    public void SetKey(string keyText) => key = [.. Digest(keyText), .. Digest(settings.PassPhrase)];

    public string Encrypt(string? text)
    {
        using Aes aes = Create();
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text ?? ""), start));
    }

    /// <summary>Null if the text can't be decrypted.</summary>
    public string? Decrypt(string text)
    {
        try
        {
            using Aes aes = Create();
            return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(text), start));
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return null;
        }
    }

    /// <summary>MD5 as lower-case hexadecimal text.</summary>
    public static string DigestText(string text) => Convert.ToHexStringLower(Digest(text));

    static byte[] Digest(string text) => MD5.HashData(Encoding.UTF8.GetBytes(text));

    Aes Create()
    {
        Aes aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
