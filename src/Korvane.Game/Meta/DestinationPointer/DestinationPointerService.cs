namespace Korvane.Game.Meta.DestinationPointer;

/// <summary>Signs on the screen that lead to places. Each owner, named by its class, has one group of them.</summary>
public sealed class DestinationPointerService
{
    private readonly List<Type> _pointerOwners = [];

    public event Action<Type, Pointer[]>? PointersCreated;
    public event Action<Type>? PointersRemoving;

    /// <summary>Instead of those that the owner has set before.</summary>
    public void SetPointers(Type owner, params Vector3[] positions)
    {
        RemovePointers(owner);
        _pointerOwners.Add(owner);
        PointersCreated?.Invoke(owner, Array.ConvertAll(positions, position => new Pointer(position)));
    }

    public void RemovePointers(Type owner)
    {
        if (_pointerOwners.Remove(owner))
            PointersRemoving?.Invoke(owner);
    }
}
