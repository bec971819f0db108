using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.Demorgan;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Introduction;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.MainMenu.View.Welcome;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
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
