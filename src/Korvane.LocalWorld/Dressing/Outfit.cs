using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.LocalWorld.Dressing;

/// <summary>What one person wears: their own clothes, and over them the uniform of a service while they are on duty.</summary>
/// <param name="own">Changed in place.</param>
public sealed class Outfit(CustomizationBehaviour look, Dictionary<EGeometry, ItemData> own) : IPlayerInventory
{
    private static readonly (EGeometry Part, uint Item)[] DutySet =
        [(EGeometry.Tors, 1490), (EGeometry.Leg, 1590), (EGeometry.Feet, 1690), (EGeometry.Hat, 2490)];

    private Uniform? _uniform;

    public event Action? ClothesChanged;

    public bool TryGetClothes(EGeometry geometry, out ItemData item) => own.TryGetValue(geometry, out item);

    public void PutOn(EGeometry geometry, ItemData item)
    {
        own[geometry] = item;
        Show();
    }

    public bool TryRemoveClothes(EGeometry geometry, out ItemData item)
    {
        if (!own.Remove(geometry, out item))
            return false;

        Show();
        return true;
    }

    /// <summary>Others are not told: they would make the clothes anew with every blow.</summary>
    public void ChangeClothesMeta(EGeometry geometry, InventoryCellMetadata metadata)
    {
        if (own.TryGetValue(geometry, out var item))
            own[geometry] = item with { Metadata = metadata };
    }

    /// <param name="uniform">Null is off duty.</param>
    public void Wear(Uniform? uniform)
    {
        _uniform = uniform;
        Show();
    }

    private void Show()
    {
        var shown = new Dictionary<EGeometry, ItemData>(own);
        foreach (var (part, item) in _uniform is null ? [] : DutySet)
            shown[part] = new ItemData(item, 1, InventoryCellMetadata.Create(new ClothesCellMetadata((uint)_uniform!)), null);

        foreach (var part in look.Worn.Keys.Except(shown.Keys).ToArray())
            look.Worn.Remove(part);
        foreach (var (part, item) in shown.Where(piece => look.Worn.GetValueOrDefault(piece.Key) != piece.Value))
            look.Worn[part] = item;
        ClothesChanged?.Invoke();
    }
}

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
