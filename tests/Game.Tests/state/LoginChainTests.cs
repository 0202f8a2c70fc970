/*
 * Sends the server's version lists and checks whether the client must update, should update or may
 * go on.
 */
namespace Felthaven.Game.Tests.State;

public sealed class LoginChainTests : StateTest
{
    /// <summary>
    /// 1.19 passes and 1.20 doesn't; major 2 outweighs its minor 0. Empty lists demand nothing.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1 }, new[] { 19 }, 1, false)]
    [InlineData(new[] { 1 }, new[] { 20 }, -1, false)]
    [InlineData(new[] { 2 }, new[] { 0 }, -1, false)]
    [InlineData(new[] { 1, 1 }, new[] { 0, 20 }, 1, true)]
    [InlineData(new int[0], new int[0], 1, false)]
    public void An_update_is_required_below_the_servers_first_version_and_recommended_below_the_second(
        int[] majors, int[] minors, int expected, bool better)
    {
        Hear(new rs_version { clientMajorVer = [.. majors], clientMinorVer = [.. minors] });
        Assert.Equal((expected, better), (State.versionState, State.recommendUpgrade));
    }
}
