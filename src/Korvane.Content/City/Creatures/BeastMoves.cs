using System.Numerics;

namespace Korvane.Content.City;

/// <summary>All that an animal does which stays on the ground or on the water.</summary>
/// <param name="Speed">Metres a second.</param>
internal sealed record BeastMoves(Flip Standing, Flip Feeding, Flip Walking, float Speed)
{
    /// <summary>Its sound event; null for the silent ones.</summary>
    public string? Voice { get; init; }

    /// <summary>Metres at which it makes way for people.</summary>
    public float Shy { get; init; } = Stroll.UsualShyness;

    /// <summary>The box that nobody walks through; null for the small ones.</summary>
    public Vector3? Bulk { get; init; }
}
