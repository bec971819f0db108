namespace Korvane.Game.Core.Player;

/// <summary>Somebody whose steps another can follow, like an officer who leads a prisoner away.</summary>
public interface IInputSource
{
    Vector3 MovementDirection { get; }
}
