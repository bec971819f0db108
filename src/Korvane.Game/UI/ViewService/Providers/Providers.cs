using Korvane.Game.Core.Labels;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.Demorgan;
using Korvane.Game.UI.GameViews;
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
