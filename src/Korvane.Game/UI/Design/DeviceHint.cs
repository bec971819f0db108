using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>How something is done, where a gamepad does it by a button or stick of its own.</summary>
public sealed class DeviceHint : Row
{
    private readonly string _padKey;
    private string _key;
    private readonly KeyName _name;
    private readonly Label _text;

    /// <param name="key">For mouse and fingers; see <see cref="FingerKey"/>.</param>
    /// <param name="padAction">Map and name of what the gamepad's button or stick does, whose sign stands before <paramref name="padKey"/>.</param>
    public DeviceHint(string key, string padAction, string padKey, float size = 13) : base(gap: 8)
    {
        (_key, _padKey) = (key, padKey);
        Add(_name = new KeyName(padAction));
        Add(_text = new Label { Size = size, Glow = Color.Black.WithAlpha(0.5f) });
        Object.Add(new DeviceWatch(Refresh));
    }

    /// <summary>For fingers alone, where they do it otherwise.</summary>
    public string? FingerKey { get; init; }

    /// <summary>From now on, for mouse and fingers.</summary>
    public void Say(string key)
    {
        if (key == _key)
            return;

        _key = key;
        if (!_name.Visible)
            _text.SetKey(key);
    }

    private void Refresh(InputSystem input)
    {
        _name.Visible = input.State.Device == InputDevice.Gamepad;
        _text.SetKey(_name.Visible ? _padKey : input.State.Device == InputDevice.Touch ? FingerKey ?? _key : _key);
    }
}
