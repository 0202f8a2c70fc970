namespace Felthaven.Game.Clubs.Chat;

static class ShortText
{
    /// <summary>Writes as much as fits into so many lines; the rest becomes dots.</summary>
    public static void WriteShort(this Label label, string words, int width, int lines = 1)
    {
        label.LineWidth = width;
        label.Text = words;
        for (int length = words.Length - 1; length > 0 && label.Writing.LineCount > lines; length--) label.Text = $"{words[..length].TrimEnd()}…";
    }
}
