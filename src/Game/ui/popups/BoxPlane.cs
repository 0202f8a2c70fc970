using System.Text.RegularExpressions;

namespace Felthaven.Game.Ui.Popups;

/// <summary>The light plane of a message box: as high as its text, with a row of buttons that share its width.</summary>
sealed partial class BoxPlane : Widget
{
    const int Inside = 360;
    const int Edge = 32;
    const int ButtonHeight = 52;
    const int AboveButtons = 34;
    const int BelowButtons = 28;
    const int BetweenTexts = 9;

    /// <summary>A question with more lines than this is written in smaller letters.</summary>
    const int LargeLines = 2;

    static readonly TextStyle large = TextStyles.Question.OnChalk();
    static readonly TextStyle small = TextStyles.Item.OnChalk();

    public BoxPlane()
    {
        Children =
        [
            Question = new Label("", large) { Name = "Question", Pivot = Pivot.TopLeft, LineWidth = Inside },
            Detail = new Label("", TextStyles.Body.OnChalk()) { Name = "Detail", Pivot = Pivot.TopLeft, LineWidth = Inside },
            Buttons,
        ];
    }

    public Label Question { get; }

    public Label Detail { get; }

    /// <summary>The buttons, from left to right. Hidden ones take no room, and icon buttons keep their width.</summary>
    public SceneObject Buttons { get; } = new("Buttons");

    /// <summary>
    /// Shows the first sentence in large letters and the rest in small ones below: "Leave this match? It counts as a loss."
    /// </summary>
    public void Speak(string text)
    {
        string[] parts = FirstSentenceEnd().Split(text, 2);
        Question.Text = parts[0];
        Detail.Text = parts.Length > 1 ? parts[1] : "";
        Question.Style = large;
        if (Question.Writing.LineCount > LargeLines) Question.Style = small;
    }

    protected override void OnLayout()
    {
        int texts = Question.Height + (Detail.Text.Length > 0 ? BetweenTexts + Detail.Height : 0);
        Size = (Inside + 2 * Edge, Edge + texts + AboveButtons + ButtonHeight + BelowButtons + (int)Look.Depth.PopUp);
        float left = Area.Left + Edge, top = Area.Top - Edge;
        Question.At = new Vector2(left, top);
        Detail.At = new Vector2(left, top - Question.Height - BetweenTexts);
        PlaceButtons(left, top - texts - AboveButtons - ButtonHeight / 2f);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.PopUp, Area, Colour);

    void PlaceButtons(float left, float middle)
    {
        int sharing = 0, free = Inside + (int)Space.Gap;
        for (int i = 0; i < Buttons.Children.Count; i++)
        {
            if (!Buttons.Children[i].On) continue;
            bool cube = Buttons.Children[i].Get<Pieces.IconButton>() != null;
            free -= (int)Space.Gap + (cube ? ButtonHeight : 0);
            if (!cube) sharing++;
        }

        for (int i = 0; i < Buttons.Children.Count; i++)
        {
            if (!Buttons.Children[i].On) continue;
            Widget button = Buttons.Children[i].Get<Widget>()!;
            if (button is not Pieces.IconButton) button.Width = free / sharing;
            button.At = new Vector2(left + button.Width / 2f, middle);
            left += button.Width + Space.Gap;
        }
    }

    /// <summary>A full stop ends a sentence only after two small letters, because names have initials.</summary>
    [GeneratedRegex(@"(?<=[?!]|\p{Ll}{2}\.)\s+|\s*\n")]
    private static partial Regex FirstSentenceEnd();
}
