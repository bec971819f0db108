/*
 * Holds the text keys and limits that FieldRules.Check and HintService read, each with a default
 * that an initializer can replace.
 */
namespace Korvane.Game.UI.MainMenu.Hints;

/// <summary>What the menu's fields demand, and the texts that say so.</summary>
public sealed record HintServiceConfig
{
    public string EmptyHintKey { get; init; } = "_emptyFieldHint";
    public string ShortHintKey { get; init; } = "_shortFieldHint";
    public string MailHintKey { get; init; } = "_mailFieldHint";
    public string ConfirmPasswordHintKey { get; init; } = "_confirmFieldHint";
    public string LoginNotAvailableHintKey { get; init; } = "_loginTakenHint";
    public string EmailNotAvailableHintKey { get; init; } = "_emailTakenHint";
    public string LoginLengthHintKey { get; init; } = "_validationLoginLength";
    public string NameLengthHintKey { get; init; } = "_validationNameLength";
    public string SurnameLengthHintKey { get; init; } = "_validationSecondNameLength";
    public string LettersOnlyHintKey { get; init; } = "_validationLettersOnly";

    /// <summary>Shown as an example of a valid address.</summary>
    public string MailMask { get; init; } = "xxxx@xxxx.xxx";

    public string MailPattern { get; init; } = @"^[\w.-]+@[\w.-]+\.\w{2,}\z";
    /// <summary>
    /// Checked for Password alone: four characters get the short hint, five pass. Logins take their
    /// limits from StringValidator.
    /// </summary>
    public int MinFieldLength { get; init; } = 5;
}
