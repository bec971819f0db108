namespace Korvane.Game.Meta.DestinationPointer;

/// <summary>Signs on the screen that lead to places. Each owner, named by its class, has one group of them.</summary>
public sealed class DestinationPointerService
{
    private readonly List<Type> _pointerOwners = [];

    public event Action<Type, Pointer[]>? PointersCreated;
    public event Action<Type>? PointersRemoving;

    /// <summary>Instead of those that the owner has set before.</summary>
    public void SetPointers(Type owner, params Vector3[] positions) => Set(owner, Array.ConvertAll(positions, static position => new Pointer(position)));

    /// <summary>One over the next place of the way.</summary>
    public void SetNext(Type owner, Vector3 next, Vector3 goal) => Set(owner, new Pointer(next) { Goal = next == goal ? null : goal });

    public void RemovePointers(Type owner)
    {
        if (_pointerOwners.Remove(owner))
            PointersRemoving?.Invoke(owner);
    }

    private void Set(Type owner, params Pointer[] pointers)
    {
        RemovePointers(owner);
        _pointerOwners.Add(owner);
        PointersCreated?.Invoke(owner, pointers);
    }
}
