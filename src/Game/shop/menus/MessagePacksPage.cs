namespace Felthaven.Game.Shop.Menus;

/// <summary>A page with packs of sentences for the chat, in the order of their numbers.</summary>
sealed class MessagePacksPage : Controller
{
    const int PerLine = 4;

    readonly Grid grid = new(ChatPackCard.CardWidth + Space.Gap, ChatPackCard.CardHeight + Space.Gap, PerLine)
    {
        At = new(-1.5f * (ChatPackCard.CardWidth + Space.Gap), 0f),
    };

    readonly ScrollArea area = new(Screen.UnitsWide, 552) { View = { Margin = new(Space.Edge, Space.Gap) }, Fade = 12 };

    readonly Func<IEnumerable<int>> packs;

    /// <param name="packs">Numbers of the packs to show, read at each opening.</param>
    public MessagePacksPage(Func<IEnumerable<int>> packs)
    {
        this.packs = packs;
        On = false;
        area.Children = [grid];
        Children = [area];
    }

    protected override void InitData()
    {
        grid.Fill(packs().Order().Select(TableUtil.Find<BS_MESSAGEPACKTABLE>).OfType<BS_MESSAGEPACKTABLE>(), static pack =>
        {
            ChatPackCard card = new(pack);
            card.Refresh();
            return card;
        });
        area.View.ToStart();
    }
}
