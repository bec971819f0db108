using Quillon.Assets;

namespace Korvane.Game.Core.Vehicle.Parts;

/// <summary>A part that can be mounted, and the template that builds it.</summary>
public sealed record CarPartConfig(ECarPartType Type, int Id, string Name, AssetReference PrefabRef);

/// <summary>All that fits at one place of a model.</summary>
public sealed record CarPartsGroup(params IReadOnlyList<CarPartConfig> PartConfigs)
{
    public CarPartConfig? Find(int id) => PartConfigs.FirstOrDefault(part => part.Id == id);
}
