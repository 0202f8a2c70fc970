/*
 * Checks how cues are grouped and sorted for the collection, first on a small table of its own and
 * then in the open menu. Both tests read LibraryCueModel, whose lists decide the order; the second
 * also looks in the stage for the cues that are there to see.
 */
using Felthaven.Game.Collection;

namespace Felthaven.Game.Tests.Collection;

/// <summary>The menu with everything that players can own.</summary>
public sealed class CollectionTests : GameTest
{
    [Fact]
    public void Cues_are_grouped_by_rareness_and_sorted_by_their_given_order()
    {
        Document.Instant.Table.Put(
            Cue(1, order: 5, rareness: 1), Cue(2, order: 4, rareness: 2), Cue(3, order: 3, rareness: 3), Cue(4, order: 2, rareness: 4),
            Cue(5, order: 1, rareness: 5), Cue(6, order: 0, rareness: 0), Cue(7, order: 0, rareness: 6));
        TableUtil.SortData();
        // Rareness 1 and 2 share the first group, where cue 2 leads with order 4 before 5.
        // Rareness 0 and 6 lie outside the groups and are left out.
        Assert.Equal(
            [[2, 1], [3], [4], [5]], LibraryCueModel.Instant.LibraryCueDatas.Select(static list => list.Select(static cue => cue.Index)));
        // The grade is the cue's highest one: rareness 2 to 5 lead the groups and give 1 to 4.
        Assert.Equal([1, 2, 3, 4], LibraryCueModel.Instant.LibraryCueDatas.Select(static list => list[0].Grade));

        static BS_CUETABLE Cue(int index, int order, int rareness) =>
            new() { index = index, Library_Order = order, Rareness = rareness, Max_Evolution = Math.Max(1, rareness - 1) };
    }

    [Fact]
    public void The_list_of_cues_keeps_its_place_while_another_tab_is_open()
    {
        const string Cues = Say.Cues, Messages = Say.Messages, Rare = Say.Rare;
        OpenPlace("home");
        Hand hand = new();
        hand.Run(1);
        ReferenceManager.ShowLibraryMenu();
        hand.Run(0.5);
        Assert.Equal((int)CueRareness.Legend, TableUtil.Find<BS_CUETABLE>(First())!.Rareness);
        hand.Press(Rare);
        hand.Run(0.3);
        int seen = First();
        Assert.Equal(3, TableUtil.Find<BS_CUETABLE>(seen)!.Rareness);
        hand.Press(Messages);
        hand.Run(0.3);
        Assert.True(hand.Find(Rare) == null && Stage.Find("Pack 100000") != null);
        hand.Press(Cues);
        hand.Run(0.3);
        Assert.Equal(seen, First());
        hand.Press($"Cue {seen}");
        hand.Until("the cue is seen from near", static () => BackButtonManager.Instant.ActivePopups.Count == 1, 1);

        // Goes through the cues in the model's order and returns the first that the stage has. It
        // throws if there is none.
        static int First() => LibraryCueModel.Instant.LibraryCueDatas.SelectMany(static list => list)
            .First(static cue => Stage.Find($"Cue {cue.Index}") != null).Index;
    }
}
