/*
 * Expects that no text asked for by Korvane.LocalWorld is missing.
 */
using Korvane.Content.Tests.Texts;

namespace Korvane.LocalWorld.Tests.Texts;

public sealed class WorldTextsTests
{
    [Fact]
    public void Every_text_that_the_world_asks_for_exists() => Assert.Empty(AskedTexts.MissingOf("Korvane.LocalWorld"));
}
