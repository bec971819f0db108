using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.MainMenu.Hints;

namespace Korvane.Game.UI.MainMenu;

/// <summary>Says once why the last connection ended, unless the player wanted it to.</summary>
public sealed class DisconnectNotice(DisconnectReasonHolder reasons, HintService hints)
{
    public void Show()
    {
        if (!reasons.TryConsume(out var reason, out var details) || reason == EDisconnectReason.UserRequested)
            return;

        if (details.IsEmpty)
            hints.CreateHintLocalizedPopup(ENotificationType.Error, DisconnectReasonKeys.Resolve(reason));
        else if (details.IsLocalizationKey)
            hints.CreateHintLocalizedPopup(ENotificationType.Error, details.Value!, details.Arguments ?? []);
        else
            hints.CreateHintPopup(ENotificationType.Error, details.Value!);
    }
}
