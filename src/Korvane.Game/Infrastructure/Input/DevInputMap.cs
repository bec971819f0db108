using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>Keys of the desktop and of those who look after the city.</summary>
public interface IDevInputMap : IInputMap
{
    bool AltPressed { get; }
    event Action? VPerformed;
    event Action? TildaPerformed;
    event Action<bool>? AltPerformed;

    /// <summary>The key, or three fingers that tap twice, even while the map is off.</summary>
    event Action? AdminPanelGesturePerformed;

    void EnableTilda();

    /// <summary>While the player types, the key writes a letter.</summary>
    void DisableTilda();
}

public sealed class DevInputMap : BaseInputMap, IDevInputMap
{
    private readonly InputAction _tilda, _alt;
    private readonly ThreeFingerDoubleTapDetector _doubleTap;

    public DevInputMap(InputSystem input, Clock clock) : base(input["Dev"])
    {
        _tilda = Get("Dev");
        _alt = Hear("Alt", input => AltPerformed?.Invoke(input.IsPressed));
        Hear("V", _ => VPerformed?.Invoke());
        EnableTilda();
        _doubleTap = new ThreeFingerDoubleTapDetector(input.State, clock);
        _doubleTap.Performed += () => AdminPanelGesturePerformed?.Invoke();
    }

    public bool AltPressed => _alt.IsPressed;

    public event Action? VPerformed;
    public event Action? TildaPerformed;
    public event Action<bool>? AltPerformed;
    public event Action? AdminPanelGesturePerformed;

    public void EnableTilda()
    {
        DisableTilda(); // twice would open the panel and close it again
        _tilda.Performed += OnTilda;
    }

    public void DisableTilda() => _tilda.Performed -= OnTilda;

    public override void Dispose()
    {
        base.Dispose();
        DisableTilda();
        _doubleTap.Dispose();
    }

    private void OnTilda(InputEvent input)
    {
        TildaPerformed?.Invoke();
        AdminPanelGesturePerformed?.Invoke();
    }
}
