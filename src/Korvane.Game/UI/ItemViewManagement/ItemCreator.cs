using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.ItemViewManagement;

/// <summary>Drag one more of these out of it, or click it.</summary>
public sealed class ItemCreator : Panel
{
    private Item? _current; // null while nothing is dragged out

    /// <param name="create">Makes an item below the pointer, or in its usual place for a click.</param>
    public ItemCreator(CreatorConfig config, Func<CreatorConfig, PointerEvent?, Item> create)
    {
        Config = config;
        (CatchesPointer, PointerShape) = (true, PointerShape.Hand);
        this.Painted(Surfaces.Card).Sized(44, 44);
        Add(Pieces.Icon(config.Sprite, 22).At(Place.Center()));
        On(PointerKind.BeginDrag, data => (_current = create(config, data)).BeginDrag());
        On(PointerKind.Drag, data => _current?.Drag(data));
        On(PointerKind.EndDrag, _ =>
        {
            var item = _current;
            _current = null;
            item?.FinishCreation();
        });
        On(PointerKind.Click, _ => create(config, null).FinishCreation());
    }

    public CreatorConfig Config { get; }
    public Item? Current => _current;
}
