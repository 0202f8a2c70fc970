// Dormant until the game can film shots, and there is a discussion board or social network to post the videos to.
namespace Felthaven.Game.Dormant;

/// <summary>A saved shot, and how often it was posted at each place.</summary>
sealed class PostedShotCard : ShotCard
{
    const int Field = 262;
    const float Middle = (Wide / 2f) - 16f - (Field / 2f), Left = Middle - (Field / 2f);

    readonly Sprite emblem = new("", 88, 88) { At = Sheet.Place(ClothWide / 2f, 79f) };
    readonly Sprite focus = new("icon_check", 32, 32) { At = Sheet.Place(126f, 24f), On = false };
    readonly InputField name = new("", Field) { Name = "Name", Limit = 24, At = new(Middle, 46f) };
    readonly Label date = new("", TextStyles.Caption) { Pivot = Pivot.Left, At = new(Left, 6f) };
    readonly Label[] counts;

    public PostedShotCard()
    {
        Name = "Posted shot";
        counts =
        [
            .. PostIcons.Select(static (_, place) =>
                new Label("", TextStyles.Caption) { Pivot = Pivot.Left, At = new(Left + 26f + (place * 88f), -42f) }),
        ];
        Children =
        [
            emblem, focus, name, date, .. counts,
            .. PostIcons.Select(static (icon, place) =>
                new Sprite(icon, 20, 20) { Colour = Palette.QuietOnInk, At = new(Left + 10f + (place * 88f), -42f) }),
        ];
        With = [new HitArea(), new Button { WhenClicked = () => Clicked?.Invoke() }, new DragHelper()];
    }

    /// <summary>Icons of the discussion board, the social network and the player's own videos, on cards and buttons alike.</summary>
    public static IReadOnlyList<string> PostIcons { get; } = ["icon_chat", "icon_share", "icon_down"];

    public ShotMetaData metaData { get; private set; } = new();

    public Action? Clicked { get; init; }

    public Action<string>? Named
    {
        init => name.Submitted = value;
    }

    public bool isSelected
    {
        get => focus.On;
        set => focus.On = value;
    }

    public void SetData(ShotMetaData data)
    {
        metaData = data;
        Discipline game = Discipline.Of(data.Game);
        (Cloth, emblem.Picture, name.Value, date.Text) = (game.Colour, game.Emblem, data.shotName, data.shotDate);
        foreach ((Label label, int count) in counts.Zip([data.naverCount, data.facebookCount, data.lacalSaveCount]))
            label.Text = Say.Times(count);
    }
}
