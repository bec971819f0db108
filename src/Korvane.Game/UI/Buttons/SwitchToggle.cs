using Quillon.Interface;

namespace Korvane.Game.UI.Buttons;

/// <summary>A switch that can also be set without a movement, for a screen that is being filled.</summary>
public sealed class SwitchToggle(string key = "") : Switch(key)
{
    public event Action<bool>? ValueChanged
    {
        add => Changed += value;
        remove => Changed -= value;
    }

    /// <summary>Of the switch; not whether the component runs.</summary>
    public new bool IsOn
    {
        get => Checked;
        set => Checked = value;
    }

    /// <summary>Tells nobody.</summary>
    public void SetInstant(bool isOn)
    {
        SetSilently(isOn);
        Settle();
    }

    public void Switch() => Checked = !Checked;
}
