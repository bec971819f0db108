using Korvane.Game.Infrastructure;
using Korvane.Game.Infrastructure.Input;
using Quillon.Scopes;

namespace Korvane.Game.Core.PlayerIndicators;

/// <summary>Alt and V hide the HUD, for pictures, and bring it back.</summary>
public sealed class StandaloneHotkeysService(IInputService input, TogglePlayerViewsService views) : IScopeStart, IDisposable
{
    private readonly IDevInputMap _keys = input.GetInputMap<IDevInputMap>();

    public void OnScopeStart() => _keys.VPerformed += OnV;

    public void Dispose() => _keys.VPerformed -= OnV;

    private void OnV()
    {
        if (_keys.AltPressed)
            views.ToggleViews(!views.AreViewsShown);
    }
}
