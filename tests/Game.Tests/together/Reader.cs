using System.Globalization;

namespace Felthaven.Game.Tests.Together;

/// <summary>
/// Records what one player reads over the table: notices with their reasons, the commentator's words and the result. Each client's copy of
/// the code has its own reader.
/// </summary>
public static class Reader
{
    public const string Between = " + ";

    const int Kinds = 11, FirstWord = 62006001, OtherWords = 100;

    static readonly List<string> read = [];
    static readonly Dictionary<string, string> last = [];

    public static bool IsReading { get; private set; }

    public static void Begin() => IsReading = true;

    /// <summary>The name of the game that is played, as on the room's card.</summary>
    public static string Game() => Texts.Get(RoomUtils.currentGameTable!.game_RoomHint1);

    public static void Stop()
    {
        IsReading = false;
        read.Clear();
        last.Clear();
    }

    /// <summary>Called in each frame.</summary>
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

    /// <summary>Returns all that was read since the last call, in order.</summary>
    public static string Take()
    {
        string all = string.Join(Between, read);
        read.Clear();
        return all;
    }

    static void Note(InGameUI table, string place, params string[] lines)
    {
        SceneObject? banner = table.Object.Find(place);
        string words = banner is not { Active: true } ? ""
            : string.Join(": ", lines.Select(line => banner.Find(line)).Where(static line => line is { Active: true })
                .Select(static line => line!.Get<Label>()!.Text).Where(static text => text != ""));
        Note(place, words.Replace("\n", " "));
    }

    static void Note(string place, string words)
    {
        if (last.GetValueOrDefault(place, "") == words) return;
        last[place] = words;
        if (words != "") read.Add(place == "CommentaryBubble" ? $"\"{FirstWordFor(words)}\"" : words);
    }

    /// <summary>At pool the commentator has two sentences for each event. Returns the first one for both.</summary>
    static string FirstWordFor(string words)
    {
        for (int kind = 0; kind < Kinds; kind++)
        {
            if (words == Texts.Get((FirstWord + OtherWords + kind).ToString(CultureInfo.InvariantCulture)))
                return Texts.Get((FirstWord + kind).ToString(CultureInfo.InvariantCulture));
        }

        return words == Say.TheGoldenBall(PoolBalls.Nine) ? Say.TheIsDownThatsIt(PoolBalls.Nine) : words;
    }
}
