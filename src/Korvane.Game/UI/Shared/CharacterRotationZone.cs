using Quillon.Interface;

namespace Korvane.Game.UI.Shared;

/// <summary>Dragging over it turns whoever stands behind.</summary>
public sealed class CharacterRotationZone : Panel
{
    public CharacterRotationZone()
    {
        CatchesPointer = true;
        On(PointerKind.Drag, data => Dragged?.Invoke(data.Delta.X, data.Delta.Y));
    }

    /// <summary>The pixels moved since the last time.</summary>
    public event Action<float, float>? Dragged;
}
