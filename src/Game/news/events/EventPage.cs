namespace Felthaven.Game.News.Events;

/// <summary>A page about a current event.</summary>
public sealed class EventPage
{
    public required int ID { get; init; }

    public Textures Texture { get; } = new();
    public Textures BannerTexture { get; } = new();

    /// <summary>Address of the page's picture; empty for a page of text.</summary>
    public string URL { get; init; } = "";

    public string Message { get; init; } = "";
    public string Title { get; init; } = "";

    /// <summary>First and last day.</summary>
    public string Time { get; init; } = "";

    /// <summary>Address on the web that opens when the page is pressed; empty for none.</summary>
    public string linkURL { get; init; } = "";

    /// <summary>Number of the room whose place the announced race or cup takes; 0 for none.</summary>
    public int Room { get; init; }

    /// <summary>The page's contents. Two pages with the same contents are one page that the server has sent anew.</summary>
    public (string, string, string, int) Announced => (URL, Title, Message, Room);

    /// <summary>Whether the player has hidden the page for today.</summary>
    public bool DoNotShow => URL != "" && HiddenToday.Contains(URL);

    /// <summary>When the event ends, by <see cref="ServerTime.CurrentTime"/>; 0 for never.</summary>
    public long EndsTime { get; init; }
}
