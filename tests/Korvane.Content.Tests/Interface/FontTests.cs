/*
 * Shapes text with the game's own font files and checks the glyphs that come out: that none is
 * missing, that foreign signs don't disturb their neighbours, and how wide letters and digits run.
 * Shape collects the glyphs and Width adds up their advances.
 */
using Korvane.Content.Interface;
using Quillon.Desktop.Interface;
using Quillon.Interface;
using Quillon.Interface.Text;

namespace Korvane.Content.Tests.Interface;

public sealed class FontTests : IDisposable
{
    private readonly FontSet _fonts = new(InterFiles.Load());

    public void Dispose() => _fonts.Dispose();

    [Theory]
    [InlineData("Съешь ещё этих мягких французских булок")]
    [InlineData("№ → ● — ₽ … « » × ° ↑ ↓ •")]
    [InlineData("⇧ ⌫ ⏎ ␣ −")]
    [InlineData("12\u00A0480 $")]
    public void The_typeface_has_every_sign_the_game_writes(string text)
    {
        // Glyph 0 is what a font shows for a sign it lacks. Each weight is checked, as each could
        // lack others.
        foreach (var weight in Enum.GetValues<FontWeight>())
            Assert.DoesNotContain(Shape(text, weight), glyph => glyph.Id is 0 or > ushort.MaxValue);
    }

    [Theory]
    [InlineData("👩‍🔧")]
    [InlineData("你好")]
    [InlineData("שלום")]
    [InlineData("\U0010FFFD")]
    public void Foreign_signs_leave_the_words_beside_them_as_they_are_whatever_fonts_the_system_has(string foreign)
    {
        // Char counts from the start of the text, so the expected glyphs move on by the foreign
        // part: two places for "你好".
        var words = Shape(" see you", FontWeight.Regular).Select(glyph => glyph with { Char = glyph.Char + foreign.Length }).ToArray();
        var all = Shape(foreign + " see you", FontWeight.Regular);
        Assert.Equal(words, all[^words.Length..]);
        Assert.True(all[..^words.Length].Sum(glyph => glyph.Advance) > 0.3f);
    }

    [Fact]
    public void Letters_move_together_and_digits_stand_in_columns()
    {
        // Kerning must draw the pairs together by more than 0.1 in all. Digits differ in width
        // unless equal ones are asked for.
        Assert.True(Width("AVAVAV") < 3 * (Width("A") + Width("V")) - 0.1f);
        Assert.NotEqual(Width("1111"), Width("0000"));
        Assert.Equal(Width("1111", equalDigits: true), Width("0000", equalDigits: true));
    }

    private float Width(string text, bool equalDigits = false) => Shape(text, FontWeight.Regular, equalDigits).Sum(glyph => glyph.Advance);

    private List<ShapedGlyph> Shape(string text, FontWeight weight, bool equalDigits = false)
    {
        var glyphs = new List<ShapedGlyph>();
        _fonts.Shape(text, weight, equalDigits, glyphs);
        return glyphs;
    }
}
