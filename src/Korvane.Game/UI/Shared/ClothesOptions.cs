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
    private int _fillings;

    /// <summary>So large that one tells one from another.</summary>
    public static ClothesOptions ForFaces() => new(columns: 2, tile: 150);

    /// <summary>Another one than before; null for nothing.</summary>
    public event Action<ClothesInventoryItemConfig?>? Chosen;

    /// <param name="items">Null stands for nothing.</param>
    /// <param name="color">In which all of them are shown.</param>
    public void Fill(IReadOnlyList<ClothesInventoryItemConfig?> items, ClothesInventoryItemConfig? worn, ItemPictures pictures, uint color = 0)
    {
        if (!items.Select(static item => item?.Id).SequenceEqual(_options.Select(static option => option.Item?.Id)))
            Rebuild(items);

        _fillings++;
        _options.ForEach(option => ShowAsync(option, pictures, color).Forget()); // also the same ones: a face is shown below the hair of now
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

    private async Task ShowAsync(CreationRoomOptionElement option, ItemPictures pictures, uint color)
    {
        if (option.Item is not { } item)
            return;

        var filling = _fillings;
        var picture = await pictures(item, color);
        if (!option.IsDestroyed && filling == _fillings)
            option.ShowPicture(picture);
    }
}
