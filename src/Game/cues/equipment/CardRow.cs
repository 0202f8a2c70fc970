namespace Felthaven.Game.Cues.Equipment;

/// <summary>Cards of cues in one row that runs off the screen, sorted by the cards' names.</summary>
sealed class CardRow : Component
{
    /// <summary>From one card to the next.</summary>
    public const int Step = 200;

    /// <summary>Room above and below the cards, for shadows and for badges that hang over the edges.</summary>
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

    /// <summary>To be called after cards have been added, removed or renamed.</summary>
    public void PutInOrder()
    {
        grid.LayOutNow();
        area.View.KeepInside();
    }

    public void ToStart() => area.View.ToStart();
}
