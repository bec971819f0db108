using Quillon.Interface;

namespace Korvane.Game.UI.Buttons;

/// <summary>A toggle that its owner can choose and lock in one step, such as one of several modes.</summary>
public abstract class BaseToggle : Panel
{
    protected BaseToggle(Toggle toggle) => Add(Toggle = toggle.At(Place.Fill()));

    public event Action<BaseToggle>? Selected;

    public Toggle Toggle { get; }

    /// <summary>Of the toggle; not whether the component runs.</summary>
    public new bool IsOn => Toggle.Checked;

    /// <summary>On, and no longer to be switched off by the player.</summary>
    public void SetActive()
    {
        var isTold = !IsOn && base.IsOn; // by the change itself
        Toggle.Checked = true;
        ToggleInteractable(false);
        if (!isTold)
            Selected?.Invoke(this);
    }

    public void SetInactive()
    {
        Toggle.Checked = false;
        ToggleInteractable(true);
    }

    public virtual void SetToggleGroup(ToggleGroup? group) => Toggle.Group = group;

    public virtual void ToggleInteractable(bool active)
    {
        Toggle.Interactable = active;
        OnToggleInteractableChanged(!active);
    }

    protected abstract void OnToggleInteractableChanged(bool isOn);

    protected override void OnEnabled() => Toggle.Changed += OnValueChanged;

    protected override void OnDisabled() => Toggle.Changed -= OnValueChanged;

    private void OnValueChanged(bool isOn)
    {
        if (isOn)
            Selected?.Invoke(this);
    }
}
