using Korvane.Game.Infrastructure.Audio;

namespace Korvane.Game.Core.Inventory;

/// <summary>Makes heard what becomes of a player's things.</summary>
internal sealed class InventorySounds(IAudioService audio)
{
    private const double Patience = 1; // seconds for the answer to a use: a refusal changes nothing, so it isn't heard of

    private InventoryItemConfig? _used; // null unless the answer to a use is awaited
    private uint _countBefore;
    private double _end;

    public void PlayEquip() => Play("UI/Equip");
    public void PlayPickUp() => Play("Item/PickUp");

    /// <summary>It is heard when there is less of it.</summary>
    public void Expect(InventoryItemConfig item, IInventory bag) =>
        (_used, _countBefore, _end) = (item, bag.GetCount(item.Id), Host.Current.Time.RealTime + Patience);

    /// <summary>The player does something else with their things, so less of one says nothing any more.</summary>
    public void Forget() => _used = null;

    /// <summary>Own changes are in both, so what is more now has come from somebody else.</summary>
    public void Compare(IInventory? before, IInventory now)
    {
        if (_used is { } used && Host.Current.Time.RealTime < _end && now.GetCount(used.Id) < _countBefore)
        {
            if (used is FoodInventoryItemConfig food)
                Play(food.IsDrink ? "Item/Drink" : "Item/Eat");
            _used = null;
        }
        else if (before is not null && Count(now) > Count(before))
        {
            PlayPickUp();
        }
    }

    private static long Count(IInventory bag)
    {
        var count = 0L;
        foreach (var cell in bag.Data.Cells ?? [])
            count += cell.Count;
        return count;
    }

    private void Play(string name) => audio.PlayInstanceOnce($"event:/{name}");
}
