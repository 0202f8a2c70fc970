using Felthaven.Core;

namespace Felthaven.Game.App.Data;

/// <summary>
/// The parameters of the running game: the defaults, which the built-in text changes, and then the text of the data patch. Each text gives
/// a new set, so that other threads never see one that is only half read.
/// </summary>
public static class GameParameters
{
    static volatile PAM current = new();

    extension(PAM)
    {
        public static PAM Instant => current;

        public static void ParseConfig(TextAsset config) => PAM.ParseConfigText(config.Text);

        public static void ParseConfigText(string text) => current = current.With(text, Log.Error);

        /// <summary>Back to the defaults.</summary>
        public static void Reset() => current = new();
    }
}
