/*
 * Checks that version text becomes one number: major times 1,000,000 plus minor times 1,000 plus
 * patch.
 */
using Korvane.Game.Infrastructure.Network.Authentication;

namespace Korvane.Game.Tests.Network;

public sealed class ClientVersionTests
{
    /// <summary>
    /// A minor of 5000 is held at 999, so it cannot spill into the major; rc1 counts as 0.
    /// </summary>
    [Theory]
    [InlineData("1.2.3", 1002003)]
    [InlineData("2.10", 2010000)]
    [InlineData("1.2.3.4", 1002003)]
    [InlineData("1.2.3-beta", 1002003)]
    [InlineData("rc1.2.3", 2003)]
    [InlineData("1.5000.7", 1999007)]
    [InlineData("1.99999999999.7", 1000007, Label = "no 32-bit number at all")]
    [InlineData(" ", 0)]
    public void Versions_can_be_compared(string text, int number) => Assert.Equal(number, ClientVersion.FromString(text));
}
