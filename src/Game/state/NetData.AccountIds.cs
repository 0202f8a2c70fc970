using System.Buffers;
using System.Runtime.InteropServices;

namespace Felthaven.Game.State;

/// <summary>
/// The two ids by which the server recognises the player's account. They are stored separately for each server, since each has its own
/// accounts. Only this user of the machine may read them.
/// </summary>
public sealed partial class NetData
{
    const string publicKey = "public id";
    const string privateKey = "private id";

    /// <summary>
    /// Whether ids for this server are stored here. Unreadable ones don't count: the server may still recognise the machine.
    /// </summary>
    public bool HasAccount => Read(publicKey).Length > 0 && Read(privateKey).Length > 0;

    /// <summary>The id, enciphered with the key of the current connection.</summary>
    public List<sbyte> GetEncryptedPublicID() => GetEncryptedAccount(publicKey);

    /// <inheritdoc cref="GetEncryptedPublicID"/>
    public List<sbyte> GetEncryptedPrivateID() => GetEncryptedAccount(privateKey);

    /// <summary>
    /// Called when the server doesn't know the ids that were stored under its former address: from now on only those for the current one
    /// count.
    /// </summary>
    /// <returns>False if there were no such ids.</returns>
    public static bool GiveUpFormerAccount()
    {
        bool wasAsked = HasFormerAccount;
        PlayerSetting.Instant.FormerServer = "";
        return wasAsked;
    }

    /// <summary>Deletes the account's ids from this machine, not the account itself.</summary>
    public void ForgetAccount()
    {
        Stage.Secrets.Delete(KeyHere(publicKey));
        Stage.Secrets.Delete(KeyHere(privateKey));
        Stage.Secrets.WriteNow();
    }

    /// <summary>Deletes everything about the account from this machine once the server has deleted it.</summary>
    public void ForgetDeletedAccount()
    {
        // Messages of the club's chat that are still in memory would be saved again when the game ends.
        GlobalChattingManager.Instant.DeleteMessageList();
        PrefsX.DeleteAll();
        ForgetAccount();
    }

    /// <summary>Once the server has accepted the account from its former address, stores the ids under the current one.</summary>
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
        // Without the ids the new account would be out of reach, should the game crash before the next save.
        Stage.Secrets.WriteNow();
    }

    static List<sbyte> GetEncryptedAccount(string key) => NetworkSession.Instant.Key.Encipher(Read(key));

    /// <summary>Empty if no id is stored, or one that can't be read.</summary>
    static sbyte[] Read(string key)
    {
        string text = Stage.Secrets.Get(KeyHere(key), "");
        byte[] id = new byte[text.Length / 2];
        return Convert.FromHexString(text, id, out _, out _) == OperationStatus.Done ? MemoryMarshal.Cast<byte, sbyte>(id).ToArray() : [];
    }

    static string GetDecryptedAccount(List<sbyte> id) =>
        Convert.ToHexString(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(NetworkSession.Instant.Key.Decipher(id))));

    static bool HasFormerAccount =>
        PlayerSetting.Instant.FormerServer is not "" and var former && Stage.Secrets.Has($"{publicKey} {former}");

    static string KeyHere(string key) =>
        $"{key} {(HasFormerAccount ? PlayerSetting.Instant.FormerServer : PlayerSetting.Instant.ServerName)}";
}
