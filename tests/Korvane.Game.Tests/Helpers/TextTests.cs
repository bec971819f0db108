/*
 * Checks the helpers that clean, validate and read text, along with a repeating schedule and the
 * wrapping of angles. The tests share no state, and most are tables of an input and its expected
 * result.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Scheduler;
using Korvane.Game.Infrastructure.Validation;

namespace Korvane.Game.Tests.Helpers;

public sealed class TextTests
{
    /// <summary>
    /// Names have 2 to 12 letters, and an accented one is refused. Three spaces would be long
    /// enough, yet they are reported as empty.
    /// </summary>
    [Theory]
    [InlineData("Jo", null)]
    [InlineData("Maximilianus", null, Label = "12 letters are allowed")]
    [InlineData("Maximilianuss", StringValidator.NameLength)]
    [InlineData("J", StringValidator.NameLength)]
    [InlineData("Jo3", StringValidator.LettersOnly)]
    [InlineData("José", StringValidator.LettersOnly)]
    [InlineData("   ", StringValidator.Empty)]
    [InlineData(null, StringValidator.Empty)]
    public void First_name(string? name, string? expected)
    {
        Assert.Equal(expected is null, new StringValidator().ValidateName(name, out var error));
        Assert.Equal(expected, error);
    }

    /// <summary>
    /// A line break becomes a space while a tab simply goes. The emoji takes two chars, so with a
    /// limit of 3 after two letters it is dropped whole.
    /// </summary>
    [Theory]
    [InlineData(" a<b>\nc ", 200, "a‹b› c", Label = "markup and lines of players are harmless")]
    [InlineData("tab\there\u0007", 200, "tabhere")]
    [InlineData("a\u202Eb\u200Dc", 200, "ab\u200Dc", Label = "hidden marks go, joiners of signs stay")]
    [InlineData("ab😀", 3, "ab", Label = "a sign is never cut in half")]
    [InlineData(null, 200, "")]
    public void Players_text(string? text, int length, string expected) =>
        Assert.Equal(expected, PlayerTextUtils.Sanitize(text, length));

    /// <summary>
    /// Lone halves of a pair are removed, and the one directly before a complete emoji must not
    /// take that emoji's first half with it.
    /// </summary>
    [Fact]
    public void Half_a_sign_is_none() => Assert.Equal("ab😀", PlayerTextUtils.Sanitize("a\uD83Db\uDE00\uD83D😀", 200));

    [Theory]
    [InlineData("12.50", "12.50")]
    [InlineData("-1.2.3a", "1.23", Label = "no minus, no second point")]
    public void Amount(string typed, string expected)
    {
        // Text and caret are passed by reference from one character to the next, as if typed. A
        // refused character leaves the text as it was, so 1.2.3 goes on to 1.23.
        var (text, caret) = ("", 0);
        foreach (var character in typed)
            NumberDotValidator.Validate(ref text, ref caret, character);
        Assert.Equal(expected, text);
    }

    /// <summary>
    /// Joiners are kept within text, but joiners and a space alone don't count as text.
    /// </summary>
    [Fact]
    public void Text_without_anything_to_see_is_none() =>
        Assert.False(PlayerTextUtils.TrySanitize("\u200D \u200D", 10, out _));

    /// <summary>
    /// Exactly three numbers are needed. Too few, too many or one unreadable part gives the zero
    /// vector, with no exception.
    /// </summary>
    [Theory]
    [InlineData("1, 2 ,3", 1, 2, 3)]
    [InlineData("1.5,-2,3e2", 1.5f, -2, 300)]
    [InlineData("1,2", 0, 0, 0)]
    [InlineData("1,2,3,4", 0, 0, 0)]
    [InlineData("1,x,3", 0, 0, 0)]
    public void Vector_from_text(string text, float x, float y, float z) => Assert.Equal(new Vector3(x, y, z), text.ToVector3());

    /// <summary>
    /// Starting at 22 and adding 3 hours gives 22, 1, 4 and so on up to 19, and then 22 again. The
    /// minute has to match too, so 22:01 doesn't.
    /// </summary>
    [Theory]
    [InlineData("22:00 01:00 04:00 19:00", true)]
    [InlineData("23:00 22:01", false)]
    public void A_schedule_goes_on_over_midnight(string times, bool expected)
    {
        var schedule = TimeSchedule.Hourly(22, 3);
        Assert.All(times.Split(' '), time => Assert.Equal(expected, schedule.Matches(DateTime.Parse($"2030-01-01T{time}"))));
    }

    /// <summary>
    /// Whole turns are taken off until the angle lies within -180 to 180, as -725 + 720 = -5. Both
    /// ends stay as they are, so the same direction may come out with either sign.
    /// </summary>
    [Theory]
    [InlineData(181, -179)]
    [InlineData(180, 180)]
    [InlineData(-180, -180)]
    [InlineData(540, 180)]
    [InlineData(-725, -5)]
    public void Angle(float angle, float expected) => Assert.Equal(expected, angle.InscribeAngle());
}
