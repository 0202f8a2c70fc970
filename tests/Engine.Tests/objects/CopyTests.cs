/*
 * Checks how copying an object treats the fields of its components. References into the copied
 * tree must lead to the matching parts of the copy, while those to things outside stay as they
 * are. A field holding a helper object that leads back to the original is refused with its name.
 * Card has one member for each kind of field that matters here, and its Press counter shows whose
 * handler was called.
 */
namespace Felthaven.Engine.Tests.Objects;

public sealed class CopyTests : StageTest
{
    [Fact]
    public void A_copy_points_into_itself_and_leaves_added_handlers_behind()
    {
        Card card = new() { Name = "card" };
        Card inner = new() { Name = "inner" };
        card.Children = [inner];
        card.Best = inner;
        card.All = [card, inner];
        card.ByName["inner"] = inner;
        card.Marked = [inner];
        card.Pair = (inner, 3);
        card.Places = [(inner, 4)];
        card.Clicked = inner.Press;
        // The lambda holds inner in a closure, so that closure has to be remade for the copy as
        // well.
        card.Captured = () => inner.Presses += 10;
        Card outside = new() { Name = "outside" };
        card.Other = outside;
        card.Shared = new Model();
        // This handler leads back to the original's child, yet the model stays shared and copying
        // isn't refused.
        card.Shared.Changed += inner.Press;
        Stage.Add(card);
        card.Added += inner.Press;

        Card copy = card.Object.Copy().Get<Card>()!;
        Card copyInner = copy.Children[0].Get<Card>()!;
        copy.Clicked!();
        copy.Captured!();
        copy.RaiseAdded();

        Assert.Same(copyInner, copy.Best);
        Assert.Equal([copy, copyInner], copy.All);
        // The capitals show that the copied dictionary has kept its comparer that ignores case.
        Assert.Same(copyInner, copy.ByName["INNER"]);
        Assert.Equal([copyInner], copy.Marked);
        Assert.Equal((copyInner, 3), copy.Pair);
        Assert.Equal([(copyInner, 4)], copy.Places);
        Assert.Same(outside, copy.Other);
        Assert.Same(card.Shared, copy.Shared);
        // Clicked adds 1 and Captured 10. Added would have made it 12, but its handler wasn't
        // copied.
        Assert.Equal((11, 0), (copyInner.Presses, inner.Presses));
        Assert.Null(copy.Object.Parent);
        Assert.True(copy.ActiveAndEnabled);
    }

    [Fact]
    public void Copying_refuses_a_field_that_leads_to_the_original_and_names_it()
    {
        Card card = new();
        Stage.Add(card);
        // The card is hidden two collections deep, so the search has to follow the contents of
        // dictionaries and lists.
        card.Helper = new Helper(new Dictionary<int, object> { [1] = new List<Component> { card } });
        string refused = Assert.Throws<InvalidOperationException>(() => card.Object.Copy()).Message;
        Assert.StartsWith("Card.Helper can't be copied: its Helper would", refused, StringComparison.Ordinal);

        // The delegate keeps the helper as its target, so after the next line it is the only way
        // left to the card.
        card.Clicked = card.Helper.Forget;
        card.Helper = null;
        refused = Assert.Throws<InvalidOperationException>(() => card.Object.Copy()).Message;
        Assert.StartsWith("Card.Clicked can't be copied: its Helper would", refused, StringComparison.Ordinal);

        card.Clicked = null;
        // This card isn't part of the copied tree, so the helper can simply be shared.
        card.Helper = new Helper(new Dictionary<int, object> { [1] = new List<Component> { new Card() } });
        Assert.Same(card.Helper, card.Object.Copy().Get<Card>()!.Helper);
    }

    sealed record Helper(Dictionary<int, object> Knows)
    {
        public void Forget() => Knows.Clear();
    }

    sealed class Model
    {
        public event Action? Changed;

        public void Change() => Changed?.Invoke();
    }

    sealed class Card : Component
    {
        public Card? Best;
        public Card? Other;
        public Card[] All = [];
        public Dictionary<string, Card> ByName = new(StringComparer.OrdinalIgnoreCase);
        public HashSet<Card> Marked = [];
        public (Card? Card, int Number) Pair;
        public List<(Card, int)> Places = [];
        public Model? Shared;
        public int Presses;

        public Helper? Helper { get; set; }

        public Action? Clicked { get; set; }

        public Action? Captured { get; set; }

        public event Action? Added;

        public void RaiseAdded() => Added?.Invoke();

        public void Press() => Presses++;
    }
}
