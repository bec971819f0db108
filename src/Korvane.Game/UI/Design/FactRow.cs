using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>The name of a fact at the left, the fact at the right: a text, or any widget that is added.</summary>
public sealed class FactRow : Row
{
    private readonly Label _name;
    private readonly Label _value = new() { Role = TextRole.Number, MaxLines = 1, Visible = false }; // or it would take room beside a widget

    public FactRow(string key) : base(gap: 16)
    {
        Add(_name = new Label(key) { Color = Palette.Dim, Grow = 1 });
        Add(_value);
    }

    /// <summary>For a fact that another name suits now.</summary>
    public void Rename(string key) => _name.SetKey(key);

    /// <summary>A ready text, not a key.</summary>
    public string Value
    {
        get => _value.Text;
        set => (_value.Text, _value.Visible) = (value, true);
    }

    /// <summary>Such as "_kgFormatted" and 2.5f.</summary>
    public FactRow ShowKey(string key, params object[] arguments)
    {
        _value.SetKey(key, arguments);
        _value.Visible = true;
        return this;
    }
}
