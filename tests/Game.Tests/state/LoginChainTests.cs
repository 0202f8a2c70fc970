namespace Felthaven.Game.Tests.State;

public sealed class LoginChainTests : StateTest
{
    [Theory]
    [InlineData(new[] { 1 }, new[] { 19 }, 1, false)]
    [InlineData(new[] { 1 }, new[] { 20 }, -1, false)]
    [InlineData(new[] { 2 }, new[] { 0 }, -1, false)]
    [InlineData(new[] { 1, 1 }, new[] { 0, 20 }, 1, true)]
    [InlineData(new int[0], new int[0], 1, false)]
    public void The_server_names_its_oldest_version_and_the_best(int[] majors, int[] minors, int expected, bool better)
    {
        Hear(new rs_version { clientMajorVer = [.. majors], clientMinorVer = [.. minors] });
        Assert.Equal((expected, better), (State.versionState, State.recommendUpgrade));
    }
}
