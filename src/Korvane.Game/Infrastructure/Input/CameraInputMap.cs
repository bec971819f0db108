/*
 * Offers the "Look" action in two ways: Look reads its present vector when asked, while
 * LookPerformed hands on the value of each input event. The base class ends the subscription that
 * Hear made.
 */
using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>Looking around.</summary>
public interface ICameraInputMap : IInputMap
{
    /// <summary>Pixels per second.</summary>
    Vector2 Look { get; }

    InputAction LookAction { get; }

    /// <summary>The pixels moved in this frame.</summary>
    event Action<Vector2>? LookPerformed;
}

public sealed class CameraInputMap : BaseInputMap, ICameraInputMap
{
    public CameraInputMap(InputSystem input) : base(input["Camera"]) =>
        LookAction = Hear("Look", input => LookPerformed?.Invoke(input.Value));

    public Vector2 Look => LookAction.Vector;
    public InputAction LookAction { get; }

    public event Action<Vector2>? LookPerformed;
}
