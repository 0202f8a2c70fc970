using System.Globalization;

namespace Felthaven.Game.Tests.Together;

/// <summary>Notes what one player reads over the table: notices with their reasons, what the commentator says, and how it ends. Lives in the client's own copy.</summary>
public static class Reader
{
    public const string Between = " + ";

    const int Kinds = 11, FirstWord = 62006001, OtherWords = 100;

    static readonly List<string> read = [];
    static readonly Dictionary<string, string> last = [];

    public static bool IsReading { get; private set; }

    public static void Begin() => IsReading = true;

    /// <summary>What is played, as the room's card says it.</summary>
    public static string Game() => Texts.Get(RoomUtils.currentGameTable!.game_RoomHint1);

    public static void Stop()
    {
        IsReading = false;
        read.Clear();
        last.Clear();
    }

    /// <summary>In each frame.</summary>
    public static void Look()
    {
        if (InGameUI.Instant is not { } table) return;
        Note(table, "PlayNotify", "NotifyText", "NotifyReason");
        Note(table, "BallGroupText", "Text");
        Note(table, "CommentaryBubble", "Commentary words");
        Note(table, "ResultNotify", "WinMsg", "ResultMsg");
        string toast = Stage.Find<GenericToast>() is { Object.Active: true } note ? note.PopupText.Writing.PlainText : "";
        Note("Toast", toast);
    }

    /// <summary>All since the last time, in its order.</summary>
    public static string Take()
    {
        string all = string.Join(Between, read);
        read.Clear();
        return all;
    }

    static void Note(InGameUI table, string place, params string[] lines)
    {
        SceneObject? banner = table.Object.Named(place);
        string words = banner is not { Active: true } ? ""
            : string.Join(": ", lines.Select(line => banner.Named(line)).Where(static line => line is { Active: true }).Select(static line => line!.Get<Label>()!.Text).Where(static text => text != ""));
        Note(place, words.Replace("\n", " "));
    }

    static void Note(string place, string words)
    {
        if (last.GetValueOrDefault(place, "") == words) return;
        last[place] = words;
        if (words != "") read.Add(place == "CommentaryBubble" ? $"\"{FirstWordFor(words)}\"" : words);
    }

    /// <summary>For everything at pool there are two sentences.</summary>
    static string FirstWordFor(string words)
    {
        for (int kind = 0; kind < Kinds; kind++)
        {
            if (words == Texts.Get((FirstWord + OtherWords + kind).ToString(CultureInfo.InvariantCulture))) return Texts.Get((FirstWord + kind).ToString(CultureInfo.InvariantCulture));
        }

        return words == Say.TheGoldenBall(PoolBalls.Nine) ? Say.TheIsDownThatsIt(PoolBalls.Nine) : words;
    }
}
