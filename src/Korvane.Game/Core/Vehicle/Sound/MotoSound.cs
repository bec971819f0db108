using Korvane.Game.Infrastructure.Audio;

namespace Korvane.Game.Core.Vehicle.Sound;

/// <summary>A motorcycle has no gears that the rest of the game knows, so its engine sings with the speed.</summary>
public sealed class MotoSound(IAudioService audio, Motorcycle motorcycle, CarSoundConfig config)
    : VehicleSound(audio, motorcycle, config)
{
    private const float Idle = 0.12f;

    protected override float Rpm => Math.Max(motorcycle.Controller.NormalizedSpeed, Idle);
    protected override float Throttle => motorcycle.Controller.ThrottleInput;
    protected override float BrakeVolume => motorcycle.Controller.GetBreakVolume();
    protected override float WindVolume => motorcycle.Controller.GetWindVolume();
}
