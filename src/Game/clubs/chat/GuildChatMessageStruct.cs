namespace Felthaven.Game.Clubs.Chat;

/// <summary>A line of the club's chat.</summary>
/// <param name="chatSerial">The server's number for it; later lines have higher ones.</param>
/// <param name="profileURL">Address of the writer's picture.</param>
/// <param name="nickName">The writer.</param>
/// <param name="level">The writer's.</param>
/// <param name="time">By the computer's own clock.</param>
public readonly record struct GuildChatMessageStruct(
    long chatSerial, string profileURL, string nickName, int level, string msg, DateTime time)
{
    /// <summary>How long ago it was written, in days, hours or minutes.</summary>
    public string GetTimeString() => RemainingTime.Past((long)(ServerTime.Clock() - time).TotalSeconds);
}
