/*
 * Opens and closes CashMachineView with the plain hide manner.
 */
using Korvane.Game.UI.CashMachine;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class CashMachineViewProvider : BaseViewProvider<CashMachineView>;
