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

    /// <summary>Servers, saves and players' talk refer to places, items, people and notices, so no id may move to another thing.</summary>
    [Fact]
    public void Every_settled_id_leads_to_its_name_in_both_languages()
    {
        using var file = new StreamReader(typeof(GameTextsTests).Assembly.GetManifestResourceStream("Names.txt")!);
        var settled = file.ReadToEnd().Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);

        Assert.NotEmpty(settled);
        Assert.Empty(settled.Except(GameTexts.All.Select(text => $"{text.Key}|{text.English}|{text.Russian}")));
    }

    [Theory]
    [InlineData("Korvane.Game")]
    [InlineData("Korvane.Content")]
    public void Every_text_that_the_code_asks_for_exists(string assembly) => Assert.Empty(AskedTexts.MissingOf(assembly));

    private static IEnumerable<string> PlacesOf(string text) =>
        Place().Matches(text).Select(place => place.Value).Distinct().Order();

    [GeneratedRegex(@"\{\d")]
    private static partial Regex Place();
}
