namespace Felthaven.Game.Rooms.Stakes;

/// <summary>How one plays for stakes.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/ComboModeInfoPopup")]
sealed partial class ComboModeInfoPopupController : PopupController
{
    static readonly (string Ball, string Text)[] rules = [("UI_BALL_00", "10300108"), ("gold_single", "10300109"), ("UI_BALL_08", "10300110")];

    public ComboModeInfoPopupController()
    {
        Window =
        [
            new PopUpPlane(680, 400) { With = [new HitArea()] },
            new Label("", 32, Weight.Bold) { Key = "10300107", Colour = Palette.Ink0, Pivot = Pivot.Left, At = new Vector2(-300f, 150f) },
            new IconButton("icon_close", onChalk: true) { Name = "Close", At = new Vector2(276f, 152f), Clicked = HideView },
            .. rules.Select(static (rule, place) => Line(rule.Ball, rule.Text, 64f - 94f * place)),
        ];
    }

    [Hears(nameof(ReferenceManager.OpenComboModeInfoPopup))]
    void Open() => ShowView();

    static SceneObject Line(string ball, string text, float y) => new(text)
    {
        Children =
        [
            new Sprite(ball, 40, 40) { At = new Vector2(-278f, y) },
            new Label("", Letters.Item.OnChalk() with { Weight = Weight.Medium, LineHeight = 1.3f })
            {
                Key = text,
                Pivot = Pivot.Left,
                LineWidth = 520,
                At = new Vector2(-236f, y),
            },
        ],
    };
}
