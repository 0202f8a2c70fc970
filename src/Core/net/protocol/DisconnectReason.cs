namespace Felthaven.Core.Net.Protocol;

/// <summary>Why the server ends a connection, as <c>rs_force_disconnect</c> carries it.</summary>
public enum DisconnectReason
{
    eDuplicateLogin = 1,
    eSessionFull,
    eServerShutdown,
    ePacketError,
    eFlowError,
    eEnterBackground,
    eVersionMismatch,
    eDisconnectBlocked,
    eInvalidSession,
    eSilentServerShutdown,
    eBanUser,
    eAbortLogin,
    eAccountMoved,
    eUnderMaintenance,
}
