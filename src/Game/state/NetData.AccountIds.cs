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
    const string deletion = "AccountDeletion";

    /// <summary>
    /// Whether ids for this server are stored here. Unreadable ones don't count: the server may still recognise the machine.
    /// </summary>
    public bool HasAccount => Read(publicKey).Length > 0 && Read(privateKey).Length > 0;

    /// <summary>
    /// Whether the player has asked the current server to delete the account. Unless that is so, nothing is deleted here, whatever a server
    /// says. It is stored, since a lost answer comes again with the next login.
    /// </summary>
    public static bool IsDeletionAsked => PrefsX.GetString(deletion) == PlayerSetting.Instant.ServerName;

    /// <summary>The id, enciphered with the key of the current connection.</summary>
    public List<sbyte> GetEncryptedPublicID() => GetEncryptedAccount(publicKey);

    /// <inheritdoc cref="GetEncryptedPublicID"/>
    public List<sbyte> GetEncryptedPrivateID() => GetEncryptedAccount(privateKey);

    public static void NoteDeletionAsked() => PrefsX.SetString(deletion, PlayerSetting.Instant.ServerName);

    /// <summary>Deletes the account's ids from this machine, not the account itself.</summary>
    public void ForgetAccount()
    {
        string name = NameHere;
        Stage.Secrets.Delete($"{publicKey} {name}");
        Stage.Secrets.Delete($"{privateKey} {name}");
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

    /// <summary>
    /// Once the server has accepted ids that a former version has stored under its address, moves them to its key: nobody else may get them
    /// from now on.
    /// </summary>
    static void MoveFormerAccount()
    {
        if (!HasFormerAccount) return;
        foreach (string key in new[] { publicKey, privateKey })
        {
            string former = $"{key} {PlayerSetting.Instant.FormerName}";
            Stage.Secrets.Set($"{key} {PlayerSetting.Instant.ServerName}", Stage.Secrets.Get(former, ""));
            Stage.Secrets.Delete(former);
        }

        Stage.Secrets.WriteNow();
    }

    void KeepAccount(rs_regist_account message)
    {
        PlayerSetting.Instant.FormerName = "";
        Stage.Secrets.Set($"{publicKey} {NameHere}", GetDecryptedAccount(message.publicId));
        Stage.Secrets.Set($"{privateKey} {NameHere}", GetDecryptedAccount(message.privateId));
        // Without the ids the new account would be out of reach, should the game crash before the next save.
        Stage.Secrets.WriteNow();
    }

    static List<sbyte> GetEncryptedAccount(string key) => NetworkSession.Instant.Key.Encipher(Read(key));

    /// <summary>Empty if no id is stored, or one that can't be read.</summary>
    static sbyte[] Read(string key)
    {
        string text = Stage.Secrets.Get($"{key} {NameHere}", "");
        byte[] id = new byte[text.Length / 2];
        return Convert.FromHexString(text, id, out _, out _) == OperationStatus.Done ? MemoryMarshal.Cast<byte, sbyte>(id).ToArray() : [];
    }

    static string GetDecryptedAccount(List<sbyte> id) =>
        Convert.ToHexString(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(NetworkSession.Instant.Key.Decipher(id))));

    static bool HasFormerAccount =>
        PlayerSetting.Instant is { FormerName: not "", ServerName: var name } setting
        && !Stage.Secrets.Has($"{publicKey} {name}") && Stage.Secrets.Has($"{publicKey} {setting.FormerName}");

    /// <summary>The name under which the ids for the current server are stored.</summary>
    static string NameHere => HasFormerAccount ? PlayerSetting.Instant.FormerName : PlayerSetting.Instant.ServerName;
}
