using System.Buffers;
using System.Runtime.InteropServices;

namespace Felthaven.Game.State;

/// <summary>
/// The two ids by which the server knows the account again. Each server has its own accounts, so each has its own ids here, and signing in
/// elsewhere never touches the others. Only this user may read them.
/// </summary>
public sealed partial class NetData
{
    const string publicKey = "public id";
    const string privateKey = "private id";

    /// <summary>This server has an account for us. Ids that can't be read are none: it may still know the machine.</summary>
    public bool HasAccount => Read(publicKey).Length > 0 && Read(privateKey).Length > 0;

    /// <summary>As the current connection carries it.</summary>
    public List<sbyte> GetEncryptedPublicID() => GetEncryptedAccount(publicKey);

    /// <inheritdoc cref="GetEncryptedPublicID"/>
    public List<sbyte> GetEncryptedPrivateID() => GetEncryptedAccount(privateKey);

    /// <summary>The server doesn't know the account that we had at its former address. Only the one that we have here is left.</summary>
    /// <returns>False if it wasn't asked for that one.</returns>
    public static bool GiveUpFormerAccount()
    {
        bool wasAsked = HasFormerAccount;
        PlayerSetting.Instant.FormerServer = "";
        return wasAsked;
    }

    /// <summary>The next sign-in to this server begins a new account.</summary>
    public void ForgetAccount()
    {
        Stage.Secrets.Delete(KeyHere(publicKey));
        Stage.Secrets.Delete(KeyHere(privateKey));
        Stage.Secrets.WriteNow();
    }

    /// <summary>The server has moved and knows the account: from now on its new address is enough.</summary>
    static void KeepFormerAccount()
    {
        if (!HasFormerAccount) return;
        (string open, string secret) = (Stage.Secrets.Get(KeyHere(publicKey), ""), Stage.Secrets.Get(KeyHere(privateKey), ""));
        PlayerSetting.Instant.FormerServer = "";
        Stage.Secrets.Set(KeyHere(publicKey), open);
        Stage.Secrets.Set(KeyHere(privateKey), secret);
        Stage.Secrets.WriteNow();
    }

    void KeepAccount(rs_regist_account message)
    {
        PlayerSetting.Instant.FormerServer = "";
        Stage.Secrets.Set(KeyHere(publicKey), GetDecryptedAccount(message.publicId));
        Stage.Secrets.Set(KeyHere(privateKey), GetDecryptedAccount(message.privateId));
        // Nobody could find the account again if the game ended in this frame.
        Stage.Secrets.WriteNow();
    }

    static List<sbyte> GetEncryptedAccount(string key) => NetworkSession.Instant.Key.Encipher(Read(key));

    /// <summary>Empty where there is nothing, or something else.</summary>
    static sbyte[] Read(string key)
    {
        string text = Stage.Secrets.Get(KeyHere(key), "");
        byte[] id = new byte[text.Length / 2];
        return Convert.FromHexString(text, id, out _, out _) == OperationStatus.Done ? MemoryMarshal.Cast<byte, sbyte>(id).ToArray() : [];
    }

    static string GetDecryptedAccount(List<sbyte> id) =>
        Convert.ToHexString(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(NetworkSession.Instant.Key.Decipher(id))));

    static bool HasFormerAccount => PlayerSetting.Instant.FormerServer is not "" and var former && Stage.Secrets.Has($"{publicKey} {former}");

    static string KeyHere(string key) => $"{key} {(HasFormerAccount ? PlayerSetting.Instant.FormerServer : PlayerSetting.Instant.ServerName)}";
}
