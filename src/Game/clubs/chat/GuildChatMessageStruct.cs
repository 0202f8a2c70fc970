namespace Felthaven.Game.Clubs.Chat;

/// <summary>A line of the club's chat.</summary>
/// <param name="chatSerial">The server's; later lines have higher ones.</param>
/// <param name="profileURL">Where the writer's picture lies.</param>
/// <param name="nickName">The writer.</param>
/// <param name="level">The writer's.</param>
/// <param name="msg">As the writer sent it.</param>
/// <param name="time">By the clock on the wall.</param>
public readonly record struct GuildChatMessageStruct(long chatSerial, string profileURL, string nickName, int level, string msg, DateTime time)
{
    /// <summary>How long ago it was written, in days, hours or minutes.</summary>
    public string GetTimeString() => RemainingTime.Past((long)(ServerTime.Clock() - time).TotalSeconds);
}
