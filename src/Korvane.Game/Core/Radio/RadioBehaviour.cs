namespace Korvane.Game.Core.Radio;

/// <summary>The radio in a vehicle. It plays while the player sits inside.</summary>
public sealed class RadioBehaviour : Component
{
    private RadioController _radio = null!; // comes by injection, before anybody can get in

    public void Construct(RadioController radio) => _radio = radio;

    public void Enable() => _radio.Enable();
    public void Disable() => _radio.Disable();
}
