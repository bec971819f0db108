using Quillon.Physics.Vehicles;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.EmissionLight;

/// <summary>What a lamp can be lit for.</summary>
public enum ELightType
{
    HeadLight = 0,
    SideLight = 1,
    BrakeLight = 2,
    ReverseLight = 3,
    Indicator = 4,
    ParkLight = 5,
    HighBeamHeadLight = 6,
    External = 7,
}

public readonly record struct LightData(ELightType LightType, float MaxIntensity);

/// <summary>Glass that glows, as brightly as all that it is lit for together. A blow breaks it.</summary>
public sealed class VehicleEmissionLight : Component, ICarDamageable
{
    private static readonly Color Hole = new(0.07f, 0.07f, 0.08f);

    private Color _glass;
    private Material? _material; // its own copy; null when no renderer wears it
    private float _wanted, _reserve;

    /// <summary>The material that glows, by a part of its name.</summary>
    public required string MaterialName { get; init; }

    public required Color Color { get; init; }

    /// <summary>What it is lit for.</summary>
    public required LightData[] LightData { get; init; }

    public IReadOnlyList<Renderer> Renderers { get; init; } = [];

    /// <summary>Null blinks for both sides.</summary>
    public bool? IsLeftIndicator { get; init; }

    /// <summary>Throws its glow on what is around.</summary>
    public Light? Shine { get; init; }

    public float ShineShare { get; init; } = 1;

    public bool IsBroken { get; private set; }

    /// <summary>Newton seconds that it takes all in all.</summary>
    public float Strength { get; init; } = 3_000;

    /// <summary>How brightly it glows now; 0 is dark.</summary>
    public float Intensity => IsBroken ? 0 : _wanted;

    public event Action? BrokenChanged;

    public bool Serves(ELightType type) => Array.Exists(LightData, data => data.LightType == type);

    /// <summary>0 is dark.</summary>
    public void SetIntensity(float intensity)
    {
        _wanted = intensity;
        if (_material is not null)
            _material.Emission = Color * Intensity;
        if (Shine is { } shine)
            (shine.Enabled, shine.Intensity) = (Intensity > 0, Intensity * ShineShare);
    }

    public void OnCollision(float impulse)
    {
        _reserve -= impulse;
        if (!IsBroken && _reserve <= 0)
            SetBroken(true);
    }

    public void OnRepair()
    {
        _reserve = Strength;
        SetBroken(false);
    }

    protected override void OnCreated()
    {
        _reserve = Strength;
        foreach (var renderer in Renderers)
        {
            var slot = renderer.FindSlot(MaterialName);
            if (slot < 0)
                continue;

            _material ??= renderer.Materials[slot].Copy();
            renderer.SetMaterial(slot, _material);
        }

        _glass = _material?.BaseColor ?? default;
    }

    /// <summary>Without its glass a lamp is a dark hole, by day too.</summary>
    private void SetBroken(bool isBroken)
    {
        IsBroken = isBroken;
        _material?.BaseColor = isBroken ? Hole : _glass;
        SetIntensity(_wanted);
        BrokenChanged?.Invoke();
    }
}
