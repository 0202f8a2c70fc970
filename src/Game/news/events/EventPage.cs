namespace Felthaven.Game.News.Events;

/// <summary>A page that tells of a current event.</summary>
public sealed class EventPage
{
    public required int ID { get; init; }

    public Textures Texture { get; } = new();
    public Textures BannerTexture { get; } = new();

    /// <summary>Where its picture lies; empty for a page of text.</summary>
    public string URL { get; init; } = "";

    public string Message { get; init; } = "";
    public string Title { get; init; } = "";

    /// <summary>First and last day.</summary>
    public string Time { get; init; } = "";

    /// <summary>Opens when the page is pressed.</summary>
    public string linkURL { get; init; } = "";

    /// <summary>It doesn't greet the player again today.</summary>
    public bool DoNotShow => URL != "" && HiddenToday.Contains(URL);

    /// <summary>In seconds of the game's clock; 0 for what has no end.</summary>
    public long EndsTime { get; init; }
}
