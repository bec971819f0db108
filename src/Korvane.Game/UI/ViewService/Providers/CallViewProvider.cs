/*
 * Closes CallView in the withdrawing manner: hidden during loading, it never opens.
 */
using Korvane.Game.UI.Phone;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class CallViewProvider : BaseViewProvider<CallView>
{
    protected override EViewHideManner HideManner => EViewHideManner.Withdrawing;
}
