namespace Felthaven.Game.Clubs.Chat;

static class ShortText
{
    /// <summary>Writes as much as fits into the given number of lines, with an ellipsis for the rest.</summary>
    public static void WriteShort(this Label label, string words, int width, int lines = 1)
    {
        label.LineWidth = width;
        label.Text = words;
        for (int length = words.Length - 1; length > 0 && label.Writing.LineCount > lines; length--)
            label.Text = $"{words[..length].TrimEnd()}…";
    }
}
