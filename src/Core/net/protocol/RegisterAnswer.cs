namespace Felthaven.Core.Net.Protocol;

/// <summary>What the server says to a player who wants to play in a room: the result of rs_pvp_register.</summary>
public enum RegisterAnswer
{
    /// <summary>The server looks for an opponent, or the practice room opens at once.</summary>
    Welcome = 0,

    /// <summary>There is no such room, or nobody can play there now.</summary>
    RoomClosed = 1,
    CoinsShort = 2,
    LevelTooLow = 3,
}
