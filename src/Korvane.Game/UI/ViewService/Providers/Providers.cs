using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.Demorgan;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Menu.Settings;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.Progress;
using Korvane.Game.UI.RadialMenu;
using Korvane.Game.UI.Spawn;
using Korvane.Game.UI.VehiclePassport;
using Korvane.Game.UI.VoiceChat;

namespace Korvane.Game.UI.ViewService.Providers;

// One line for each screen. How it behaves among the others is said in the list of the game's screens.

public sealed class PopUpViewProvider : BaseViewProvider<PopUpView>;
public sealed class RagdollViewProvider : BaseViewProvider<BaseView>;
public sealed class ActionInputViewProvider : InputViewProvider<ActionInputView, IPlayerInputMap>;
public sealed class SharedInputViewProvider : InputViewProvider<SharedInputView, ISharedInputMap>;
public sealed class VehicleDriverViewProvider : InputViewProvider<VehicleView, IVehicleInputMap>;
public sealed class LabelsViewProvider : BaseViewProvider<LabelsView>;
public sealed class DemorganViewProvider : BaseViewProvider<DemorganView>;
public sealed class EffectViewProvider : BaseViewProvider<EffectView>;
public sealed class LookInputViewProvider : InputViewProvider<LookInputView, ICameraInputMap>;
public sealed class VoiceInputViewProvider : BaseViewProvider<VoiceInputView>;
public sealed class VoiceIndicatorsViewProvider : BaseViewProvider<VoiceIndicatorsView>;
public sealed class RadioInputViewProvider : BaseViewProvider<RadioInputView>;
public sealed class PlayerIndicatorsViewProvider : BaseViewProvider<PlayerIndicatorView>;
public sealed class CrosshairViewProvider : BaseViewProvider<CrosshairView>;
public sealed class DestinationPointerViewProvider : BaseViewProvider<DestinationPointerView>;
public sealed class MiniMapViewProvider : BaseViewProvider<MiniMapView>;
public sealed class AlertViewProvider : BaseViewProvider<AlertView>;
public sealed class DeathScreenViewProvider : BaseViewProvider<DeathScreenView>;
public sealed class VehiclePassportViewProvider : BaseViewProvider<VehiclePassportView>;
public sealed class CarControlsViewProvider : BaseViewProvider<CarControlsView>;
public sealed class ProgressViewProvider : BaseViewProvider<ProgressView>;
public sealed class AnimationPlayingViewProvider : BaseViewProvider<AnimationPlayingView>;
public sealed class StopAnimationPlayingViewProvider : BaseViewProvider<StopAnimationPlayingView>;
public sealed class ContextMenuViewProvider : BaseViewProvider<ContextMenuView>;
public sealed class NicknamesViewProvider : BaseViewProvider<NicknamesView>;

public sealed class SpawnViewProvider : BaseViewProvider<SpawnView>
{
    protected override EViewHideManner HideManner => EViewHideManner.Withdrawing;
}

public sealed class RadialMenuViewProvider : BaseViewProvider<RadialMenuView>
{
    protected override EViewHideManner HideManner => EViewHideManner.Hasty;
}
public sealed class SettingsViewProvider : BaseViewProvider<SettingsView>;
public sealed class MenuViewProvider : BaseViewProvider<MenuView>;
public sealed class KeyHintsViewProvider : BaseViewProvider<KeyHintsView>;
