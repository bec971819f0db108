namespace Korvane.Game.Core.Weapon;

/// <summary>The rounds in a weapon. A new one is empty: whoever knows what the bag says fills it.</summary>
public sealed class AmmoClip(int capacity)
{
    /// <summary>How full it is, 0..1.</summary>
    public event Action<float>? Changed;

    public int Capacity { get; private set; } = capacity;
    public int Count { get; private set; }
    public bool IsEmpty => Count == 0;
    public bool IsFull => Count == Capacity;
    public float Normalized => Math.Clamp((float)Count / Capacity, 0, 1);

    public void SetCount(int count)
    {
        Count = count;
        Changed?.Invoke(Normalized);
    }

    /// <summary>Not from an empty one.</summary>
    public void Spend() => SetCount(Count - 1);

    public void SetCapacity(int capacity) => Capacity = capacity;
}
