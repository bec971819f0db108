using Korvane.Content.CharacterCustomization;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Customization.Uniform;

namespace Korvane.LocalWorld.CharacterCustomization;

/// <summary>The services and jobs that have one.</summary>
public enum Uniform
{
    Medic,
    Police,
    Media,
    Army,
    Carry,
    Farm,
}

public static class UniformExtensions
{
    public static UniformSetData? ToSet(this Uniform service) => Uniforms.Config.Find(service.ToString().ToLowerInvariant());

    /// <summary>
    /// Tells everybody what somebody wears, but only what can be seen, or they would make the clothes anew with every blow
    /// on a vest.
    /// </summary>
    /// <param name="uniform">Goes over their own clothes; null is off duty.</param>
    public static void Show(this CustomizationBehaviour look, Dictionary<EGeometry, ItemData> clothes, UniformSetData? uniform)
    {
        foreach (var (item, color) in uniform?.For(look.Object.Get<SyncDataFromServer>().Gender) ?? [])
            clothes[item.ClothesType] = new ItemData(item.Id, 1, InventoryCellMetadata.Create(new ClothesCellMetadata(color)), null);

        foreach (var (part, item) in clothes)
        {
            var before = look.Worn.GetValueOrDefault(part);
            if (item.Id == 0)
                look.Worn.Remove(part);
            else if (before.Id != item.Id || !before.Metadata.IsVisuallySame(item.Metadata))
                look.Worn[part] = item;
        }
    }
}
