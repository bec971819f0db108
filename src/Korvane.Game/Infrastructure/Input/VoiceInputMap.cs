/*
 * Passes on the two talk keys of the "Voice" group as events that carry the pressed state. The
 * megaphone's action is enabled only while the map is active and the car action is switched on,
 * and both ways of changing either condition work that out again.
 */
using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>Push to talk. The events say whether the key is down.</summary>
public interface IVoiceInputMap : IInputMap
{
    event Action<bool>? VoicePerformed;
    event Action<bool>? CarMegaphonePerformed;

    /// <summary>The megaphone only works in vehicles that have one.</summary>
    void EnableCarAction();

    void DisableCarAction();
}

public sealed class VoiceInputMap : BaseInputMap, IVoiceInputMap
{
    private readonly InputAction _megaphone;
    /// <summary>
    /// Remembered while the map is inactive, so that activating it later brings the megaphone back.
    /// </summary>
    private bool _hasMegaphone;

    public VoiceInputMap(InputSystem input) : base(input["Voice"])
    {
        Hear("Voice", input => VoicePerformed?.Invoke(input.IsPressed));
        _megaphone = Hear("CarMegaphone", input => CarMegaphonePerformed?.Invoke(input.IsPressed));
        // Applies the megaphone's condition from the start: the flag is still false, so its action
        // begins disabled.
        SetActive(IsActive);
    }

    public event Action<bool>? VoicePerformed;
    public event Action<bool>? CarMegaphonePerformed;

    public override void SetActive(bool isActive)
    {
        base.SetActive(isActive);
        _megaphone.Enabled = isActive && _hasMegaphone;
    }

    public void EnableCarAction() => SwitchMegaphone(true);

    public void DisableCarAction() => SwitchMegaphone(false);

    private void SwitchMegaphone(bool isThere)
    {
        _hasMegaphone = isThere;
        _megaphone.Enabled = IsActive && isThere;
    }
}
