/*
 * Joins the page of other settings to its service while a view is attached. Attach loads the page
 * and then subscribes in both directions; Detach undoes the same three subscriptions. Set sends a
 * switch to the service method that belongs to it.
 */
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using static Korvane.Game.UI.Menu.Settings.Views.Other.EOtherSettingsToggleType;

namespace Korvane.Game.UI.Menu.Settings.Views.Other;

public sealed class OtherSettingsPresenter(IOtherSettingsService settings, IViewService views)
    : Presenter<SettingsView>(views.GetViewProvider<SettingsViewProvider>())
{
    protected override void Attach(SettingsView view)
    {
        view.Other.Load(settings.GetValue);
        view.Other.LocalizationChanged += settings.ChangeLocalization;
        view.Other.ToggleSet += Set;
        // This value can change without its switch being touched: ApplyGraphicsPreset turns it off
        // when a higher preset is chosen, and the open page has to follow.
        settings.UseShortWorldDistanceChanged += view.Other.LoadShortDistance;
    }

    protected override void Detach(SettingsView view)
    {
        view.Other.LocalizationChanged -= settings.ChangeLocalization;
        view.Other.ToggleSet -= Set;
        settings.UseShortWorldDistanceChanged -= view.Other.LoadShortDistance;
    }

    private void Set(EOtherSettingsToggleType toggle, bool isOn)
    {
        // The last arm serves Shadows, and would also take a new toggle that gets no arm of its
        // own.
        Action<bool> set = toggle switch
        {
            QuestOverlay => settings.SetQuestOverlay,
            CheckFPS => settings.SetFPSCheck,
            MarkersOrder => settings.SetMarkersOrder,
            ChatMessageTime => settings.SetChatMessageTime,
            UseVehicleReflective => settings.SetUseVehicleReflective,
            UseShortWorldDistance => settings.SetUseShortWorldDistance,
            _ => settings.SetShadowsEnabled,
        };
        set(isOn);
    }
}
