using System.Text.RegularExpressions;
using Korvane.Content.Texts;

namespace Korvane.Content.Tests.Texts;

public sealed partial class GameTextsTests
{
    [Fact]
    public void No_key_occurs_twice() => Assert.Distinct(GameTexts.All.Select(text => text.Key));

    [Fact]
    public void Every_text_is_there_in_both_languages_with_the_same_places_to_fill() => Assert.All(GameTexts.All, text =>
    {
        Assert.StartsWith("_", text.Key);
        Assert.False(string.IsNullOrWhiteSpace(text.English) || string.IsNullOrWhiteSpace(text.Russian), text.Key);
        Assert.Equal(PlacesOf(text.English), PlacesOf(text.Russian));
    });

    private static IEnumerable<string> PlacesOf(string text) =>
        Place().Matches(text).Select(place => place.Value).Distinct().Order();

    [GeneratedRegex(@"\{\d")]
    private static partial Regex Place();
}
