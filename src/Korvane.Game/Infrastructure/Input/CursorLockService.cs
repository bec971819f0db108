using Quillon.Input;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>
/// Looking around and clicking exclude each other: while the cursor is free, the camera rests. Screens that want the
/// cursor say so themselves, see <see cref="Quillon.Interface.Canvas.FreesCursor"/>, and those beside which one looks round, too.
/// </summary>
public sealed class CursorLockService(IInputService input, CursorRule? cursor = null) : IScopeStart, IDisposable
{
    private static readonly Type[] Camera = [typeof(ICameraInputMap)];

    private IDisposable? _forced; // null while nobody insists on a free cursor

    public void OnScopeStart()
    {
        input.ToggleInputMap<IDevInputMap>(true); // Alt belongs to it
        cursor?.RestsCamera = false;
        cursor?.Changed += Apply;
        Apply();
    }

    public void Dispose()
    {
        cursor?.Changed -= Apply;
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
        if (cursor is { IsCameraOn: false })
            input.AddInputBlock(this, Camera);
        else
            input.RemoveInputBlock(this);
    }
}
