using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.UI.MainMenu.Hints;

/// <summary>Tells players of the menu what to mend, at the field where it can be mended or as a short notice.</summary>
public sealed class HintService(
    INotificationService notices, MenuConfig<HintServiceConfig> config)
{
    /// <summary>What is wrong can be typed anew at once.</summary>
    public bool TryValidateInputViewItem(InputViewItem form) => TryValidate(form, isNewLogin: false);

    public bool TryValidateNewLoginInputViewItem(InputViewItem form) => TryValidate(form, isNewLogin: true);

    /// <summary>Looks at all fields, so that everything wrong shows at once.</summary>
    public bool TryValidateInputFieldItems(IReadOnlyList<InputFieldItem> fields, bool isNewLogin = false) =>
        fields.Count(field => !TryValidateInputFieldItem(field, isNewLogin)) == 0;

    public bool TryValidateInputFieldItem(InputFieldItem field, bool isNewLogin = false)
    {
        field.ClearHints();
        var hint = FieldRules.Check(
            field.InputFieldItemType, field.Text, config.Value, isNewLogin, field.InputFieldConfirmPassword?.Text);
        if (hint is { } wrong)
            Mark(field, wrong.Key, wrong.Argument);
        return hint is null;
    }

    /// <summary>Somebody else has it.</summary>
    public void MarkLoginNoAvailable(InputFieldItem field) => Mark(field, config.Value.LoginNotAvailableHintKey);

    public void MarkEmailNoAvailable(InputFieldItem field) => Mark(field, config.Value.EmailNotAvailableHintKey);

    public static IHintItem CreateHint(InputFieldItem field, string key, object? argument = null)
    {
        HintItemBase? hint = field.StaticHintItem;
        if (hint is null)
            field.Add(hint = new HintItem());
        hint.SetLocalizedStringKey(key, argument);
        return hint;
    }

    public void CreateHintLocalizedPopup(ENotificationType type, string key, params string[] parameters) =>
        notices.AddNotification(new NotificationData(
            type, ShowTime: 0, key, IsLocalizedMessage: true, parameters, IsLocalizedParams: false, NotificationData.AllParametersMask));

    public void CreateHintPopup(ENotificationType type, string text) =>
        notices.AddNotification(new NotificationData(type, text, isLocalized: false));

    /// <summary>The player has gone on, and reads nothing more about the step before.</summary>
    public void Dismiss() => notices.Dismiss();

    private bool TryValidate(InputViewItem form, bool isNewLogin)
    {
        if (TryValidateInputFieldItems(form.InputFieldItems, isNewLogin))
            return true;

        form.Correct();
        return false;
    }

    private static void Mark(InputFieldItem field, string key, object? argument = null)
    {
        field.ClearHints();
        field.SetHintItem(CreateHint(field, key, argument));
    }
}
