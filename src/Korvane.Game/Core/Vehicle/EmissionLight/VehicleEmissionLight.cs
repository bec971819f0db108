using Quillon;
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

    public bool IsBroken { get; private set; }

    /// <summary>Newton seconds that it takes all in all.</summary>
    public float Strength { get; init; } = 3_000;

    public bool Serves(ELightType type) => Array.Exists(LightData, data => data.LightType == type);

    /// <summary>0 is dark.</summary>
    public void SetIntensity(float intensity)
    {
        _wanted = intensity;
        if (_material is not null)
            _material.Emission = Color * (IsBroken ? 0 : intensity);
    }

    public void OnCollision(float impulse)
    {
        _reserve -= impulse;
        if (_reserve > 0)
            return;

        IsBroken = true;
        SetIntensity(_wanted);
    }

    public void OnRepair()
    {
        (IsBroken, _reserve) = (false, Strength);
        SetIntensity(_wanted);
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
    }
}
