namespace Korvane.Game.Core.Vehicle.Sound;

/// <summary>Sound events of one model. An empty name is silent.</summary>
public sealed record CarSoundConfig
{
    public VehicleSharedSoundsConfig SharedSounds { get; init; } = new();
    public string Engine { get; init; } = "";
    public float EngineVolume { get; init; } = 0.5f;

    /// <summary>Lets models with the same engine sound apart.</summary>
    public float EnginePitch { get; init; } = 1;

    public string EngineStart { get; init; } = "";
    public string Lock { get; init; } = "event:/Car/Lock";
    public string Unlock { get; init; } = "event:/Car/Unlock";
    public string Emergency { get; init; } = "";
    public string Horn { get; init; } = "event:/Car/Horn";

    /// <summary>Seconds from the starter to the running engine.</summary>
    public float EngineStartDelay { get; init; } = 1;
}

/// <summary>What all vehicles have in common.</summary>
public sealed record VehicleSharedSoundsConfig
{
    public string CrashEvent { get; init; } = "event:/Car/Crash";
    public string GearShiftingEvent { get; init; } = "event:/Car/GearShift";
    public string IndicatorEvent { get; init; } = "event:/Car/Indicator";
    public string WheelBumpEvent { get; init; } = "event:/Car/WheelBump";
    public string ExhaustFlameEvent { get; init; } = "event:/Car/ExhaustFlame";
    public string ReverseEvent { get; init; } = "event:/Car/Reverse";
    public string WindEvent { get; init; } = "event:/Car/Wind";
    public string BrakeEvent { get; init; } = "event:/Car/Brake";
    public string WheelSkidEvent { get; init; } = "event:/Car/Skid";
    public string WheelDeflateEvent { get; init; } = "event:/Car/TyreDeflate";
    public string WheelInflateEvent { get; init; } = "event:/Car/TyreInflate";
    public string WheelFlatEvent { get; init; } = "event:/Car/TyreFlat";
    public string DoorOpenEvent { get; init; } = "event:/Car/DoorOpen";
    public string DoorCloseEvent { get; init; } = "event:/Car/DoorClose";

    /// <summary>Seconds after a tyre has burst until it flaps.</summary>
    public float FlatDelay { get; init; } = 1;

    /// <summary>Of a blow of full force, and of any harder one.</summary>
    public float MaxCrashVolume { get; init; } = 0.5f;

    /// <summary>The share of its engine that is heard of a vehicle one doesn't sit in, so that a street has more to tell than its traffic.</summary>
    public float OthersVolume { get; init; } = 0.6f;

    /// <summary>Of a blow, for each newton second.</summary>
    public float CrashImpulseVolumeMultiplier { get; init; } = 0.0001f;

    /// <summary>Least seconds between two flames.</summary>
    public float ExhaustFlameSoundCooldown { get; init; } = 0.3f;

    // From silent to loud.
    public (float Min, float Max) SkidPitch { get; init; } = (1, 0.8f);
    public (float Min, float Max) ReversePitch { get; init; } = (0.9f, 1.1f);

    /// <summary>The wind's pitch wanders within these.</summary>
    public (float Min, float Max) WindPitch { get; init; } = (0.9f, 1);

    public float WindPitchChangeInterval { get; init; } = 0.35f;
    public float WindPitchChangeSpeed { get; init; } = 0.5f;
}
