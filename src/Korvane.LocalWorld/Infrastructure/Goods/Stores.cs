using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Goods;

[Flags]
public enum StoreParts
{
    Cells = 1,
    Clothes = 2,
    Weapons = 4,
}

/// <summary>Bags, boots and stores: whatever has things in cells, whether its holder is in the city or not.</summary>
public sealed class Stores(WorldState state, IInventoryItemsConfigService items)
{
    private const int CellCount = 40;
    private const float StoreKilograms = 100;

    private static readonly InventoryDataConfig Bag = new();

    private readonly Dictionary<HolderKind, Func<Holder, InventoryDataConfig>> _sizes = [];

    /// <summary>Once for each change, and after each refusal, since a client has shown its change already.</summary>
    public event Action<Holder, StoreParts>? Changed;

    /// <summary>Only to read. A character's is an <see cref="IPlayerInventory"/>.</summary>
    public IInventory Of(Holder holder)
    {
        if (holder == Holder.City)
            throw new ArgumentException("The city has everything, but no cells", nameof(holder));

        var stored = state.Of(holder).Get<StoredThings>();
        return stored.Inventory ??= Create(holder, stored);
    }

    public IPlayerInventory OfCharacter(uint characterId) => (IPlayerInventory)Of(Holder.Character(characterId));

    /// <summary>By the feature that the kind belongs to: how much goes into one of them. Without it, 40 cells and 100 kg.</summary>
    public void Measure(HolderKind kind, Func<Holder, InventoryDataConfig> size) => _sizes[kind] = size;

    /// <summary>Somebody carries so many kilograms more than others.</summary>
    public void Widen(Holder character, float kilograms)
    {
        var bag = (PlayerInventory)Of(character);
        if (bag.Data.WeightLimit != Bag.WeightCapacity + kilograms)
            bag.Fill(bag.Data with { WeightLimit = Bag.WeightCapacity + kilograms }, bag.EquipData);
    }

    /// <summary>Sorts, splits and merges within one of them.</summary>
    public EInventoryChangeResult Change(Holder holder, Func<IInventory, EInventoryChangeResult> change) =>
        Report(holder, change(Of(holder)));

    /// <summary>Also wears, loads, fires and eats.</summary>
    public EInventoryChangeResult Change(Person who, Func<IPlayerInventory, EInventoryChangeResult> change) =>
        Report(who.Holder, change((IPlayerInventory)Of(who.Holder)));

    /// <summary>Puts the things in a player's bag into another order.</summary>
    /// <param name="now">On the clock's <see cref="Quillon.Clock.WallTime"/>.</param>
    public void Sort(WorldPlayer player, EInventorySortType order, double now)
    {
        OfCharacter(player.CharacterId).Sort(order);
        player.Visit<BagOrder>().Since = now;
    }

    /// <summary>To be asked before a cell of their bag means anything. False, and the truth for the client, when they chose it before the bag was sorted.</summary>
    public bool HasSeenOrder(WorldPlayer player)
    {
        if (player.HasSeen(player.Visit<BagOrder>().Since))
            return true;

        ShowAgain(player.Holder);
        return false;
    }

    /// <summary>A client has shown a change that never came.</summary>
    public void ShowAgain(Holder holder) => Changed?.Invoke(holder, StoreParts.Cells | StoreParts.Clothes | StoreParts.Weapons);

    /// <summary>Lets a player look into a boot or store, and move things.</summary>
    /// <param name="mayStay">Asked again all the time, and before each change. What is closed then closes on the screen too.</param>
    public void Open(WorldPlayer player, Holder holder, Func<bool> mayStay)
    {
        var open = player.Visit<OpenStore>();
        (open.Holder, open.MayStay) = (holder, mayStay);
        open.Show(Of(holder).Data.Cells!, double.NegativeInfinity);
        player.Get<NetworkExternalInventoryProvider>().Server.TargetServerOpen(Of(holder).Data, holder.Kind switch
        {
            HolderKind.Vehicle => EExternalInventoryType.Car,
            HolderKind.House => EExternalInventoryType.RealEstate,
            HolderKind.Faction => EExternalInventoryType.Fraction,
            _ => throw new ArgumentException($"Nobody can look into {holder}", nameof(holder)),
        });
    }

    public Step Move(Holder from, Holder to, uint item, uint count = 1) => Move(from, to, new ItemData(item, count, default, null));

    /// <summary>For deals. An item without metadata is any of its kind; what arrives is the very thing that left.</summary>
    public Step Move(Holder from, Holder to, ItemData item)
    {
        List<ItemData> moved = [];
        return new(from, to, () => Remember(from) + Remember(to), () => Take(from, item, moved), () => Put(to, moved)) { Items = moved };
    }

    /// <summary>For deals: so many pieces from one cell.</summary>
    public Step Move(Holder from, int fromIndex, uint count, Holder to)
    {
        List<ItemData> moved = [];
        return new(from, to, () => Remember(from) + Remember(to), () =>
        {
            moved.Clear();
            if (count == 0 || Of(from).TryRemoveItem(fromIndex, count, out var removed) != EInventoryChangeResult.Success)
                return new("_thingGone");

            moved.Add(removed);
            return null;
        }, () => Put(to, moved)) { Items = moved };
    }

    /// <summary>For deals: new clothes, straight onto the body. What was worn there goes into the bag; old hair and faces are gone.</summary>
    public Step PutOn(Holder character, ItemData item) => new(Holder.City, character, () => Remember(character), static () => null, () =>
    {
        var (bag, place) = (OfCharacter(character.Id), ((ClothesInventoryItemConfig)items.GetInventoryItemConfig(item.Id)!).ClothesType);
        bag.TryRemoveClothes(place, out var before);
        bag.EquipClothesItem(place, item.Id, item.Metadata, item.OwnerId);
        return before.Id == 0 || place is EGeometry.Head or EGeometry.Hair ? null : Explain(character, before, bag.TryAddItem(before));
    });

    /// <summary>For deals: what is worn at one place goes, without a way through the bag.</summary>
    public Step TakeOff(Holder character, EGeometry place) => new(character, Holder.City, () => Remember(character),
        () => OfCharacter(character.Id).TryRemoveClothes(place, out _) == EInventoryChangeResult.Success ? null : new("_thingGone"), static () => null);

    /// <summary>For deals: as a player drags a stack from cell to cell. What lies there comes back in exchange.</summary>
    public Step MoveCell(Holder from, int fromIndex, Holder to, int toIndex)
    {
        List<ItemData> moved = [], returned = [];
        return new(from, to, () => Remember(from) + Remember(to), () =>
        {
            if (Of(from).TryGetItemId(fromIndex, out var taken) && Of(to).TryGetItemId(toIndex, out var given)
                && (CheckPlace(to, taken) ?? CheckPlace(from, given)) is { } refusal)
                return refusal;

            var before = CellOf(from, fromIndex);
            if (Explain(to, before, Of(from).MoveToInventory(Of(to), fromIndex, toIndex)) is { } failure)
                return failure;

            var left = CellOf(from, fromIndex);
            if (left.Id == before.Id && left.Count < before.Count)
                moved.Add(before with { Count = before.Count - left.Count });
            else
            {
                moved.Add(before);
                if (left.Id != 0)
                    returned.Add(left);
            }

            return null;
        }, static () => null) { Items = moved, Returned = returned };
    }

    /// <summary>Nothing where there is no such cell.</summary>
    public ItemData CellOf(Holder holder, int index) => Of(holder).IsValidIndex(index) ? Of(holder).Data.Cells![index].ToItemData() : default;

    private Refusal? Explain(Holder holder, ItemData item, EInventoryChangeResult result) => result switch
    {
        EInventoryChangeResult.Success => null,
        EInventoryChangeResult.NoSpace => ExplainNoSpace(holder, item),
        EInventoryChangeResult.PersonalItem => new("_personalItem"),
        _ => new("_thingGone"),
    };

    /// <summary>Why something finds no room there, and what helps. Whoever gives it has nothing to take out of their own bag.</summary>
    public Refusal ExplainNoSpace(Holder holder, ItemData item)
    {
        var isBag = holder.Kind == HolderKind.Character;
        var refusal = Of(holder).CalculateExcess(item) is > 0 and var kilograms
            ? new Refusal("_notificationsTooHeavy", Parameters: [$"{kilograms}"])
            : new Refusal(isBag ? "_notificationsBagFull" : "_storeFull");
        return refusal with { KeyFor = reader => isBag && reader != holder ? "_noRoomForThem" : null };
    }

    private IInventory Create(Holder holder, StoredThings stored)
    {
        var size = _sizes.GetValueOrDefault(holder.Kind)?.Invoke(holder)
            ?? (holder.Kind == HolderKind.Character ? Bag : new() { CellCount = CellCount, WeightCapacity = StoreKilograms });
        var data = new InventoryData(stored.CellsOf(size.CellCount), size.WeightCapacity);
        if (holder.Kind != HolderKind.Character)
        {
            var store = new Inventory(data, items);
            store.Changed += () => Changed?.Invoke(holder, StoreParts.Cells);
            return store;
        }

        var equipment = new PlayerEquipInventoryData(
            stored.Clothes ?? PlayerInventory.CreateDefaultClothesData(), stored.Weapons ?? PlayerInventory.CreateDefaultWeaponsData());
        var bag = new PlayerInventory(data, equipment, items, holder.Id);
        bag.Changed += () => Changed?.Invoke(holder, StoreParts.Cells);
        bag.ClothesChanged += () => Changed?.Invoke(holder, StoreParts.Clothes);
        bag.WeaponsChanged += () => Changed?.Invoke(holder, StoreParts.Weapons);
        return bag;
    }

    private EInventoryChangeResult Report(Holder holder, EInventoryChangeResult result)
    {
        if (result != EInventoryChangeResult.Success)
            ShowAgain(holder);
        return result;
    }

    /// <summary>With what is worn and at hand, or a thing that was put on meanwhile would be there twice.</summary>
    private Action Remember(Holder holder)
    {
        if (holder == Holder.City)
            return static () => { };

        if (Of(holder) is not PlayerInventory bag)
        {
            var cells = Of(holder).CopyCells();
            return () => Of(holder).RestoreCells(cells);
        }

        var (data, equipment) = (bag.Data with { Cells = bag.CopyCells() }, bag.CopyEquipData());
        return () => bag.Fill(data, equipment);
    }

    private Refusal? Take(Holder holder, ItemData item, List<ItemData> taken)
    {
        taken.Clear();
        if (item.Count == 0)
            return new("_thingGone");
        if (holder == Holder.City)
        {
            taken.Add(item);
            return null;
        }

        var (store, needed) = (Of(holder), item.Count);
        for (var i = 0; i < store.Data.Cells!.Length && needed > 0; i++)
        {
            var cell = store.Data.Cells[i];
            if (!cell.MatchesId(item.Id) || cell.OwnerId != item.OwnerId
                || (item.Metadata.Type != EInventoryMetadataType.None && cell.Metadata != item.Metadata))
                continue;

            store.TryRemoveItem(i, Math.Min(needed, cell.Count), out var removed);
            taken.Add(removed);
            needed -= removed.Count;
        }

        return needed == 0 ? null : new("_soldOut");
    }

    private Refusal? Put(Holder holder, List<ItemData> given)
    {
        if (holder == Holder.City)
            return null;

        var store = Of(holder);
        foreach (var item in given)
        {
            if (CheckPlace(holder, item.Id) is { } refusal)
                return refusal;

            // What doesn't stack needs a cell for each piece.
            var pieces = items.GetInventoryItemConfig(item.Id) is { IsStackable: false } ? item.Count : 1;
            for (var i = 0u; i < pieces; i++)
            {
                var piece = item with { Count = item.Count / pieces };
                if (Explain(holder, piece, store.TryAddItem(piece)) is { } full)
                    return full;
            }
        }

        return null;
    }

    /// <summary>Loads are too big for bags, and some things stay with their owner.</summary>
    private Refusal? CheckPlace(Holder holder, uint id) => items.GetInventoryItemConfig(id) is not { } item
        || (holder.Kind == HolderKind.Character ? item.CanBeStoredInPlayerInventory : item.CanBeStoredInExternalInventory)
            ? null
            : new("_cannotStoreHere");

    private sealed class BagOrder
    {
        public double Since { get; set; } = double.NegativeInfinity;
    }
}
