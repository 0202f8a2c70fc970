namespace Felthaven.Server.Accounts;

/// <summary>
/// Has a mark for the id of each deleted account. If the answer to the deletion was lost, the client signs in with that id again, and has
/// to be told that the account is deleted, not merely unknown.
/// </summary>
[StorageName("DeletedAccounts")]
public sealed class DeletedAccounts : Entity;
