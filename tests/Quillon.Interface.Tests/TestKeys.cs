/*
 * Builds an InputSystem with a fixed set of maps, actions and key paths. Each AddMap call starts a
 * map, the calls chained to it add its actions, and its flags say what mutes it. Some keys sit in
 * several maps: keyboard/w is in UI, Player and Vehicle, so one press can concern all three.
 */
using Quillon.Input;

namespace Quillon.Interface.Tests;

/// <summary>The keys of a small game: an action of each kind, and what screens and the cursor ask for.</summary>
internal static class TestKeys
{
    public static InputSystem Create(Host host)
    {
        var input = new InputSystem(host);
        // Enabled is set for this map alone; the others keep the state that AddMap gives them.
        input.AddMap("UI")
            .Add("Point", InputKind.Position, "mouse/position", "touch/position")
            .Add("Navigate", InputKind.Change, "keyboard/w, keyboard/s, keyboard/a, keyboard/d")
            .Add("Click", InputKind.Change, "mouse/left", "touch/press")
            .Enabled = true;
        input.AddMap("Camera", isMutedWhileTyping: true)
            .AddLook("Look", "mouse/delta", "screen/look", "gamepad/rightStick");
        input.AddMap("Player", isMutedWhileTyping: true, isMutedByScreens: true)
            .Add("Move", InputKind.Held, "keyboard/w, keyboard/s, keyboard/a, keyboard/d")
            .Add("Sprint", InputKind.Held, "keyboard/leftShift")
            .Add("Jump", InputKind.Press, "keyboard/space", "gamepad/south")
            .AddAimed("Action", InputKind.Held, "mouse/left")
            .AddAimed("Aim", InputKind.Held, "mouse/right");
        input.AddMap("Shared", isMutedWhileTyping: true, isMutedByScreens: true)
            .Add("Phone", InputKind.Press, "keyboard/p");
        // Without isMutedByScreens, unlike Player: a screen that mutes Move leaves Throttle alone,
        // though both use keyboard/w.
        input.AddMap("Vehicle", isMutedWhileTyping: true)
            .Add("Throttle", InputKind.Polled, "keyboard/w", "gamepad/rightTrigger")
            .Add("LeftIndicator", InputKind.Press, "gamepad/dpadLeft");
        input.AddMap("Admin")
            .Add("HistoryPrevious", InputKind.Press, "keyboard/up");
        input.AddMap("Dev")
            .Add("Alt", InputKind.Held, "keyboard/leftAlt");
        return input;
    }
}
