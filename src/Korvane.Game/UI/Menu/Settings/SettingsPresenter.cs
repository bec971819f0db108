using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Menu.Settings;

/// <summary>The same in the lobby and in the city. Closing the screen saves.</summary>
public sealed class SettingsPresenter(
    IOtherSettingsService other, ISaveSettingsService saved, IViewService views)
    : Presenter<SettingsView>(views.GetViewProvider<SettingsViewProvider>())
{
    protected override void Attach(SettingsView view)
    {
        view.Fill(other.GetValue(EOtherSettingsToggleType.CheckFPS), other.GetValue(EOtherSettingsToggleType.UseShortWorldDistance),
            other.GetValue(EOtherSettingsToggleType.ChatMessageTime), other.UseVehicleReflective);
        view.LocalizationChanged += other.ChangeLocalization;
        view.FPSCheckSet += other.SetFPSCheck;
        view.UseShortWorldDistanceSet += other.SetUseShortWorldDistance;
        view.ChatMessageTimeSet += other.SetChatMessageTime;
        view.UseVehicleReflectiveSet += other.SetVehicleReflective;
        view.CloseButtonClicked += Screen.Hide;
    }

    protected override void Detach(SettingsView view)
    {
        view.LocalizationChanged -= other.ChangeLocalization;
        view.FPSCheckSet -= other.SetFPSCheck;
        view.UseShortWorldDistanceSet -= other.SetUseShortWorldDistance;
        view.ChatMessageTimeSet -= other.SetChatMessageTime;
        view.UseVehicleReflectiveSet -= other.SetVehicleReflective;
        view.CloseButtonClicked -= Screen.Hide;
        saved.SaveSettings();
    }
}
