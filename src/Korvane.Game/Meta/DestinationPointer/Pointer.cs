namespace Korvane.Game.Meta.DestinationPointer;

/// <summary>A place that a sign on the screen leads to.</summary>
public sealed class Pointer
{
    private Vector3 _position;
    private Transform? _transform; // what a moving one follows
    private bool _isDynamic;

    public Pointer(Vector3 position, Transform? transform = null, bool isDynamic = false) => SetData(position, transform, isDynamic);

    /// <summary>Where the way leads, when this is only its next place; null for a goal itself.</summary>
    public Vector3? Goal { get; set; }

    public void SetData(Vector3 position, Transform? transform, bool isDynamic) =>
        (_position, _transform, _isDynamic) = (position, transform, isDynamic);

    public Vector3 GetPosition()
    {
        if (!_isDynamic)
            return _position;
        return _transform is { Object.IsDestroyed: false } ? _transform.Position : default;
    }
}
