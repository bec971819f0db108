namespace Quillon.Input;

/// <summary>What the player holds in the hands.</summary>
public enum InputDevice
{
    Keyboard,
    Gamepad,
    Touch,
}
