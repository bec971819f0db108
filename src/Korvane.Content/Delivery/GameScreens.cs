using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.Demorgan;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Introduction;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.MainMenu.View.Welcome;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Menu.Settings;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.Progress;
using Korvane.Game.UI.RadialMenu;
using Korvane.Game.UI.Spawn;
using Korvane.Game.UI.VehiclePassport;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Game.UI.ViewService.Providers.Menu;
using Korvane.Game.UI.VoiceChat;
using Quillon;
using Quillon.Assets;
using static Korvane.Game.UI.ViewService.EViewSortingOrder;

namespace Korvane.Content.Delivery;

/// <summary>Every screen with its layer and its manners, one line for each, in the list of the scope that opens it.</summary>
public static class GameScreens
{
    // What stays in sight when somebody lies on the ground.
    private static readonly Type[] StaysWhenDown = [typeof(LookInputViewProvider), typeof(MiniMapViewProvider)];

    private static readonly ScreenRow[] MenuRows =
    [
        Row<IntroductionViewProvider, IntroductionView>(Center, new() { IsFullscreen = true, IsAlwaysRelease = true }),
        Row<WelcomeViewProvider, WelcomeView>(Center, new() { IsFullscreen = true }),
        Row<AuthorizationViewProvider, AuthorizationView>(Center, new() { IsFullscreen = true }),
        Row<SettingsViewProvider, SettingsView>(UpperCenter, new() { IsAnimated = true }),
        Row<LobbyViewProvider, LobbyView>(Center, new() { IsFullscreen = true }),
        Row<CreationRoomViewProvider, CreationRoomView>(Center, new() { IsFullscreen = true, IsAlwaysRelease = true }),
        Row<NotificationViewProvider, NotificationView>(UpperTop, new() { IsDisplayIgnore = true }),
        Row<ColorPickerViewProvider, ColorPickerView>(UpperCenter, new() { IsAnimated = true, IsAlwaysCached = true }),
    ];

    private static readonly ScreenRow[] GameRows =
    [
        Row<NotificationViewProvider, NotificationView>(UpperTop, new() { IsAlwaysCached = true, IsDisplayIgnore = true }),
        Row<PopUpViewProvider, PopUpView>(Top, new() { IsAlwaysCached = true, IsDisplayIgnore = true }),
        Row<RagdollViewProvider, BaseView>(Center, new() { IsFullscreen = true, Spared = StaysWhenDown }),
        Row<LabelsViewProvider, LabelsView>(LowerBackground),
        Row<ActionInputViewProvider, ActionInputView>(Bottom, new() { IsAlwaysCached = true }),
        Row<SharedInputViewProvider, SharedInputView>(Bottom, new() { IsAlwaysCached = true }),
        Row<VehicleDriverViewProvider, VehicleView>(Bottom, new() { IsAlwaysCached = true }),
        Row<DemorganViewProvider, DemorganView>(Bottom, new() { IsAnimated = true }),
        Row<VehiclePassportViewProvider, VehiclePassportView>(Center, new() { IsFullscreen = true, IsAnimated = true }),
        Row<CarControlsViewProvider, CarControlsView>(Center, new() { IsAnimated = true }),
        Row<RadialMenuViewProvider, RadialMenuView>(UpperBottom, new() { IsAnimated = true, IsAlwaysCached = true }),
        Row<SettingsViewProvider, SettingsView>(UpperCenter, new() { IsAnimated = true }),
        Row<MenuViewProvider, MenuView>(Center, new() { IsAnimated = true }),
        Row<KeyHintsViewProvider, KeyHintsView>(Background),
        Row<SpawnViewProvider, SpawnView>(Center, new() { IsFullscreen = true }),
        Row<LookInputViewProvider, LookInputView>(LowerBackground, new() { IsAlwaysCached = true }),
        Row<VoiceInputViewProvider, VoiceInputView>(Bottom, new() { IsAlwaysCached = true }),
        Row<RadioInputViewProvider, RadioInputView>(Bottom),
        Row<PlayerIndicatorsViewProvider, PlayerIndicatorView>(Background, new() { IsAlwaysCached = true }),
        Row<MiniMapViewProvider, MiniMapView>(Background, new() { IsAlwaysCached = true }),
        Row<CrosshairViewProvider, CrosshairView>(Background),
        Row<DestinationPointerViewProvider, DestinationPointerView>(LowerBackground),
        Row<ProgressViewProvider, ProgressView>(UpperBottom, new() { IsAnimated = true }),
        Row<DeathScreenViewProvider, DeathScreenView>(Center, new() { IsFullscreen = true, IsAnimated = true, Spared = StaysWhenDown }),
        Row<AlertViewProvider, AlertView>(Bottom, new() { IsAlwaysCached = true, IsDisplayIgnore = true }),
        Row<AnimationPlayingViewProvider, AnimationPlayingView>(Center,
            new() { IsFullscreen = true, IsAnimated = true, Spared = [typeof(LookInputViewProvider)] }),
        Row<StopAnimationPlayingViewProvider, StopAnimationPlayingView>(Bottom, new() { IsAnimated = true }),
        Row<NicknamesViewProvider, NicknamesView>(LowerBackground),
        Row<VoiceIndicatorsViewProvider, VoiceIndicatorsView>(LowerBackground, new() { IsAlwaysCached = true }),
        Row<EffectViewProvider, EffectView>(LowerForeground, new() { IsAlwaysCached = true, IsDisplayIgnore = true }),
        Row<ContextMenuViewProvider, ContextMenuView>(UpperCenter, new() { IsAnimated = true, IsAlwaysCached = true, IsDisplayIgnore = true }),
        Row<ColorPickerViewProvider, ColorPickerView>(UpperCenter, new() { IsAnimated = true, IsAlwaysCached = true }),
    ];

    private static readonly ScreenRow[] AllMenuRows = [.. MenuRows, .. FeatureContents.All.SelectMany(feature => feature.MenuScreens)];
    private static readonly ScreenRow[] AllGameRows = [.. GameRows, .. FeatureContents.All.SelectMany(feature => feature.Screens)];

    public static ViewProviderFactoryConfig Menu { get; } = ConfigOf(AllMenuRows);
    public static ViewProviderFactoryConfig Game { get; } = ConfigOf(AllGameRows);

    public static void AddTo(AssetSystem assets)
    {
        foreach (var row in AllMenuRows.Concat(AllGameRows).DistinctBy(row => row.Config.ViewReference))
            assets.Register(row.Config.ViewReference.Id, row.Template);
    }

    public static ScreenRow Row<TProvider, TView>(EViewSortingOrder order, ViewProviderConfig? manners = null)
        where TProvider : BaseViewProvider<TView> where TView : BaseView, new()
    {
        // By the provider, because several may show the plain view.
        var config = (manners ?? new()) with { ViewReference = AssetKeys.Of<TProvider>(), SortOrder = order };
        return new(typeof(TProvider), config, new Template(typeof(TView).Name, () => new TView().Object));
    }

    private static ViewProviderFactoryConfig ConfigOf(ScreenRow[] rows) =>
        new() { Configs = rows.ToDictionary(row => row.Provider, row => row.Config) };
}
