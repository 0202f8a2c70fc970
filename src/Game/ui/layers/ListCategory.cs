namespace Felthaven.Game.Ui.Layers;

/// <summary>What lies above what. The values are the depths at which the layers begin.</summary>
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
