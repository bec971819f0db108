using System.Globalization;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.MainMenu.Hints;

namespace Korvane.Game.UI.MainMenu;

/// <summary>Says once why the last connection ended, unless the player wanted it to.</summary>
public sealed class DisconnectNotice(DisconnectReasonHolder reasons, HintService hints, ILocalizationController texts)
{
    public void Show()
    {
        if (!reasons.TryConsume(out var reason, out var details) || reason == EDisconnectReason.UserRequested)
            return;

        if (details.IsEmpty)
            hints.CreateHintLocalizedPopup(ENotificationType.Error, DisconnectReasonKeys.Resolve(reason));
        else if (details.IsLocalizationKey)
            hints.CreateHintLocalizedPopup(ENotificationType.Error, details.Value!, Array.ConvertAll(details.Arguments ?? [], ReadMoment));
        else
            hints.CreateHintPopup(ENotificationType.Error, details.Value!);
    }

    /// <summary>The world writes moments as "2026-05-20 08:00:00Z", and they are read by the clock of this machine. All else stays.</summary>
    private string ReadMoment(string argument) => DateTime.TryParseExact(argument, "u", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var moment)
        ? moment.ToString("g", texts.GetCurrentCultureInfo()) : argument;
}
