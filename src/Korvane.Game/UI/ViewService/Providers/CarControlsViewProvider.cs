/*
 * Binds CarControlsView, from the vehicle code, to the common screen steps.
 */
using Korvane.Game.Core.Vehicle.ControlConfig;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class CarControlsViewProvider : BaseViewProvider<CarControlsView>;
