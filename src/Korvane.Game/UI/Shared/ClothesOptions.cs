using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.Shop;
using Quillon.Interface;

namespace Korvane.Game.UI.Shared;

/// <summary>Faces, hair or clothes side by side, of which one is worn.</summary>
/// <param name="tile">Height of each.</param>
public sealed class ClothesOptions(int columns, float tile = 92) : Grid(columns, gap: 10, padding: new Edges(2))
{
    private readonly List<CreationRoomOptionElement> _options = [];
    private uint? _worn; // null for nothing

    /// <summary>Another one than before; null for nothing.</summary>
    public event Action<ClothesInventoryItemConfig?>? Chosen;

    /// <param name="items">Null stands for nothing.</param>
    public void Fill(IReadOnlyList<ClothesInventoryItemConfig?> items, ClothesInventoryItemConfig? worn, ItemPictures pictures)
    {
        if (!items.Select(static item => item?.Id).SequenceEqual(_options.Select(static option => option.Item?.Id)))
            Rebuild(items, pictures);
        _worn = worn?.Id;
        _options.ForEach(option => option.ChangeSelected(option.Item?.Id == _worn));
    }

    private void Rebuild(IReadOnlyList<ClothesInventoryItemConfig?> items, ItemPictures pictures)
    {
        Object.DestroyChildren();
        _options.Clear();
        foreach (var item in items)
        {
            var option = new CreationRoomOptionElement(item, tile, () =>
            {
                if (item?.Id == _worn)
                    return; // it keeps its colour

                Host.Audio?.PlayInstanceOnce("event:/UI/Equip");
                Chosen?.Invoke(item);
            });
            _options.Add(option);
            Add(option);
            if (item is not null)
                ShowAsync(option, item, pictures).Forget();
        }
    }

    private static async Task ShowAsync(CreationRoomOptionElement option, ClothesInventoryItemConfig item, ItemPictures pictures)
    {
        var picture = await pictures(item);
        if (!option.IsDestroyed)
            option.ShowPicture(picture);
    }
}
