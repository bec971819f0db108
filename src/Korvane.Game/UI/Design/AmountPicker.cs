using System.Globalization;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>How many of something, step by step or typed.</summary>
public sealed class AmountPicker : Row
{
    private readonly TextInput _field = new(content: InputContent.Integer) { Width = 84 };
    private readonly Button _less, _more;
    private readonly int _step;
    private int _least, _most, _value;

    public AmountPicker(int least = 1, int most = 1, int step = 1) : base(gap: 8)
    {
        _step = Math.Max(1, step);
        Add(_less = new Button(Icons.Get(MaterialIconKind.Minus), () => Value -= _step));
        Add(_field);
        Add(_more = new Button(Icons.Get(MaterialIconKind.Plus), () => Value += _step));
        _field.Changed += OnTyped;
        _field.Ended += _ => ShowValue(); // what was typed may lie beyond the limits
        _field.Submitted += _ => Submitted?.Invoke();
        SetLimits(least, most);
    }

    /// <summary>Also while it is being typed.</summary>
    public event Action<int>? Changed;

    /// <summary>By Enter in the field.</summary>
    public event Action? Submitted;

    public int Value
    {
        get => _value;
        set
        {
            Choose(value);
            ShowValue();
        }
    }

    /// <summary>The player can type at once.</summary>
    public void Focus() => _field.Focus();

    /// <summary>A value beyond a new limit follows it.</summary>
    public void SetLimits(int least, int most)
    {
        (_least, _most) = (least, Math.Max(least, most));
        Value = _value;
    }

    private void OnTyped(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var amount))
            Choose(amount);
        else if (text.Length > 0)
            Choose(text.StartsWith('-') ? _least : _most); // too many digits
    }

    private void Choose(int value)
    {
        value = Math.Clamp(value, _least, _most);
        if (value == _value)
            return;

        _value = value;
        (_less.Interactable, _more.Interactable) = (value > _least, value < _most);
        Changed?.Invoke(value);
    }

    private void ShowValue()
    {
        _field.SetSilently(_value.ToString(CultureInfo.InvariantCulture));
        (_less.Interactable, _more.Interactable) = (_value > _least, _value < _most);
    }
}
