using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Game.Infrastructure;

/// <summary>Takes away all screens or all keys at once, for pictures and for those who look after the city.</summary>
public sealed class TogglePlayerViewsService(IInputService input, IViewService views, InterfaceSystem screens) : IDisposable
{
    private readonly PlayerIndicatorsViewProvider _anyOfThem = views.GetViewProvider<PlayerIndicatorsViewProvider>();

    public bool AreViewsShown => screens.Unseen is null;

    public void Dispose() => ToggleViews(true);

    public void ToggleInput(bool enabled) => input.ToggleAllInputs(enabled);

    /// <summary>Nothing happens before the HUD is there.</summary>
    public void ToggleViews(bool enabled) => screens.Unseen = enabled ? null : _anyOfThem.View?.Object.Parent;
}
