using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.LocalWorld.Dressing;

/// <summary>The number is the colour of the duty set.</summary>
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
    private static readonly (EGeometry Part, uint Item)[] DutySet =
        [(EGeometry.Tors, 1490), (EGeometry.Leg, 1590), (EGeometry.Feet, 1690), (EGeometry.Hat, 2490)];

    /// <summary>
    /// Tells everybody what somebody wears, but only what can be seen, or they would make the clothes anew with every blow
    /// on a vest.
    /// </summary>
    /// <param name="uniform">Goes over their own clothes; null is off duty.</param>
    public static void Show(this CustomizationBehaviour look, Dictionary<EGeometry, ItemData> clothes, Uniform? uniform)
    {
        foreach (var (part, item) in uniform is null ? [] : DutySet)
            clothes[part] = new ItemData(item, 1, InventoryCellMetadata.Create(new ClothesCellMetadata((uint)uniform!)), null);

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
