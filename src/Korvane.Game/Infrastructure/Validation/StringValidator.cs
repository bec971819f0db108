/*
 * Checks names, logins and repeated passwords and gives the localisation key of the first rule
 * that is broken. The checks for names and logins differ only in the limits, the length key and
 * the letters rule that they hand to Validate. An error of null goes with true, a key with false.
 * No state is kept, so calls may come in any order.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korvane.Game.Infrastructure.Validation;

/// <summary>What a player may be called. The error is a localisation key.</summary>
public sealed class StringValidator
{
    public const string Empty = "_validationEmpty";
    public const string NameLength = "_validationNameLength";
    public const string SecondNameLength = "_validationSecondNameLength";
    public const string LoginLength = "_validationLoginLength";
    public const string LettersOnly = "_validationLettersOnly";
    public const string PasswordsMismatch = "_validationPasswordsMismatch";
    public const int NameMinLength = 2, NameMaxLength = 12;
    public const int SecondNameMinLength = 3, SecondNameMaxLength = 14;
    public const int LoginMinLength = 5, LoginMaxLength = 20;
    public const int SearchMaxLength = 27;

    public bool ValidateName(string? value, [NotNullWhen(false)] out string? error) =>
        Validate(value, NameMinLength, NameMaxLength, NameLength, lettersOnly: true, out error);

    public bool ValidateSecondName(string? value, [NotNullWhen(false)] out string? error) =>
        Validate(value, SecondNameMinLength, SecondNameMaxLength, SecondNameLength, lettersOnly: true, out error);

    public bool ValidateLogin(string? value, [NotNullWhen(false)] out string? error) =>
        Validate(value, LoginMinLength, LoginMaxLength, LoginLength, lettersOnly: false, out error);

    /// <summary>
    /// Two empty fields give Empty and don't count as a match; filled ones are compared exactly,
    /// including case.
    /// </summary>
    public bool ValidateConfirmPassword(string? password, string? confirmation, [NotNullWhen(false)] out string? error)
    {
        error = string.IsNullOrEmpty(password) || string.IsNullOrEmpty(confirmation) ? Empty
            : password != confirmation ? PasswordsMismatch
            : null;
        return error is null;
    }

    public bool Validate(string? value, int minimum, int maximum, string lengthKey, bool lettersOnly,
        [NotNullWhen(false)] out string? error)
    {
        // The order decides which key is shown: with limits of 2 to 12 and letters only, a blank
        // text gives Empty, "7" the length key and "Anna7" LettersOnly. Spaces at the ends count
        // towards the length.
        error = string.IsNullOrWhiteSpace(value) ? Empty
            : value.Length < minimum || value.Length > maximum ? lengthKey
            : lettersOnly && !IsLatinLettersOnly(value) ? LettersOnly
            : null;
        return error is null;
    }

    /// <summary>
    /// True for an empty text, which Validate has turned away before it asks.
    /// </summary>
    public static bool IsLatinLettersOnly(string value) => value.All(char.IsAsciiLetter);
}
