using System.Globalization;

namespace Felthaven.Game.Shots;

/// <summary>A stored shot: the emblem of its game, a name that can be changed, and when it was stored.</summary>
sealed class SavedShotCard : ShotCard
{
    const int Field = 262, LongestName = 24;

    readonly InputField name;
    readonly Sprite state = new("", 32, 32) { Name = "State", At = Sheet.Place(126f, 24f) };
    readonly long serial;
    string stored;

    /// <param name="record">Null for one that can't be read any more.</param>
    public SavedShotCard(RecordNode? record)
    {
        Name = "Saved shot";
        Discipline game = Discipline.Of((GameMode)(record?["game_mode"].Int ?? 0));
        string recordName = record?["record_name"].Text ?? "", suggestion = "";
        if (NumberOf(recordName) is { } number) (recordName, suggestion) = ("", Say.Shot(Texts.Get(game.Name), number + 1));
        stored = recordName;
        serial = record?["record_serial"].Long ?? 0;
        Cloth = game.Colour;
        const float Middle = (Wide / 2f) - 16f - (Field / 2f);
        Children =
        [
            new Sprite(game.Emblem, 88, 88) { At = Sheet.Place(ClothWide / 2f, 79f) }, state,
            name = new InputField(suggestion, Field)
            {
                Name = "Name",
                Value = stored,
                Limit = LongestName,
                At = new(Middle, 46f),
                Submitted = _ => Named?.Invoke(),
            },
            new Label("", TextStyles.Caption) { Text = TimeOf(record), Pivot = Pivot.Left, At = new(Middle - (Field / 2f), 6f) },
            new MenuButton(Say.Watch)
            {
                Name = "Watch",
                Width = Field - 128,
                At = new(Middle - 64f, -42f),
                Clicked = () => Watched?.Invoke(),
            },
            new IconButton("icon_share") { Name = "Share", At = new(Middle + (Field / 2f) - 90f, -42f), Clicked = () => Shared?.Invoke() },
            new IconButton("icon_trash")
            {
                Name = "Delete",
                At = new(Middle + (Field / 2f) - 26f, -42f),
                Clicked = () => Deleted?.Invoke(),
            },
        ];
        name.Input.Selected += selected =>
        {
            if (!selected) Named?.Invoke();
        };
        ShowState();
    }

    public Action? Named { get; init; }
    public Action? Watched { get; init; }
    public Action? Shared { get; init; }
    public Action? Deleted { get; init; }

    /// <summary>Marks a shot that is shared, or one of the best.</summary>
    public void ShowState() => state.Picture = SharedShots.Instant.StateOf(serial) switch
    {
        SharedState.None => "",
        SharedState.Shared => "display_upload",
        _ => "display_best shot",
    };

    /// <summary>The number in a name that the game has given; null for a name that the player has typed.</summary>
    static int? NumberOf(string recordName) =>
        recordName.StartsWith(KeepShot.Unnamed, StringComparison.Ordinal)
        && int.TryParse(recordName.AsSpan(KeepShot.Unnamed.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? number
            : null;

    /// <summary>The record's time in the format of the player's language. Records store it without leading zeros.</summary>
    internal static string TimeOf(RecordNode? record)
    {
        string time = record?["record_create_time"].Text ?? "";
        return DateTime.TryParseExact(time, "yyyy.M.d H:m", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime known)
            ? known.ToString("g", UIDefine.CultureInfo) : time;
    }

    /// <summary>Returns the name that the player has typed; null if it is empty or hasn't changed since the last call.</summary>
    public string? TakeName()
    {
        string written = name.Value.Trim();
        if (written == "") name.Value = stored;
        if (written == "" || written == stored) return null;
        return stored = written;
    }
}
