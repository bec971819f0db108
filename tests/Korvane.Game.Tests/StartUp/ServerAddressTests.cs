/*
 * Checks how an address typed as host and port is read, with the result written back as text. An
 * expected null means that parsing must fail: 65535 is the highest port accepted, and a missing
 * port is filled in for localhost only.
 */
using Korvane.Game.Infrastructure.Bootstrap;

namespace Korvane.Game.Tests.StartUp;

public sealed class ServerAddressTests
{
    [Theory]
    [InlineData("localhost", "localhost:7777", Label = "this machine has a usual port")]
    [InlineData("localhost:7000", "localhost:7000")]
    [InlineData("10.0.0.5:65535", "10.0.0.5:65535")]
    [InlineData("host:7000:extra", "host:7000", Label = "the rest is ignored")]
    [InlineData("host", null, Label = "only this machine goes without a port")]
    [InlineData("host:", null)]
    [InlineData("host:65536", null)]
    [InlineData("host:-1", null)]
    [InlineData(":7000", null)]
    [InlineData("", null)]
    public void Reads_what_developers_write(string text, string? expected) =>
        Assert.Equal(expected, ServerAddress.TryParse(text, out var address) ? address.ToString() : null);
}
