using Korvane.Game.Infrastructure;
using Korvane.Game.Infrastructure.Input;
using Quillon.Interface;
using Quillon.Scopes;

namespace Korvane.Game.Core.PlayerIndicators;

/// <summary>
/// Alt and V hide the HUD, for pictures, and bring it back. So does any screen that takes the keys, and an open one can't be
/// hidden: nobody would know what holds them.
/// </summary>
public sealed class StandaloneHotkeysService(IInputService input, TogglePlayerViewsService views, InterfaceSystem screens) : IScopeStart, IUpdate, IDisposable
{
    private readonly IDevInputMap _keys = input.GetInputMap<IDevInputMap>();
    private bool _hasHidden; // others may hide the HUD, too, and want it to stay so

    public void OnScopeStart() => _keys.VPerformed += OnV;

    public void Dispose() => _keys.VPerformed -= OnV;

    public void Update(float delta)
    {
        if (_hasHidden && screens.KeyOwner is not null)
            Show(true);
    }

    private void OnV()
    {
        if (_keys.AltPressed && screens.KeyOwner is null)
            Show(!views.AreViewsShown);
    }

    private void Show(bool isShown)
    {
        _hasHidden = !isShown;
        views.ToggleViews(isShown);
    }
}
