/*
 * Copies one template card three times and checks that pressing a copy changes only that copy.
 * Offer creates its pieces in its constructor and ties its Buy button to its own Add, so a copy
 * that still pointed at the template's pieces would count in the wrong place.
 */
namespace Felthaven.Game.Tests.Ui.Pieces;

public sealed class CopiesTests : GameTest
{
    [Fact]
    public void Copied_cards_of_a_list_respond_independently_of_each_other()
    {
        SceneObject holder = new("Templates") { On = false, Children = [new Offer()] };
        InterfaceRoot root = InterfaceRoot.WithCamera("UI");
        root.Children = [new Panel { Name = "List" }, holder];
        Stage.Add(root);
        using Hand hand = new();
        for (int i = 0; i < 3; i++)
        {
            SceneObject card = holder.Children[0].CopyUnder(root.Object.Find("List")!);
            // Places the cards at -300, 0 and 300; they are 280 wide and so don't overlap.
            card.Position = new Vector3(300 * (i - 1), 0, 0);
            card.Name = $"Offer {i}";
        }

        hand.Run(0.1);
        Offer[] offers = [.. root.Object.Find("List")!.GetAllInChildren<Offer>()];
        hand.PressAt(Hand.OnScreen(offers[1].Buy));
        hand.PressAt(Hand.OnScreen(offers[1].Buy));
        hand.PressAt(Hand.OnScreen(offers[2].Buy));
        hand.Press("Offer 0");
        // 60 to the right of the middle lies on the second tab, Week, which has index 1.
        hand.PressAt(Hand.OnScreen(offers[0].Kinds, new Vector2(60, 0)));
        // The second card was bought twice and the third once; pressing the first card beside its
        // button buys nothing.
        Assert.Equal([0, 2, 1], offers.Select(offer => offer.Money.Amount));
        Assert.Equal(["0", "2", "1"], offers.Select(offer => offer.Money.Label.Text));
        Assert.Equal([1, 0, 0], offers.Select(offer => offer.Kinds.Index));
    }

    sealed class Offer : Component
    {
        public Offer()
        {
            With = [new InkPlane(280, 300), new HitArea()];
            Children =
            [
                Kinds = new Tabs("Day", "Week") { At = new(0, 100) },
                Money = new MoneyLabel(ServerMoneyType.Gold),
                Buy = new MenuButton("Buy", ButtonKind.Primary) { At = new(0, -100), Clicked = Add },
            ];
        }

        public Tabs Kinds { get; }

        public MoneyLabel Money { get; }

        public MenuButton Buy { get; }

        void Add() => Money.Amount++;
    }
}
