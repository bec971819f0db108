/*
 * Shows a small menu beside a point, headed by a plain title or by a card for an item, with a
 * button for each action below. Both Fill overloads go through Clear, which empties the menu and
 * places it again, then add their heading and end in AddButtons. The picture of an item starts
 * empty and is handed over afterwards through SetPicture. A chosen action or a wish to close is
 * only raised as an event, so whoever listens has to act on it and take the menu away.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.ContextMenu;

/// <summary>A few things to do, beside the point that they are about.</summary>
public sealed class ContextMenuView : BaseView
{
    private static readonly ButtonLook Regular = new KorvaneTheme().For(Tone.Quiet) with { Content = Palette.Ink };
    private static readonly ButtonLook Danger = Regular with { Content = Palette.Bad };

    private readonly Column _menu = new(gap: 2, padding: 8);
    private Image? _picture; // null without an item

    public ContextMenuView()
    {
        (FreesCursor, Escaped) = (true, () => CloseRequested?.Invoke());
        // Fills the view around the menu, so a press that lands here asks to close, just as Escape
        // does.
        var around = new Panel { CatchesPointer = true, Place = Place.Fill() };
        around.On(PointerKind.Down, _ => CloseRequested?.Invoke());
        Add(around);
        Add(_menu.Painted(Surfaces.Glass).Sized(248));
    }

    public event Action<ContextMenuAction>? ActionSelected;
    public event Action? CloseRequested;

    /// <param name="position">In the world of the interface: pixels from the lower left.</param>
    /// <param name="title">Shown as it is.</param>
    public void Fill(Vector3 position, IEnumerable<ContextMenuAction> actions, string? title)
    {
        Clear(position);
        if (title is not null)
            _menu.Add(new Row(padding: new Edges(10, 8)) { Pieces.Literal(title, TextRole.Caption) });
        AddButtons(actions);
    }

    public void Fill(Vector3 position, IEnumerable<ContextMenuAction> actions, ContextMenuItemData item)
    {
        Clear(position);
        _picture = new Image(size: 40) { Place = Place.Center() };
        _menu.Add(new Row(gap: 12, padding: 10)
        {
            new Panel { _picture }.Painted(Surfaces.Tinted(item.IsWrongGender ? Palette.Bad : Color.White)).Sized(52, 52),
            new Column(gap: 3)
            {
                new Label(item.Item.LocalizedKeyName) { Weight = FontWeight.SemiBold },
                item.Item.LocalizedKeyDescription.Length > 0 ? Note(item.Item.LocalizedKeyDescription)
                    : item.IsPersonal ? Note("_contextPersonal")
                    : new Spacer(0),
            }.Growing(),
        });
        AddButtons(actions);
    }

    /// <summary>For the item that is shown.</summary>
    public void SetPicture(Picture? picture) => _picture?.Picture = picture;

    private void Clear(Vector3 position)
    {
        _menu.Object.DestroyChildren();
        // Forgotten together with its widget, so SetPicture does nothing until an item is filled
        // in again.
        _picture = null;

        // It opens towards the middle, where there is room.
        LayoutNow();
        // Read after LayoutNow, because the size has to be the current one. In an area of 1000 by
        // 600, a point at (800, 100) from the lower left gets the pivot (1, 0): the lower right
        // corner of the menu sits on the point, and the menu grows to the left and up.
        var area = Rect.Local;
        var point = Rect.ToLocal(position) - area.Min;
        var pivot = new Vector2(point.X > area.Size.X / 2 ? 1 : 0, point.Y > area.Size.Y / 2 ? 1 : 0);
        _menu.Place = new Place(Vector2.Zero, Vector2.Zero, pivot, point);
    }

    private void AddButtons(IEnumerable<ContextMenuAction> actions)
    {
        foreach (var action in actions)
        {
            _menu.Add(new Button(action.LabelLocalizationKey, () => ActionSelected?.Invoke(action), Icons.Get(action.Icon), Tone.Quiet)
            {
                Justify = Justify.Start, Look = action.ActionColor == EContextMenuActionColor.Danger ? Danger : Regular,
            });
        }
    }

    private static Label Note(string key) => new(key, TextRole.Caption) { Wraps = true };
}
