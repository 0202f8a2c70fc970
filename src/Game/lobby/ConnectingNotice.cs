/*
 * Shows a ball that keeps turning beside a text, on a panel as wide as the text needs.
 */
namespace Felthaven.Game.Lobby;

/// <summary>Stands where the buttons were while the game waits for its server.</summary>
sealed class ConnectingNotice : Widget
{
    const int BallSide = 34, TextLeft = 66, Rest = 24;

    readonly Label text;

    public ConnectingNotice()
    {
        Size = (248, 64);
        TopLeft = (64, 612);
        Children =
        [
            new Sprite("UI_BALL_08", BallSide, BallSide)
            {
                At = new(34, -29),
                With = [new RotationTween { To = new(0f, 0f, -360f), Style = TweenStyle.Loop }],
            },
            text = new Label("", TextStyles.Item.OnChalk()) { Key = Say.Connecting, Pivot = Pivot.Left, At = new(TextLeft, -29) },
        ];
    }

    /// <summary>
    /// Replaces the width from the constructor: a text 150 wide gives 66 + 150 + 24 = 240, so the
    /// space to its right stays the same for texts of any length.
    /// </summary>
    protected override void OnLayout() => Width = TextLeft + text.Width + Rest;

    protected override void Paint(Canvas canvas) => canvas.Plane(Planes.Notice, Area, Colour);
}
