/*
 * Turns the actions of the "UI" group into C# events and two values that can be read at any time.
 * The constructor ties each action to its event through Hear, and the lambdas look the event up
 * when the input comes, so screens may subscribe later. An event without listeners is simply
 * passed over.
 */
using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>What screens hear.</summary>
public interface IUIInputMap : IInputMap
{
    event Action<Vector2>? PointPerformed;
    event Action<Vector2>? NavigatePerformed;
    event Action<Vector2>? ScrollPerformed;
    event Action? SubmitStarted;
    event Action<Vector2>? ScrollValuePerformed;
    event Action? CancelPerformed;
    event Action? PressStarted;
    event Action? PressCanceled;
    Vector2 Scroll { get; }
    Vector2 PointerPosition { get; }
}

public sealed class UIInputMap : BaseInputMap, IUIInputMap
{
    /// <summary>
    /// Kept because their current vectors are also read between events, through PointerPosition and
    /// Scroll.
    /// </summary>
    private readonly InputAction _point, _scroll;

    public UIInputMap(InputSystem input) : base(input["UI"])
    {
        _point = Hear("Point", input => PointPerformed?.Invoke(input.Value));
        Hear("Navigate", input => NavigatePerformed?.Invoke(input.Value));
        _scroll = Hear("ScrollWheel", input => ScrollPerformed?.Invoke(input.Value));
        Hear("Submit", _ => SubmitStarted?.Invoke());
        Hear("ScrollWheelValue", input => ScrollValuePerformed?.Invoke(input.Value));
        Hear("Cancel", _ => CancelPerformed?.Invoke());
        // One action feeds two events: IsPressed picks PressStarted when true and PressCanceled
        // when false.
        Hear("Click", input => (input.IsPressed ? PressStarted : PressCanceled)?.Invoke());
    }

    public event Action<Vector2>? PointPerformed;
    public event Action<Vector2>? NavigatePerformed;
    public event Action<Vector2>? ScrollPerformed;
    public event Action? SubmitStarted;
    public event Action<Vector2>? ScrollValuePerformed;
    public event Action? CancelPerformed;
    public event Action? PressStarted;
    public event Action? PressCanceled;

    public Vector2 Scroll => _scroll.Vector;
    public Vector2 PointerPosition => _point.Vector;
}
