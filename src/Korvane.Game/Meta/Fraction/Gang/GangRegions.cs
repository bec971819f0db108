using Korvane.Game.Infrastructure.ConfigService;

namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>Whose parts of the city are whose, and which are being fought for, as the server says.</summary>
public sealed class GangRegions(GameConfig<GangsConfig> config)
{
    private readonly List<GangRegion> _regions = [];
    private readonly List<uint> _captured = [];

    /// <summary>Another owner, or a fight that has begun or ended.</summary>
    public event Action? Changed;

    public IReadOnlyList<GangRegion> Regions => _regions;

    public bool IsCaptured(uint id) => _captured.Contains(id);

    public Color GetRegionColor(EFraction gang) => config.Value.GangColors.GetValueOrDefault(gang, Color.White);

    /// <summary>Instead of the one with this id.</summary>
    public void UpdateGangRegion(GangRegion region)
    {
        _regions.RemoveAll(other => other.Id == region.Id);
        _regions.Add(region);
        Changed?.Invoke();
    }

    public void StartCapture(CaptureGangRegion region)
    {
        _captured.Add(region.Id);
        Changed?.Invoke();
    }

    public void StopCapture(CaptureGangRegion region)
    {
        _captured.Remove(region.Id);
        Changed?.Invoke();
    }
}

public sealed record GangsConfig
{
    public IReadOnlyDictionary<EFraction, Color> GangColors { get; init; } = new Dictionary<EFraction, Color>();
}
