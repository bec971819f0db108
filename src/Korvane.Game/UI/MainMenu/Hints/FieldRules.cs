using System.Text.RegularExpressions;
using static Korvane.Game.Infrastructure.Validation.StringValidator;

namespace Korvane.Game.UI.MainMenu.Hints;

/// <summary>A text key and what it speaks of.</summary>
public readonly record struct FieldHint(string Key, object? Argument = null);

/// <summary>Says what is wrong with a text; null when nothing is. The back end of the local world asks the same.</summary>
public static class FieldRules
{
    /// <param name="twin">The other of two fields that must hold the same password, if there is one.</param>
    public static FieldHint? Check(
        EInputFieldItemType type, string? text, HintServiceConfig config, bool isNewLogin = false, string? twin = null)
    {
        if (string.IsNullOrEmpty(text))
            return new FieldHint(config.EmptyHintKey);

        return type switch
        {
            EInputFieldItemType.Login when isNewLogin =>
                HasLength(text, LoginMinLength, LoginMaxLength) ? null : new FieldHint(config.LoginLengthHintKey),
            EInputFieldItemType.Login =>
                text.Length >= LoginMinLength ? null : new FieldHint(config.ShortHintKey, LoginMinLength),
            EInputFieldItemType.Mail =>
                Regex.IsMatch(text, config.MailPattern) ? null : new FieldHint(config.MailHintKey, config.MailMask),
            EInputFieldItemType.Password when text.Length < config.MinFieldLength =>
                new FieldHint(config.ShortHintKey, config.MinFieldLength),
            EInputFieldItemType.Password or EInputFieldItemType.ConfirmPassword =>
                twin is null || twin == text ? null : new FieldHint(config.ConfirmPasswordHintKey),
            EInputFieldItemType.CharacterName => CheckName(text, NameMinLength, NameMaxLength, config.NameLengthHintKey),
            EInputFieldItemType.CharacterSurname =>
                CheckName(text, SecondNameMinLength, SecondNameMaxLength, config.SurnameLengthHintKey),
            _ => null,
        };

        FieldHint? CheckName(string name, int least, int most, string lengthKey) =>
            !HasLength(name, least, most) ? new FieldHint(lengthKey)
            : !IsLatinLettersOnly(name) ? new FieldHint(config.LettersOnlyHintKey)
            : null;
    }

    private static bool HasLength(string text, int least, int most) => text.Length >= least && text.Length <= most;
}
