using System.Numerics;
using Quillon.Maths;

namespace Korvane.Plan;

/// <summary>Numbers that look random but belong to a place, so that parts of the city can be built in any order.</summary>
internal struct Chance(int a, int b = 0)
{
    private uint _state = Noise.Scatter((uint)a * 0x9E3779B1u ^ Noise.Scatter((uint)b + 0x85EBCA77u));

    public Chance(Vector2 place, int salt = 0) : this((int)MathF.Round(place.X * 4) + salt * 7919, (int)MathF.Round(place.Y * 4)) { }

    /// <summary>0 included, 1 left out.</summary>
    public float Next()
    {
        _state += 0x9E3779B9u;
        return (Noise.Scatter(_state) >> 8) * (1f / (1 << 24));
    }

    public float Range(float from, float to) => from + (to - from) * Next();
    public int Below(int count) => (int)(Next() * count);
    public bool Is(float probability) => Next() < probability;
    public T Pick<T>(IReadOnlyList<T> items) => items[Below(items.Count)];
}
