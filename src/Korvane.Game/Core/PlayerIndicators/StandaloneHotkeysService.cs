using Korvane.Game.Infrastructure;
using Korvane.Game.Infrastructure.Input;
using Quillon.Interface;
using Quillon.Scopes;

namespace Korvane.Game.Core.PlayerIndicators;

/// <summary>
/// Alt and V hide the HUD, for pictures, and bring it back. So does any screen that takes the keys: nobody would know what
/// holds them.
/// </summary>
public sealed class StandaloneHotkeysService(IInputService input, TogglePlayerViewsService views, InterfaceSystem screens) : IScopeStart, IUpdate, IDisposable
{
    private readonly IDevInputMap _keys = input.GetInputMap<IDevInputMap>();
    private Canvas? _screen; // that had the keys a frame ago
    private bool _hasHidden; // others may hide the HUD, too, and want it to stay so

    public void OnScopeStart() => _keys.VPerformed += OnV;

    public void Dispose() => _keys.VPerformed -= OnV;

    public void Update(float delta)
    {
        var hasOpened = screens.KeyOwner is { } screen && screen != _screen;
        _screen = screens.KeyOwner;
        if (hasOpened && _hasHidden)
            Show(true);
    }

    private void OnV()
    {
        if (_keys.AltPressed)
            Show(!views.AreViewsShown);
    }

    private void Show(bool isShown)
    {
        _hasHidden = !isShown;
        views.ToggleViews(isShown);
    }
}
