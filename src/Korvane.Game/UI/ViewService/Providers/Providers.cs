using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.Demorgan;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Introduction;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.MainMenu.View.Welcome;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.Progress;
using Korvane.Game.UI.Spawn;

namespace Korvane.Game.UI.ViewService.Providers;

// One line for each screen. How it behaves among the others is said in the list of the game's screens.

public sealed class NotificationViewProvider : BaseViewProvider<NotificationView>;
public sealed class PopUpViewProvider : BaseViewProvider<PopUpView>;
public sealed class RagdollViewProvider : BaseViewProvider<BaseView>;
public sealed class ActionInputViewProvider : InputViewProvider<ActionInputView, IPlayerInputMap>;
public sealed class SharedInputViewProvider : InputViewProvider<SharedInputView, ISharedInputMap>;
public sealed class VehicleDriverViewProvider : InputViewProvider<VehicleView, IVehicleInputMap>;
public sealed class LabelsViewProvider : BaseViewProvider<LabelsView>;
public sealed class SpawnViewProvider : BaseViewProvider<SpawnView>;
public sealed class DemorganViewProvider : BaseViewProvider<DemorganView>;
public sealed class IntroductionViewProvider : BaseViewProvider<IntroductionView>;
public sealed class WelcomeViewProvider : BaseViewProvider<WelcomeView>;
public sealed class AuthorizationViewProvider : BaseViewProvider<AuthorizationView>;
public sealed class LobbyViewProvider : BaseViewProvider<LobbyView>;
public sealed class CreationRoomViewProvider : BaseViewProvider<CreationRoomView>;
public sealed class EffectViewProvider : BaseViewProvider<EffectView>;
public sealed class LookInputViewProvider : InputViewProvider<LookInputView, ICameraInputMap>;
public sealed class VoiceInputViewProvider : BaseViewProvider<VoiceInputView>;
public sealed class RadioInputViewProvider : BaseViewProvider<RadioInputView>;
public sealed class PlayerIndicatorsViewProvider : BaseViewProvider<PlayerIndicatorView>;
public sealed class CrosshairViewProvider : BaseViewProvider<CrosshairView>;
public sealed class DestinationPointerViewProvider : BaseViewProvider<DestinationPointerView>;
public sealed class MiniMapViewProvider : BaseViewProvider<MiniMapView>;
public sealed class AlertViewProvider : BaseViewProvider<AlertView>;
public sealed class DeathScreenViewProvider : BaseViewProvider<DeathScreenView>;
public sealed class ProgressViewProvider : BaseViewProvider<ProgressView>;
public sealed class ColorPickerViewProvider : BaseViewProvider<ColorPickerView>;
