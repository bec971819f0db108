using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Shared;

/// <summary>Dragging over it turns whoever stands behind, as a line tells.</summary>
public sealed class CharacterRotationZone : Panel
{
    /// <param name="hint">Where that line stands; null for the lower right corner.</param>
    public CharacterRotationZone(Place? hint = null)
    {
        (CatchesPointer, FollowsStick, PointerShape) = (true, true, PointerShape.Move);
        Add(new Row(gap: 8, padding: new Edges(12, 8))
        {
            Pieces.Icon(MaterialIconKind.Rotate3dVariant, 16), new DeviceHint("_looksTurn", "Camera/Look", "_looksTurnPad"),
        }.Painted(Surfaces.Chip).At(hint ?? Place.BottomRight(Pieces.Edge, Pieces.Edge)));
        On(PointerKind.Drag, data => Dragged?.Invoke(data.Delta.X, data.Delta.Y));
    }

    /// <summary>The pixels moved since the last time.</summary>
    public event Action<float, float>? Dragged;

    /// <summary>Up and down scrolls the list beside it.</summary>
    protected override bool FollowsDrag(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y);
}
