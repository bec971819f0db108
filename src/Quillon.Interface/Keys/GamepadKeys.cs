using Quillon.Input;

namespace Quillon.Interface.Keys;

/// <summary>Lets a gamepad press the keys that screens understand. A held direction repeats.</summary>
internal sealed class GamepadKeys(InputState input)
{
    /// <summary>These two mean something only while the <see cref="ScreenKeyboard"/> is open.</summary>
    public const string Blank = "padBlank", Finish = "padFinish";

    /// <summary>Erases on the keyboard, and otherwise takes a thing along or puts it down.</summary>
    public const string Carry = "padCarry";

    /// <summary>Goes to what lies over the game, and back.</summary>
    public const string Reach = "padReach";

    private const double FirstRepeat = 0.4, NextRepeat = 0.11;

    private readonly (InputControl Control, string Key)[] _buttons =
    [
        (input.Control("gamepad/dpadUp"), "up"), (input.Control("gamepad/dpadDown"), "down"),
        (input.Control("gamepad/dpadLeft"), "left"), (input.Control("gamepad/dpadRight"), "right"),
        (input.Control("gamepad/south"), "enter"), (input.Control("gamepad/east"), "escape"),
        (input.Control("gamepad/rightShoulder"), "tab"),
        (input.Control("gamepad/west"), Carry), (input.Control("gamepad/north"), Blank), (input.Control("gamepad/start"), Finish),
        (input.Control("gamepad/back"), Reach),
    ];

    private readonly InputControl _stick = input.Control("gamepad/leftStick");
    private string? _held;
    private Canvas? _screen; // on which it went down
    private double _nextTime;

    /// <summary>The key that goes down in this frame; null for none.</summary>
    /// <param name="screen">Which has the keys. Whoever is steering when it comes up doesn't choose on it.</param>
    /// <param name="isTyping">On the <see cref="ScreenKeyboard"/>.</param>
    public string? Read(double now, Canvas? screen, bool isTyping)
    {
        var held = FindHeld(out var isOnStick);
        var repeats = screen == _screen && (held is "up" or "down" or "left" or "right" || (held == Carry && isTyping));
        if (held == _held && (!repeats || now < _nextTime))
            return null;

        _nextTime = now + (held == _held ? NextRepeat : FirstRepeat);
        (_held, _screen) = (held, screen);
        return isOnStick && screen is { LetsPlayOn: true } ? null : held; // which is needed for walking or driving
    }

    private string? FindHeld(out bool isOnStick)
    {
        isOnStick = false;
        foreach (var (control, key) in _buttons)
        {
            if (control.IsPressed)
                return key;
        }

        if (!_stick.IsPressed)
            return null;

        isOnStick = true;
        var way = _stick.Value;
        return Math.Abs(way.X) > Math.Abs(way.Y) ? way.X > 0 ? "right" : "left" : way.Y > 0 ? "up" : "down";
    }
}
