namespace Korvane.Game.Meta.DestinationPointer;

/// <summary>Signs on the screen that lead to places. Each owner, named by its class, has one group of them.</summary>
public sealed class DestinationPointerService
{
    private readonly Dictionary<Type, Pointer[]> _pointers = [];

    public event Action<Type, Pointer[]>? PointersCreated;
    public event Action<Type>? PointersRemoving;

    /// <summary>Instead of those that the owner has set before.</summary>
    public void SetPointers(Type owner, params Vector3[] positions) => Set(owner, Array.ConvertAll(positions, static position => new Pointer(position)));

    /// <summary>One over the next place of the way. It moves on from there, since a new one at every step would flicker.</summary>
    public void SetNext(Type owner, Vector3 next, Vector3 goal)
    {
        if (_pointers.GetValueOrDefault(owner) is not [var pointer])
            Set(owner, pointer = new Pointer(next));
        pointer.SetData(next, transform: null, isDynamic: false);
        pointer.Goal = next == goal ? null : goal;
        PointersCreated?.Invoke(owner, _pointers[owner]); // the small map shows goals only, and a screen that has come meanwhile has no sign yet
    }

    public void RemovePointers(Type owner)
    {
        if (_pointers.Remove(owner))
            PointersRemoving?.Invoke(owner);
    }

    private void Set(Type owner, params Pointer[] pointers)
    {
        RemovePointers(owner);
        _pointers.Add(owner, pointers);
        PointersCreated?.Invoke(owner, pointers);
    }
}
