using Korvane.Game.Infrastructure.Audio;

namespace Korvane.Game.Core.Vehicle.Sound;

/// <summary>A motorcycle has no gears that the rest of the game knows, so its engine sings with the speed.</summary>
public sealed class MotoSound(IAudioService audio, Motorcycle motorcycle, CarSoundConfig config)
    : VehicleSound(audio, motorcycle, config)
{
    protected override float Rpm => motorcycle.Controller.NormalizedSpeed;
    protected override float Throttle => motorcycle.Controller.ThrottleInput;
    protected override float BrakeVolume => motorcycle.Controller.GetBreakVolume();
    protected override float WindVolume => motorcycle.Controller.GetWindVolume();
}
