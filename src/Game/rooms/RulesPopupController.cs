/*
 * Builds a popup's window once, in the constructor, out of the title and rules that a subclass
 * passes in, and sizes the plane to the number of rules before it places a Line for each.
 */
namespace Felthaven.Game.Rooms;

/// <summary>Explains rules in a few sentences, each beside a picture.</summary>
abstract class RulesPopupController : PopupController
{
    const float Step = 94f;

    /// <param name="title">Key of the title's text.</param>
    /// <param name="rules">Pictures, and the keys of the sentences beside them.</param>
    protected RulesPopupController(string title, params (string Sign, string Text)[] rules)
    {
        // Heights count from the middle of the window. Three rules give a height of 400 and a top
        // of 200, with sentences at 64, -30 and -124; the last one stays 76 above the lower edge
        // however many there are.
        float height = 118f + Step * rules.Length, top = height / 2f;
        Window =
        [
            new PopUpPlane(680, (int)height) { With = [new HitArea()] },
            new Label("", 32, Weight.Bold)
            {
                Key = title,
                Colour = Palette.Ink0,
                Pivot = Pivot.Left,
                At = new(-300f, top - 50f),
                Sizing = TextSizing.Shrink,
                Size = (520, 42),
            },
            new IconButton("icon_close") { Name = "Close", At = new(336f, top - 4f), Clicked = HideView },
            .. rules.Select((rule, place) => Line(rule.Sign, rule.Text, top - 136f - Step * place)),
        ];
    }

    static SceneObject Line(string sign, string text, float y) => new(text)
    {
        Children =
        [
            new Sprite(sign, 40, 40) { At = new(-278f, y) },
            new Label("", TextStyles.Item.OnChalk() with { Weight = Weight.Medium, LineHeight = 1.3f })
            {
                Key = text,
                Pivot = Pivot.Left,
                LineWidth = 520,
                At = new(-236f, y),
            },
        ],
    };
}
