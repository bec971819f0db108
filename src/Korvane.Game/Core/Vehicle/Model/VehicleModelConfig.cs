using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;
using Korvane.Game.Core.Vehicle.Parts;
using Quillon.Assets;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>How the visible model of a vehicle comes to be.</summary>
[JsonDerivedType(typeof(ImpartialModelConfig), "Whole")]
[JsonDerivedType(typeof(PartialModelConfig), "Parts")]
public abstract record VehicleModelConfig;

/// <summary>One template holds the whole vehicle.</summary>
public sealed record ImpartialModelConfig(AssetReference PrefabReference) : VehicleModelConfig;

/// <summary>A car put together from parts.</summary>
public sealed record PartialModelConfig : VehicleModelConfig
{
    /// <summary>Shades the paint of the whole body. Many bodies bring their shading along and name none.</summary>
    public AssetReference AmbientOcclusionTextureRef { get; init; }

    /// <summary>What the car wears where the server names nothing else.</summary>
    public required CarPartsSet DefaultPartsPreset { get; init; }

    public required IReadOnlyDictionary<ECarPartType, CarPartsGroup> ModelParts { get; init; }

    /// <summary>The part itself, or else the preset's by its id or its place, or else the first of its kind.</summary>
    public bool TryGetPartConfig(ECarPartType type, int id, [NotNullWhen(true)] out CarPartConfig? config)
    {
        config = null;
        if (!ModelParts.TryGetValue(type, out var group))
            return false;

        config = group.Find(id);
        if (config is null && DefaultPartsPreset.TryGetPartId(type, out var preset))
            config = group.Find(preset) ?? group.PartConfigs.ElementAtOrDefault(preset) ?? group.PartConfigs.FirstOrDefault();
        return config is not null;
    }
}
