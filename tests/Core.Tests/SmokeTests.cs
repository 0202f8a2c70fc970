/*
 * Compares a single value of the physics code with 1.
 */
using Felthaven.Core.Physics;

namespace Felthaven.Core.Tests;

public class SmokeTests
{
    [Fact]
    public void One() => Assert.Equal(1, Smoke.One);
}
