using Korvane.Game.UI.Design;
using Korvane.Game.UI.Gestures;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.ItemViewManagement;

/// <summary>An element in the editor: drag it, click it, or turn the wheel over it. A removed one only hides, so that it can come back.</summary>
public sealed class Item : Panel
{
    private readonly Vector2 _bounds;
    private Vector2 _moved;
    private bool _isDragged;

    public Item(CreatorConfig creator, ItemData data, Vector2 bounds)
    {
        (Creator, _bounds) = (creator, bounds);
        CatchesPointer = true;
        PointerShape = PointerShape.Hand;
        this.Painted(Surfaces.Chip).Sized(data.Size.X, data.Size.Y);
        Place = data.GetPlace();
        Add(Pieces.Icon(creator.Sprite, 24).At(Place.Center()));
        On(PointerKind.Down, _ => Touched?.Invoke(this));
        On(PointerKind.BeginDrag, _ => BeginDrag());
        On(PointerKind.Drag, Drag);
        On(PointerKind.EndDrag, _ => EndDrag());
        On(PointerKind.Click, _ => Clicked?.Invoke(this));
        On(PointerKind.Scroll, turn => Scrolled?.Invoke(this, turn.Delta.Y));
    }

    public event Action<Item>? Touched;
    public event Action<Item>? Selected;
    public event Action<Item>? Clicked;
    public event Action<Item, float>? Scrolled;
    public event Action<Item, Vector2>? Moved;
    public event Action<Item>? Created;

    public CreatorConfig Creator { get; }
    public bool IsRemoved { get; private set; }

    /// <summary>Two fingers make something larger or smaller, so neither drags.</summary>
    private bool IsPinched => Host.Get<InputSystem>().State.GetPinch() > 0;

    public ItemData GetData() => Rect.GetItemDataFromRect(Creator.Default.Id);

    public void BeginDrag()
    {
        if (IsPinched)
            return;

        (_isDragged, BlocksPointer, _moved) = (true, false, default); // what lies below takes it when it is dropped
        Selected?.Invoke(this);
    }

    public void Drag(PointerEvent data)
    {
        if (!_isDragged || IsPinched)
            return;

        var delta = data.Delta / Interface.Scale;
        _moved += delta;
        Move(delta);
    }

    public void EndDrag()
    {
        if (_isDragged && !IsRemoved)
            Moved?.Invoke(this, _moved);
        (_isDragged, BlocksPointer) = (false, true);
    }

    /// <summary>It was dragged out of its creator and let go. Dropped on the bin it simply vanishes.</summary>
    public void FinishCreation()
    {
        (_isDragged, BlocksPointer) = (false, true);
        if (!IsRemoved)
            Created?.Invoke(this);
    }

    public void Move(Vector2 delta) => Rect.AnchoredPosition += delta;

    /// <summary>By so much height, in proportion.</summary>
    /// <returns>Zero when it would become too small or too large.</returns>
    public Vector2 Resize(float height)
    {
        var delta = new Vector2(height * Width / Height, height);
        var size = new Vector2(Width, Height) + delta;
        if (Math.Min(size.X, size.Y) <= _bounds.X || Math.Max(size.X, size.Y) >= _bounds.Y)
            return default;

        Enlarge(delta);
        return delta;
    }

    public void Enlarge(Vector2 delta) => (Width, Height) = (Width + delta.X, Height + delta.Y);

    /// <summary>From the middle of a drag. When it comes back, it stands where it stood before.</summary>
    public void Throw()
    {
        Move(-_moved);
        Remove();
    }

    public void Remove() => (IsRemoved, Visible) = (true, false);

    public void Restore() => (IsRemoved, Visible) = (false, true);
}
