/*
 * Adds worn clothes and ready weapons to the base inventory's cells, and lets them be filled,
 * copied, weighed, sent, searched and cleared. The equipment lives in EquipData, whose arrays the
 * private Clothes and Weapons properties expose for writing in place. An inventory built without
 * data has no equipment slots until Fill brings them. Index methods that take a category choose
 * between cells and weapon slots.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Core.Inventory;

/// <inheritdoc cref="IPlayerInventory"/>
public sealed partial class PlayerInventory(
    InventoryData data, PlayerEquipInventoryData equipData, IInventoryItemsConfigService itemsConfigService, uint ownerCharacterId)
    : Inventory(data, itemsConfigService, ownerCharacterId), IPlayerInventory
{
    /// <summary>
    /// Sizes only a fresh set; index checks go by the length of the array actually held.
    /// </summary>
    private const int WeaponSlots = 3;

    /// <summary>To be filled before anything else.</summary>
    public PlayerInventory(IInventoryItemsConfigService itemsConfigService, uint ownerCharacterId)
        : this(default, default, itemsConfigService, ownerCharacterId)
    {
    }

    public event Action? WeaponsChanged;
    public event Action? ClothesChanged;

    public PlayerEquipInventoryData EquipData { get; private set; } = equipData;

    /// <summary>
    /// Missing data reads as an empty array, so an index check fails instead of a null being met.
    /// </summary>
    private ClothesInventorySlot[] Clothes => EquipData.ClothesData ?? [];
    private WeaponInventorySlot[] Weapons => EquipData.WeaponsData ?? [];

    /// <summary>
    /// One slot for each geometry value, typed even while empty, so that a slot can be told by its
    /// type.
    /// </summary>
    public static ClothesInventorySlot[] CreateDefaultClothesData() =>
        [.. Enum.GetValues<EGeometry>().Select(static type => ClothesInventorySlot.Empty with { Type = type })];

    public static WeaponInventorySlot[] CreateDefaultWeaponsData() => new WeaponInventorySlot[WeaponSlots];

    /// <summary>Whether a search takes it away.</summary>
    public static bool IsConfiscated(InventoryItemConfig config, bool includeWeaponCategory) =>
        config.IsIllegal || (includeWeaponCategory && config.Category == EInventoryItemCategory.Weapon);

    /// <summary>
    /// Takes the given arrays over rather than copying them, so later weapon changes write into the
    /// caller's arrays too. Equipment is set first, so anything reached from Fill(data) already
    /// sees it.
    /// </summary>
    public void Fill(InventoryData data, PlayerEquipInventoryData equipData)
    {
        EquipData = equipData;
        Fill(data);
        WeaponsChanged?.Invoke();
        ClothesChanged?.Invoke();
    }

    public override Inventory Copy() =>
        new PlayerInventory(CopyData(), CopyEquipData(), Items, OwnerCharacterId!.Value);

    /// <summary>
    /// New arrays, so that replacing a slot in the copy leaves this inventory alone.
    /// </summary>
    public PlayerEquipInventoryData CopyEquipData() => new([.. Clothes], [.. Weapons]);

    /// <summary>Weapons at hand weigh as much as in the bag; clothes on the body weigh nothing.</summary>
    public override float CalculateCurrentWeight()
    {
        var weight = base.CalculateCurrentWeight();
        foreach (var slot in Weapons)
            weight += Items.GetInventoryItemConfig(slot.ItemId)?.Weight ?? 0;
        return weight;
    }

    public PlayerInventoryUpdate CreatePlayerApiData() => new(
        CreateApiData(),
        [.. Weapons.Select(static slot => new WeaponUpdate
        {
            ItemId = slot.ItemId, Type = slot.Type, OwnerId = slot.OwnerId, Metadata = slot.Metadata.CreateApiMetadata(),
        })],
        [.. Clothes.Select(static slot => new ClothUpdate
        {
            ItemId = slot.ItemId, Type = slot.Type, OwnerId = slot.OwnerId, Metadata = slot.Metadata.CreateApiMetadata(),
        })]);

    public bool IsValidIndex(int index, EUsableItemInventoryCategory category) =>
        category == EUsableItemInventoryCategory.Weapon ? IsCorrectIndex(index, Weapons.Length) : IsValidIndex(index);

    /// <summary>
    /// For weapons, true says only that the index exists: an empty slot passes as well, with
    /// whatever id it holds.
    /// </summary>
    public bool TryGetItemId(int index, EUsableItemInventoryCategory category, out uint itemId)
    {
        if (category != EUsableItemInventoryCategory.Weapon)
            return TryGetItemId(index, out itemId);

        var isValid = IsCorrectIndex(index, Weapons.Length);
        itemId = isValid ? Weapons[index].ItemId : 0;
        return isValid;
    }

    public void RemoveIllegalInInventory(bool includeWeaponCategory)
    {
        // Walks a copy, because removal changes the cells. It goes by id and count, so cells of 3
        // and 5 of one illegal item ask for 8 in all.
        foreach (var cell in CopyCells())
        {
            if (!cell.IsEmpty && Items.GetInventoryItemConfig(cell.Id) is { } item && IsConfiscated(item, includeWeaponCategory))
                TryRemoveItem(cell.Id, cell.Count);
        }
    }

    public void RemoveIllegalInEquip(bool includeWeaponCategory)
    {
        foreach (var slot in Weapons.ToArray())
        {
            if (Items.GetInventoryItemConfig(slot.ItemId) is { } item && IsConfiscated(item, includeWeaponCategory))
                TryRemoveWeapon(slot.ItemId, out _);
        }
    }

    public void Clear(EGeometry[] keepClothesTypes)
    {
        var hadThings = !IsEmpty();
        Array.Clear(Cells);
        // The new value is built in full before the assignment, so Clothes still reads the old
        // slots here. Listed types keep what is worn, others turn empty, and weapons are never
        // kept.
        EquipData = new(
            Array.ConvertAll(CreateDefaultClothesData(), slot => keepClothesTypes.Contains(slot.Type) && FindClothes(slot.Type) is var kept and >= 0
                ? Clothes[kept] : slot),
            CreateDefaultWeaponsData());
        if (hadThings)
            ChangedInvoke();
        WeaponsChanged?.Invoke();
        ClothesChanged?.Invoke();
    }
}
