namespace Felthaven.Core.Net.Protocol;

/// <summary>Something that happened on a line, or for want of one, and waits for the main thread.</summary>
readonly record struct News(Line? Line, News.Kind What, Message? Message = null)
{
    public enum Kind
    {
        Connected,
        ConnectFailed,
        Received,
        Disconnected,
    }
}
