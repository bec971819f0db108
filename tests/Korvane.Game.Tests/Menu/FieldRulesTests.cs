/*
 * Pins down which hint FieldRules.Check gives for a text in each type of field, where null means
 * that the text is accepted. The texts mostly stand just inside or just outside a limit.
 */
using Korvane.Game.UI.MainMenu.Hints;
using static Korvane.Game.UI.MainMenu.Hints.EInputFieldItemType;

namespace Korvane.Game.Tests.Menu;

public sealed class FieldRulesTests
{
    /// <summary>
    /// An empty login is also too short, but only the hint for emptiness comes. Five letters are
    /// enough for a password and four aren't; a name needs two, while a surname of two is refused.
    /// "Zoë" fails because of its ë.
    /// </summary>
    [Theory]
    [InlineData(Login, "", "_emptyFieldHint", Label = "only one hint at a time")]
    [InlineData(Login, "lark", "_shortFieldHint")]
    [InlineData(Login, "a login from long ago with more than twenty letters", null, Label = "old logins keep working")]
    [InlineData(Mail, "ada.o-lark@mail.korvane.io", null)]
    [InlineData(Mail, "ada@korvane.x", "_mailFieldHint")]
    [InlineData(Mail, "ada@korvane", "_mailFieldHint")]
    [InlineData(Mail, "ada korvane.io", "_mailFieldHint")]
    [InlineData(Password, "soup", "_shortFieldHint")]
    [InlineData(Password, "soups", null)]
    [InlineData(CharacterName, "Al", null)]
    [InlineData(CharacterName, "A", "_validationNameLength")]
    [InlineData(CharacterName, "Ad4", "_validationLettersOnly")]
    [InlineData(CharacterName, "Zoë", "_validationLettersOnly")]
    [InlineData(CharacterSurname, "Li", "_validationSecondNameLength")]
    [InlineData(CharacterSurname, "Larkington", null)]
    public void A_field_says_what_is_wrong(EInputFieldItemType type, string text, string? key) =>
        Assert.Equal(key, FieldRules.Check(type, text, new HintServiceConfig())?.Key);

    /// <summary>
    /// With isNewLogin the length must be from 5 to 20, both included; the last two texts have 20
    /// and 21 characters.
    /// </summary>
    [Theory]
    [InlineData("lark", "_validationLoginLength")]
    [InlineData("larks", null)]
    [InlineData("twenty_letters_long_", null)]
    [InlineData("twenty_letters_long_1", "_validationLoginLength")]
    public void A_new_login_has_a_limit_at_both_ends(string login, string? key) =>
        Assert.Equal(key, FieldRules.Check(Login, login, new HintServiceConfig(), isNewLogin: true)?.Key);

    [Theory]
    [InlineData("nine bowls", null)]
    [InlineData("Nine bowls", "_confirmFieldHint", Label = "capitals count")]
    public void Both_passwords_are_the_same(string again, string? key) =>
        Assert.Equal(key, FieldRules.Check(ConfirmPassword, again, new HintServiceConfig(), twin: "nine bowls")?.Key);
}
