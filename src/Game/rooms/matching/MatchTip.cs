/*
 * Centres a picture and a line of text as one group, whatever the text's length.
 */
namespace Felthaven.Game.Rooms.Matching;

/// <summary>A tip to read until the match begins.</summary>
sealed class MatchTip : Component
{
    const float Cube = 34f, Gap = 14f;

    readonly Sprite cube = new("cube", (int)Cube, (int)Cube);
    readonly Label words = new("", TextStyles.Body);

    public MatchTip() => Children = [cube, words];

    public void Show(string tip)
    {
        On = true;
        words.Text = tip;
        // Needs the new text's width: at 200, half is 124, the cube sits at -107, the words at 24.
        float half = (Cube + Gap + words.Width) / 2f;
        cube.At = new Vector2(-half + Cube / 2f, 0f);
        words.At = new Vector2(half - words.Width / 2f, 0f);
    }
}
