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

    public VoiceInputMap(InputSystem input) : base(input["Voice"])
    {
        Hear("Voice", input => VoicePerformed?.Invoke(input.IsPressed));
        _megaphone = Hear("CarMegaphone", input => CarMegaphonePerformed?.Invoke(input.IsPressed));
        DisableCarAction();
    }

    public event Action<bool>? VoicePerformed;
    public event Action<bool>? CarMegaphonePerformed;

    public void EnableCarAction() => _megaphone.Enabled = true;

    public void DisableCarAction() => _megaphone.Enabled = false;
}
