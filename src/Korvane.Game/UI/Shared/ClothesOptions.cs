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
    private uint _color;

    /// <summary>Another one than before; null for nothing.</summary>
    public event Action<ClothesInventoryItemConfig?>? Chosen;

    /// <param name="items">Null stands for nothing.</param>
    /// <param name="color">In which all of them are shown.</param>
    public void Fill(IReadOnlyList<ClothesInventoryItemConfig?> items, ClothesInventoryItemConfig? worn, ItemPictures pictures, uint color = 0)
    {
        var isSame = items.Select(static item => item?.Id).SequenceEqual(_options.Select(static option => option.Item?.Id));
        if (!isSame)
            Rebuild(items);
        if (!isSame || color != _color)
        {
            _color = color;
            _options.ForEach(option => ShowAsync(option, pictures).Forget());
        }

        _worn = worn?.Id;
        _options.ForEach(option => option.ChangeSelected(option.Item?.Id == _worn));
    }

    private void Rebuild(IReadOnlyList<ClothesInventoryItemConfig?> items)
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
        }
    }

    private async Task ShowAsync(CreationRoomOptionElement option, ItemPictures pictures)
    {
        if (option.Item is not { } item)
            return;

        var color = _color;
        var picture = await pictures(item, color);
        if (!option.IsDestroyed && color == _color)
            option.ShowPicture(picture);
    }
}
