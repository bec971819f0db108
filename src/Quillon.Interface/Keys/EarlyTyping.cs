using Quillon.Input;

namespace Quillon.Interface.Keys;

/// <summary>What somebody types while a screen is on its way, until it has a field for it.</summary>
internal sealed class EarlyTyping(InterfaceSystem system, KeyRouter keys, InputState input)
{
    private const double LastSeconds = 0.2; // a screen gets its content after it has opened

    private readonly List<InputSignal> _signals = [];
    private double _end; // nothing is kept after it
    private bool _isLetter; // the last key went down while something was on its way already, so it wasn't the one that asked for it

    /// <summary>In order, as soon as a field has the focus. Without one it is forgotten.</summary>
    public InputSignal[] Take()
    {
        if (IsScreenOnItsWay(system.KeyOwner))
            _end = system.Now + LastSeconds;
        if (_signals.Count == 0 || (system.Focus is not ITypingTarget && system.Now < _end))
            return [];

        InputSignal[] typed = system.Focus is ITypingTarget ? [.. _signals] : [];
        _signals.Clear();
        return typed;
    }

    /// <returns>False when it is for now.</returns>
    public bool Keep(in InputSignal signal)
    {
        var isWaiting = system.Focus is not ITypingTarget && (system.Now < _end || IsScreenOnItsWay(keys.FindScreen()));
        if (signal.Kind == InputSignalKind.Key)
            _isLetter = isWaiting;
        if (signal.Key == "escape")
            _signals.Clear();

        // Keys before the first letter mean nothing: another Enter would only ask again.
        if (!isWaiting || !(_signals.Count > 0 || (signal.Kind == InputSignalKind.Text && _isLetter)))
            return false;

        _signals.Add(signal);
        return true;
    }

    private bool IsScreenOnItsWay(Canvas? screen) =>
        screen is null ? system.IsScreenComing && input.Cursor != CursorMode.Locked : screen.KeepsTyping;
}
