using Quillon.Input;
using Quillon.Interface.Pointer;

namespace Quillon.Interface.Keys;

/// <summary>
/// What the last key has begun. Like a double click, a double press is about that, and so is a key that stays down: what has come up since
/// doesn't hear it.
/// </summary>
internal sealed class KeyPress(InterfaceSystem system)
{
    private readonly DoubleClick _click = new();
    private readonly List<Widget> _known = []; // what Enter could have clicked when it ended the typing
    private string? _key; // that clicked, unless another one came after it
    private bool _isTyped; // the key that went down last belongs to a text field
    private double _unheardTime = double.NaN; // when one was repeated for nobody; the sign that it writes comes in the same frame

    public void Begin(string key, Widget clicked, params ReadOnlySpan<Widget> known)
    {
        _key = key;
        _click.Begin(clicked, system.Now);
        _known.Clear();
        _known.AddRange(known);
    }

    /// <summary>Another key is no second half.</summary>
    public void EndUnless(string key)
    {
        if (key != _key)
            _key = null;
    }

    /// <summary>Nor is one after which something has been typed.</summary>
    public void Type() => (_key, _isTyped) = (null, true);

    /// <summary>Who goes back twice wants that, and so does who ends a line and sends the form.</summary>
    public bool IsFor(Widget widget, string key) =>
        key != _key || key is "escape" or "backspace" || _click.IsOver(system.Now) || _click.IsHeardBy(widget, _known.Contains(widget), system.Now);

    /// <summary>
    /// A key that stays down goes on typing, moving the focus or clicking the same. Otherwise that of the chat would write there, and that
    /// of the map close it again.
    /// </summary>
    public bool GoesOn(in InputSignal signal)
    {
        if (signal.Kind == InputSignalKind.Text)
            return system.Now != _unheardTime;

        var isTyping = system.Focus is ITypingTarget;
        if (!signal.IsHeld)
        {
            (_isTyped, _unheardTime) = (isTyping, double.NaN);
            return true;
        }

        if (signal.Key == _key)
        {
            _click.GoOn(system.Now);
            _known.Clear();
        }

        var isHeard = signal.Key switch
        {
            "up" or "down" or "left" or "right" or "tab" => true,
            "escape" => false, // one thing closes with each press
            var key => isTyping ? _isTyped : key == _key,
        };
        _unheardTime = isHeard ? double.NaN : system.Now;
        return isHeard;
    }
}
