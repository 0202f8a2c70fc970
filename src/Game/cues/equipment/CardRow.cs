namespace Felthaven.Game.Cues.Equipment;

/// <summary>Cards of cues in one row that runs off the screen, in the order of their names' letters.</summary>
sealed class CardRow : Component
{
    const float Step = 200f;

    /// <summary>Shadows and what hangs on the cards' corners need some room.</summary>
    const int Above = 14, Below = 32;

    readonly ScrollArea area;
    readonly Grid grid = new(Step, CueCard.CardHeight) { ByName = true, At = new(0f, (Below - Above) / 2f) };

    public CardRow(int width) => Children =
    [
        area = new ScrollArea(width, CueCard.CardHeight + Above + Below)
        {
            Sideways = true,
            View = { Margin = new(Space.Edge, 0f) },
            At = new(0f, (Above - Below) / 2f),
            Children = [grid],
        },
    ];

    public void Add(SceneObject card) => grid.Children = [card];

    /// <summary>After cards have come, gone, or got another name.</summary>
    public void PutInOrder()
    {
        grid.LayOutNow();
        area.View.KeepInside();
    }

    public void ToStart() => area.View.ToStart();
}
