using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>
/// The key of an action, as it is printed on the device in use. It follows when the player takes up another device, and
/// goes away where fingers press the button itself.
/// </summary>
public sealed class KeyName : Row
{
    /// <summary>Nothing is printed on these, so every language has its own word.</summary>
    private static readonly Dictionary<string, string> Words = new()
    {
        ["Space"] = "_capSpace", ["Mouse"] = "_capMouse", ["Wheel"] = "_capWheel", ["LMB"] = "_capLeftButton", ["RMB"] = "_capRightButton",
    };

    private readonly string _action;
    private readonly Label _name = new() { Role = TextRole.Strong, Size = 12 };

    /// <param name="action">Map and name, such as "Player/Jump".</param>
    public KeyName(string action) : base(padding: new Edges(7, 2), justify: Justify.Center)
    {
        _action = action;
        (Height, MinWidth, Surface, CatchesPointer) = (24, 24, Surfaces.Key, false);
        Add(_name);
        Object.Add(new DeviceWatch(Refresh));
    }

    /// <summary>Off in a row of keys, which would have a hole where the device in use has none.</summary>
    public bool TakesRoomWithoutKey { get; init; } = true;

    /// <summary>Another way there, whose key is shown where the device in use has none for the action itself; null for none.</summary>
    public string? Otherwise { get; init; }

    /// <summary>Null where the device in use has none for that action.</summary>
    internal static InputBinding? FindKey(InputSystem input, string action) => input.State.Device is InputDevice.Touch ? null
        : input.Find(action).Bindings.FirstOrDefault(binding =>
            binding.Control.Device == "gamepad" == (input.State.Device == InputDevice.Gamepad) && binding.Control.Device != "screen");

    private void Refresh(InputSystem input)
    {
        var binding = FindKey(input, _action) ?? (Otherwise is null ? null : FindKey(input, Otherwise));
        Alpha = binding is null ? 0 : 1;
        Floats = binding is null && !TakesRoomWithoutKey;
        if (binding is not null && Words.TryGetValue(binding.Label, out var key))
            _name.SetKey(key);
        else
            _name.Text = binding?.Label ?? "";
    }
}
