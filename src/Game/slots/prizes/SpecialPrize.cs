/*
 * Shows one win's prizes on a card: the symbol and name of the win, then an amount of gold and an
 * amount of an item. The constructor fixes the win and its look, and Set may be called again
 * whenever the prizes change, since it only refills the two amounts.
 */
using Felthaven.Core.Data.Views;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots.Prizes;

/// <summary>What a machine pays for a jackpot or a big win, on cloth in that win's colour.</summary>
sealed class SpecialPrize : Widget
{
    public const int CardWidth = 440, CardHeight = 88;

    readonly (SLOT_TREE_TYPE Tree, PlaneStyle Cloth) win;
    readonly PrizeAmount gold = new(TextStyles.Item, 30, 110) { At = new(-90f, -15f) },
        item = new(TextStyles.Item, 30, 110) { At = new(66f, -15f) };

    public SpecialPrize(SLOT_TREE_TYPE tree, SlotWinEffect effect)
    {
        WinLook look = WinLook.Of(effect);
        win = (tree, Planes.Cloth(look.Cloth, Corner.Large, card: true));
        Size = (CardWidth, CardHeight);
        Children =
        [
            new Sprite(TreeSymbols.Of(tree), 76, 76) { At = new(-166f, 0f) },
            new Label("", TextStyles.Name) { Key = look.Name, Pivot = Pivot.Left, At = new(-104f, 18f) },
            gold, item,
        ];
    }

    public void Set(SlotGachaGroupInfo prizes)
    {
        // The gold's picture is looked up under BASIC whatever the win is, while its amount comes
        // from the win's own entry.
        gold.Set(SlotUtils.GetReelTreeSpriteName(prizes, SLOT_TREE_TYPE.BASIC), prizes[win.Tree].Amount);
        item.Set(SlotUtils.GetReelTreeSpriteName(prizes, win.Tree), prizes[win.Tree].ItemAmount);
    }

    protected override void Paint(Canvas canvas) => canvas.Plane(win.Cloth, Area, Colour);
}
