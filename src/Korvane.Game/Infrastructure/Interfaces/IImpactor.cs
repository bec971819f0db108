namespace Korvane.Game.Infrastructure.Interfaces;

/// <summary>Something heavy that can run into people and things.</summary>
public interface IImpactor
{
    Vector3 Position { get; }
    float Mass { get; }
    Vector3 Velocity { get; }
}
