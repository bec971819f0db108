using Autofac;
using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.PlayerIndicators;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.Core.Weapon.UI;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.AnimationPlaying;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.DeathScreen;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Map.MapPresenters;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.Menu.Settings;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.Progress;
using Korvane.Game.UI.VehiclePassport;
using Korvane.Game.UI;
using Korvane.Game.UI.ViewService;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>The game's screens and those who fill them.</summary>
public sealed class GameViewRegistrar : IRegistrar
{
    public void Register(ContainerBuilder builder)
    {
        RegisterServices(builder);
        RegisterPresenters(builder);
    }

    public void RegisterMessages(ContainerBuilder builder)
    {
        builder.RegisterBroker<AlertMessage>();
    }

    private static void RegisterServices(ContainerBuilder builder)
    {
        builder.RegisterScoped<PopUpService>();
        builder.RegisterScopedService<FriendshipService>();
        builder.RegisterService<NicknamesService>();
        builder.RegisterScoped<DestinationPointerService>();
        builder.RegisterScoped<TogglePlayerViewsService>();
        builder.RegisterService<CursorLockService>();
        builder.RegisterService<GameViewService>();
        builder.RegisterService<AlertService>();
        builder.RegisterService<PlayerIndicatorsService>();
        builder.RegisterService<StandaloneHotkeysService>();
        builder.RegisterService<MapPathService>();
        builder.RegisterScopedService<ScreenKeys>();
        builder.RegisterScoped<MapSystem>();
        builder.RegisterService<CommonOrdersService>();
    }

    private static void RegisterPresenters(ContainerBuilder builder)
    {
        builder.RegisterService<LabelsPresenter>();
        builder.RegisterService<MiniMapViewPresenter>();
        builder.RegisterService<MiniMapMarksPresenter>();
        builder.RegisterService<MenuViewPresenter>();
        builder.RegisterService<SettingsPresenter>();
        builder.RegisterService<KeyHintsPresenter>();
        builder.RegisterService<NicknamesPresenter>();
        builder.RegisterService<DamageIndicatorPresenter>();
        builder.RegisterService<AnimationPlayingViewPresenter>();
        builder.RegisterService<StopAnimationPlayingPresenter>();
        builder.RegisterService<VehicleViewPresenter>();
        builder.RegisterService<VehiclePassportService>();
        builder.RegisterService<CarControlsManager>();
        builder.RegisterService<DestinationPointerPresenter>();
        builder.RegisterService<DeathScreenPresenter>();
        builder.RegisterService<ProgressService>();
        builder.RegisterService<ContextMenuService>();
    }
}
