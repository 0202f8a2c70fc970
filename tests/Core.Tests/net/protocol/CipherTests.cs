/*
 * Checks the handshake key, the login cipher and the XTEA encryption of account ids against fixed
 * results and by deciphering again. SessionKey is made from the settings and the numbers of the
 * handshake, and its Text is then the key for LoginCipher.
 */
using Felthaven.Core.Net.Protocol;

namespace Felthaven.Core.Tests.Net.Protocol;

public sealed class CipherTests
{
    static readonly ConnectionSettings settings = new()
    {
        Address = "",
        Port = 0,
        Pictures = "",
        Store = "",
        Version = new(1, 19),
        Scramble = new byte[256],
        PassPhrase = "abcdefghijklmnopqrstuvwxyz0",
        KeyWords = [0x01020304, 0x05060708],
    };

    [Fact]
    public void The_handshake_makes_the_key_of_the_login()
    {
        var key = new SessionKey(settings);
        key.Accept([0x1234, 0xABCD]);
        key.Accept([1]);
        // The handshake numbers come first, each as four little-endian bytes, so 0x1234 is
        // 34-12-00-00. The two KeyWords of the settings follow. The second Accept, with a single
        // number, changes nothing.
        Assert.Equal("34-12-00-00-CD-AB-00-00-04-03-02-01-08-07-06-05", key.Text);

        var cipher = new LoginCipher(settings);
        string before = cipher.Encrypt("");
        cipher.SetKey(key.Text);
        Assert.Equal("5LvJfBUQp1fkNtOeG4cuPg==", cipher.Encrypt(""));
        // A text made before SetKey can't be deciphered with the new key. That gives null, not an
        // exception.
        Assert.Null(cipher.Decrypt(before));
        Assert.Null(cipher.Decrypt("no such text"));
        Assert.Equal("Jürgen's phone", cipher.Decrypt(cipher.Encrypt("Jürgen's phone")));
        // This is the known MD5 digest of "abc" in lower-case hex.
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", LoginCipher.DigestText("abc"));
    }

    [Fact]
    public void Account_ids_travel_enciphered()
    {
        uint a = 0x41424344;
        uint b = 0x45464748;
        // A known test vector of XTEA. Both halves of the block are replaced in place.
        Xtea.Encipher(ref a, ref b, [0x00010203, 0x04050607, 0x08090A0B, 0x0C0D0E0F]);
        Assert.Equal((0x497DF3D0u, 0x72612CB5u), (a, b));

        var key = new SessionKey(settings);
        List<sbyte> id = [.. Enumerable.Range(-16, 32).Select(i => (sbyte)i)];
        List<sbyte> hidden = key.Encipher(id);
        Assert.Equal(id, key.Decipher(hidden));
        Assert.All(id.Chunk(8).Zip(hidden.Chunk(8)), block => Assert.NotEqual(block.First, block.Second));
    }
}
