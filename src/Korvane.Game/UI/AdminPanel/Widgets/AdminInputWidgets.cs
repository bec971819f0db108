/*
 * Provides labelled fields for numbers and text, where the base class handles the editing and each
 * subclass the parsing. Bind builds the field; when editing ends, a new valid value is stored and
 * passed to onChanged. SetValue stores and shows a value without calling onChanged. Numbers are
 * written and read in the invariant culture, so 1.5 means the same on each system.
 */
using System.Globalization;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Widgets;

/// <summary>A field for one value. It tells what was typed when the player has finished; what makes no sense goes back to the value before.</summary>
public abstract class AdminInputWidget<T> : AdminWidget
{
    private TextInput? _input; // null before it is bound
    private T _current = default!; // set with it

    protected virtual InputContent Content => InputContent.Integer;

    public void Bind(string label, T initial, Action<T> onChanged, string placeholder)
    {
        // Binding again replaces the field instead of adding a second one.
        Object.DestroyChildren();
        _input = new TextInput("", Content) { UntypedKey = "backquote" };
        _input.Ended += text =>
        {
            // With 5 stored, "abc" brings back 5, "5" does nothing, and "7" is stored before
            // onChanged runs, so a handler may correct it through SetValue.
            if (!TryParse(text, out var value))
                SetValue(_current);
            else if (!EqualityComparer<T>.Default.Equals(value, _current)) // leaving a field changes nothing
                onChanged(_current = value);
        };
        Add(Name(label));
        Add(_input.Growing());
        Add(new Label { Text = placeholder, Role = TextRole.Caption });
        SetValue(initial);
    }

    public void SetValue(T value)
    {
        _current = value;
        // Before Bind there is no field to write to, and the stored value is later replaced by the
        // initial one.
        _input?.SetSilently(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
    }

    protected abstract bool TryParse(string text, out T value);
}

public sealed class AdminFloatInputWidget : AdminInputWidget<float>
{
    protected override InputContent Content => InputContent.Decimal;

    /// <summary>
    /// NaN and infinity can be parsed as floats, so they are refused separately.
    /// </summary>
    protected override bool TryParse(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);
}

public sealed class AdminIntInputWidget : AdminInputWidget<int>
{
    protected override bool TryParse(string text, out int value) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}

public sealed class AdminUIntInputWidget : AdminInputWidget<uint>
{
    /// <summary>
    /// Negative numbers such as -1 don't parse, so the old value returns.
    /// </summary>
    protected override bool TryParse(string text, out uint value) => uint.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}

public sealed class AdminTextInputWidget : AdminInputWidget<string>
{
    protected override InputContent Content => InputContent.Standard;

    protected override bool TryParse(string text, out string value)
    {
        // Any text is valid, even an empty one.
        value = text;
        return true;
    }
}
