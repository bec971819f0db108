/*
 * Exposes the "Player" map both as events and as values to poll. Actions registered through Hear
 * raise events, and some are also kept in fields for the properties; Shift, Crouch and Ascend are
 * only polled. Sprinting has state of its own: the Move and Sprint handlers share _runsOn, and the
 * Sprint property combines it with the button.
 */
using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>
/// What a person on foot does. "Action" and "Aim" come from a locked mouse only: clicks of a free cursor belong to the
/// screens.
/// </summary>
public interface IPlayerInputMap : IInputMap
{
    event Action<Vector2>? MovePerformed;
    event Action<bool>? SprintPerformed;
    event Action? JumpPerformed;
    event Action<bool>? ActionPerformed;
    event Action? InteractionPerformed;
    event Action? AimPerformed;
    event Action? SwitchPerformed;
    event Action? ReloadPerformed;
    Vector2 Move { get; }
    bool Sprint { get; }
    bool Jump { get; }
    bool Shift { get; }
    bool Crouch { get; }
    bool Ascend { get; }
}

public sealed class PlayerInputMap : BaseInputMap, IPlayerInputMap
{
    private readonly InputAction _move, _sprint, _jump, _shift, _crouch, _ascend;
    private bool _runsOn; // after a click of the stick, which nobody can hold while pushing it

    public PlayerInputMap(InputSystem input) : base(input["Player"])
    {
        _move = Hear("Move", input =>
        {
            // A zero vector ends the run; any other leaves the flag as it was. It changes before
            // the event, so a handler that reads Sprint sees the new state.
            _runsOn &= input.Value != default;
            MovePerformed?.Invoke(input.Value);
        });
        _sprint = Hear("Sprint", input =>
        {
            // Only a gamepad press flips the flag: the first turns it on, the release changes
            // nothing, a second press turns it off. SprintPerformed reports the bare button, so it
            // says false on release while Sprint may stay true.
            _runsOn ^= input is { IsPressed: true, Source.Device: "gamepad" };
            SprintPerformed?.Invoke(input.IsPressed);
        });
        _jump = Hear("Jump", _ => JumpPerformed?.Invoke());
        Hear("Action", input => ActionPerformed?.Invoke(input.IsPressed));
        Hear("Interaction", _ => InteractionPerformed?.Invoke());
        Hear("Aim", _ => AimPerformed?.Invoke());
        Hear("Switch", _ => SwitchPerformed?.Invoke());
        Hear("Reload", _ => ReloadPerformed?.Invoke());
        _shift = Get("Shift");
        _crouch = Get("Crouch");
        _ascend = Get("Ascend");
    }

    public event Action<Vector2>? MovePerformed;
    public event Action<bool>? SprintPerformed;
    public event Action? JumpPerformed;
    public event Action<bool>? ActionPerformed;
    public event Action? InteractionPerformed;
    public event Action? AimPerformed;
    public event Action? SwitchPerformed;
    public event Action? ReloadPerformed;

    public Vector2 Move => _move.Vector;
    public bool Sprint => _runsOn || _sprint.Value > 0;
    public bool Jump => _jump.Value > 0;
    public bool Shift => _shift.Value > 0;
    public bool Crouch => _crouch.Value > 0;
    public bool Ascend => _ascend.Value > 0;
}
