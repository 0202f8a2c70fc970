/*
 * Shows the player's chat packs as cards in a scrolling grid, sorted by their numbers. InitData
 * fills the grid from the account and scrolls to the start.
 */
using Felthaven.Game.Shop.Menus;

namespace Felthaven.Game.Cues.Equipment;

/// <summary>The page with packs of sentences for the chat.</summary>
sealed class MyEquipmentMessageController : Controller
{
    const int PerLine = 4;

    /// <summary>
    /// Centres four columns, which lie at -1.5, -0.5, 0.5 and 1.5 steps. The factor follows from
    /// PerLine and has to change with it.
    /// </summary>
    readonly Grid grid = new(ChatPackCard.CardWidth + Space.Gap, ChatPackCard.CardHeight + Space.Gap, PerLine)
    {
        At = new(-1.5f * (ChatPackCard.CardWidth + Space.Gap), 0f),
    };

    readonly ScrollArea area = new(Screen.UnitsWide, 552) { View = { Margin = new(Space.Edge, Space.Gap) } };

    public MyEquipmentMessageController()
    {
        On = false;
        area.Children = [grid];
        Children = [area];
    }

    protected override void InitData()
    {
        // A number without a row in the table gives null, which OfType drops, so such a pack gets
        // no card.
        grid.Fill(NetData.Instant.AccountProfile.account.myMessagePacks.Order().Select(TableUtil.Find<BS_MESSAGEPACKTABLE>).OfType<BS_MESSAGEPACKTABLE>(), static pack =>
        {
            ChatPackCard card = new(pack);
            card.Refresh();
            return card;
        });
        area.View.ToStart();
    }
}
