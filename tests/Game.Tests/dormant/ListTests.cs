/*
 * Pins down how AOTHelper compares boxed values and how ListHelper removes them from a list.
 */
namespace Felthaven.Game.Tests.Dormant;

public class ListTests
{
    [Fact]
    public void Values_are_equal_across_number_types_only()
    {
        Assert.True(AOTHelper.Equals(3, 3L) && AOTHelper.Equals(2.5f, 2.5) && AOTHelper.Equals(null, null));
        Assert.False(AOTHelper.Equals(true, 0) || AOTHelper.Equals(0, false) || AOTHelper.Equals(3, "3") || AOTHelper.Equals(null, 0));
    }

    [Fact]
    public void Removing_a_value_returns_whether_the_list_had_it()
    {
        List<object?> list = [1, null, 2, 1.0];
        Assert.True(ListHelper.RemoveChecking(list, 1));
        // Equal numbers of other types go as well, so 1.0 leaves with 1.
        Assert.Equal([null, 2], list);
        // Removing the null doesn't count as finding the value.
        Assert.False(ListHelper.RemoveChecking(list, 1, removeNulls: true));
        Assert.Equal([2], list);
        // An Equals that throws counts as no match.
        Assert.False(ListHelper.RemoveChecking([new Broken()], new Broken()));
    }

    sealed class Broken
    {
        public override bool Equals(object? other) => throw new InvalidOperationException("broken");

        public override int GetHashCode() => 0;
    }
}
