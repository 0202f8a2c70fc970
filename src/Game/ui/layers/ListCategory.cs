namespace Felthaven.Game.Ui.Layers;

/// <summary>The layers of the interface, from back to front. Each value is the depth at which its layer begins.</summary>
public enum ListCategory
{
    Background = 0,

    /// <summary>Menus that fill the screen.</summary>
    UI = 10_000,
    Popup = 20_000,

    /// <summary>Message boxes and banners.</summary>
    Notification = 30_000,
    Toast = 40_000,
    Loading = 50_000,
}
