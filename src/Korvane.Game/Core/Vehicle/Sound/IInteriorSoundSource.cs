namespace Korvane.Game.Core.Vehicle.Sound;

/// <summary>Has sounds for those who sit inside.</summary>
public interface IInteriorSoundSource
{
    void EnableInteriorSounds();
    void DisableInteriorSounds();
}
