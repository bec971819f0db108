namespace Korvane.Game.Core.Vehicle.Sound;

/// <summary>Sound events of one model. An empty name is silent.</summary>
public sealed record CarSoundConfig
{
    public string Engine { get; init; } = "";
    public float EngineVolume { get; init; } = 0.5f;
    public string EngineStart { get; init; } = "";
    public string Lock { get; init; } = "";
    public string Unlock { get; init; } = "";
    public string Emergency { get; init; } = "";

    /// <summary>Seconds from the starter to the running engine.</summary>
    public float EngineStartDelay { get; init; } = 1;
}
