using Quillon.Input;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>
/// Looking around and clicking exclude each other: while the cursor is free, the camera rests. Screens that want the
/// cursor say so themselves, see <see cref="Quillon.Interface.Canvas.FreesCursor"/>.
/// </summary>
public sealed class CursorLockService(IInputService input, CursorRule? cursor = null) : IScopeStart, IDisposable
{
    private static readonly Type[] Camera = [typeof(ICameraInputMap)];

    private IDisposable? _forced; // null while nobody insists on a free cursor

    public void OnScopeStart()
    {
        input.ToggleInputMap<IDevInputMap>(true); // Alt belongs to it
        cursor?.RestsCamera = false;
        cursor?.FreeChanged += Apply;
        Apply();
    }

    public void Dispose()
    {
        cursor?.FreeChanged -= Apply;
        cursor?.RestsCamera = true;
        SetForced(false);
        input.RemoveInputBlock(this);
    }

    /// <summary>For what needs the cursor without being a screen.</summary>
    public void SetForced(bool forced)
    {
        if (forced == _forced is not null)
            return;

        _forced?.Dispose();
        _forced = forced ? cursor?.Hold(confines: true) : null;
    }

    private void Apply()
    {
        if (cursor is { IsFree: true, KeepsCameraOn: false })
            input.AddInputBlock(this, Camera);
        else
            input.RemoveInputBlock(this);
    }
}
