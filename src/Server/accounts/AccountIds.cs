using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Felthaven.Server.Accounts;

/// <summary>The two ids with which a client signs in to its account, and the device's id, with which it can ask for new ones.</summary>
static class AccountIds
{
    const int Size = 32;
    const string DeviceMarks = "device ";

    /// <summary>Gives an account new ids; the old ones are worth nothing from then on.</summary>
    public static (byte[] Public, byte[] Private) Renew(Player player)
    {
        Account account = player.Account;
        (byte[] open, byte[] secret) = (RandomNumberGenerator.GetBytes(Size), RandomNumberGenerator.GetBytes(Size));
        if (account.PublicId != "") account.Unmark(IdMark(account.PublicId));
        account.PublicId = Convert.ToHexString(open);
        account.PrivateIdDigest = Digest(secret);
        account.Mark(IdMark(account.PublicId));
        return (open, secret);
    }

    /// <summary>The account that both ids belong to.</summary>
    public static Player? Find(RequestContext context, List<sbyte> open, List<sbyte> secret)
    {
        if (context.Find<Account>(IdMark(Convert.ToHexString(Bytes(open)))) is not { } player) return null;
        byte[] expected = Encoding.ASCII.GetBytes(player.Account.PrivateIdDigest);
        return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(Digest(Bytes(secret))), expected) ? player : null;
    }

    /// <summary>Whether this id belonged to an account that has been deleted.</summary>
    public static bool IsOfDeleted(RequestContext context, List<sbyte> open) =>
        context.Server.Entities.Find<DeletedAccounts>(IdMark(Convert.ToHexString(Bytes(open)))) != null;

    /// <summary>Called before an account is deleted.</summary>
    public static void RememberDeleted(Player player) => player.Context.Get<DeletedAccounts>().Mark(IdMark(player.Account.PublicId));

    /// <summary>The account that was last used on this device; null for a device without an id.</summary>
    public static Player? OfDevice(RequestContext context, string? device) =>
        string.IsNullOrEmpty(device) ? null : context.Find<Account>(DeviceMark(device));

    /// <summary>Lets this device, and no other, recover the account.</summary>
    public static void SetDevice(Player player, string? device)
    {
        if (string.IsNullOrEmpty(device) || OfDevice(player.Context, device) == player) return;
        player.Account.UnmarkAll(DeviceMarks);
        player.Account.Mark(DeviceMark(device));
    }

    static string IdMark(string id) => "id " + id;

    // Only a digest is kept: with the devices' ids themselves, anybody who reads the file could recover the accounts.
    static string DeviceMark(string device) => DeviceMarks + Digest(Encoding.UTF8.GetBytes(device));

    static string Digest(ReadOnlySpan<byte> bytes) => Convert.ToHexString(SHA256.HashData(bytes));

    static ReadOnlySpan<byte> Bytes(List<sbyte> id) => MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(id));
}
