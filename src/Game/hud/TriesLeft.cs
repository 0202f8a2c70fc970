/*
 * Draws a number with its caption below; setting Count replaces the number's text and leaves the
 * caption alone.
 */
namespace Felthaven.Game.Hud;

sealed class TriesLeft : Component
{
    readonly Label number = new("", new TextStyle(44, Weight.Bold, Palette.Chalk)) { Name = "RemainTryCount", At = new(0f, 14f) };

    public TriesLeft() => Children = [number, new Label("", TextStyles.Caption) { Key = Say.TriesLeft, At = new(0f, -24f) }];

    public int Count
    {
        set => number.Text = $"{value}";
    }
}
