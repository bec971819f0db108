/*
 * Checks the table of game texts against the other things that depend on it: the second language,
 * the room beside a key on screen, a list of settled names and the keys in compiled code. PlacesOf
 * and WidthOf reduce a text to what can be compared, and AskedTexts reads the keys out of an
 * assembly.
 */
using System.Text.RegularExpressions;
using Korvane.Content.Interface;
using Korvane.Content.Texts;
using Korvane.Game.UI.GameViews;
using Quillon.Desktop.Interface;
using Quillon.Interface;
using Quillon.Interface.Text;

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

    [Fact]
    public void What_a_place_offers_fits_beside_its_key()
    {
        const float Room = 104; // pixels between the sign and the key
        using var fonts = new FontSet(InterFiles.Load());
        // Offers may share a caption, so the set keeps each key once.
        var captions = PointOffer.All.Select(static offer => offer.CaptionKey).ToHashSet();
        var offers = GameTexts.All.Where(text => captions.Contains(text.Key)).SelectMany(static text => new[] { text.English, text.Russian }).ToArray();

        Assert.NotEmpty(offers);
        Assert.All(offers, offer => Assert.InRange(WidthOf(offer), 0, Room));

        float WidthOf(string text)
        {
            var block = new TextBlock();
            // With unlimited width the text stays on one line, so the block's size is the full
            // width it needs.
            block.Build(text, new TextStyle(14, FontWeight.SemiBold), markup: false, float.PositiveInfinity, maxLines: 0, fonts);
            return block.Size.X;
        }
    }

    /// <summary>Servers, saves and players' talk refer to places, items, people and notices, so no id may move to another thing.</summary>
    [Fact]
    public void Every_settled_id_leads_to_its_name_in_both_languages()
    {
        using var file = new StreamReader(typeof(GameTextsTests).Assembly.GetManifestResourceStream("Names.txt")!);
        var settled = file.ReadToEnd().Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);

        Assert.NotEmpty(settled);
        // Each settled line must match key, English and Russian exactly, so a changed name fails
        // as well as a missing one. New texts pass, since the comparison goes one way.
        Assert.Empty(settled.Except(GameTexts.All.Select(text => $"{text.Key}|{text.English}|{text.Russian}")));
    }

    /// <summary>
    /// MissingOf opens the named assembly beside the tests and returns the keys that no text begins
    /// with.
    /// </summary>
    [Theory]
    [InlineData("Korvane.Game")]
    [InlineData("Korvane.Content")]
    public void Every_text_that_the_code_asks_for_exists(string assembly) => Assert.Empty(AskedTexts.MissingOf(assembly));

    /// <summary>
    /// Order and repetition don't count, as a translation may need others: "{0} of {1}" and "{1}:
    /// {0}, {1}" both give "{0" and "{1". The pattern ends at the first digit, so a number format
    /// after it is ignored too.
    /// </summary>
    private static IEnumerable<string> PlacesOf(string text) =>
        Place().Matches(text).Select(place => place.Value).Distinct().Order();

    [GeneratedRegex(@"\{\d")]
    private static partial Regex Place();
}
