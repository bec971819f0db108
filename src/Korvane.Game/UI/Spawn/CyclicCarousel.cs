/*
 * Lays cards out on a ring around one scroll position: card i sits at Step * i, and its distance
 * from the middle is wrapped to half a ring either way. Dragging, flicking and snapping all go
 * through MoveTo, which places the cards, selects the nearest one and sorts them by depth. Update
 * runs a snap first, otherwise lets a flick run out and then snaps to the selected card. AddItem
 * fills the three lists together and UpdateData empties them together, so that an index stands for
 * the same card in all of them.
 */
using Quillon.Input;
using Quillon.Interface;
using Quillon.Maths;
using static Korvane.Game.UI.Spawn.CarouselMath;

namespace Korvane.Game.UI.Spawn;

/// <summary>
/// Cards on an endless band. It is dragged, flicked or moved by keys, comes to rest with a card in the middle, and that
/// one is selected. Two cards stand side by side instead, and only the selection moves.
/// </summary>
public abstract class CyclicCarousel<T> : Panel, IUpdate, IKeyTarget
{
    private const float SnapVelocity = 80, Damping = 8, MaxVelocity = 4000; // units per second, and a share of it

    private readonly List<T> _itemsData = [];
    private readonly List<ICarouselItem<T>> _items = [];
    private readonly List<int> _order = []; // from the farthest to the nearest
    /// <summary>
    /// Not kept within the ring: it runs on past either end, and DistanceOf wraps it.
    /// </summary>
    private float _scrollPosition;
    private float _velocity;
    private bool _isDragging;
    private (float From, float To, float Elapsed)? _snap; // null while it isn't on its way to a card

    protected CyclicCarousel()
    {
        (CatchesPointer, ShowsFocus) = (true, false);
        On(PointerKind.BeginDrag, _ => (_isDragging, _velocity, _snap) = (true, 0, null));
        On(PointerKind.Drag, Drag);
        // The speed of the last drag event is kept, and Update carries it on as a flick.
        On(PointerKind.EndDrag, _ => _isDragging = false);
    }

    /// <summary>A choice was confirmed.</summary>
    public event Action<T>? ItemActionPerformed;

    /// <summary>-1 without cards.</summary>
    public int SelectedIndex { get; private set; } = -1;

    protected float ItemWidth { get; init; } = 200;
    protected float Spacing { get; init; } = 20;
    protected float SnapDuration { get; init; } = 0.2f;

    /// <summary>Below 1 the cards overlap.</summary>
    protected float VisualSpacing { get; init; } = 0.68f;

    private float Step => ItemWidth + Spacing;
    private bool IsPair => _items.Count == 2; // on a band, each click would make them change places
    /// <summary>
    /// Three cards of 200 with 20 between them make a ring of 660.
    /// </summary>
    private float LoopWidth => Math.Max(Step * _items.Count, 1);

    /// <summary>New cards, of which the first is selected.</summary>
    public void UpdateData(IReadOnlyList<T>? newItems)
    {
        foreach (var item in _items)
            item.Rect.Object.Destroy();
        _items.Clear();
        _itemsData.Clear();
        _order.Clear();
        (_scrollPosition, _velocity, _isDragging, _snap, SelectedIndex) = (0, 0, false, null, -1);
        foreach (var data in newItems ?? [])
            AddItem(data);
        // SelectedIndex was set to -1 above, so Select sees a change and tells the first card.
        // Without cards this returns at once and -1 stays.
        SnapToItem(0, immediate: true);
    }

    public void NextItem() => SnapToNeighbour(1);

    public void PreviousItem() => SnapToNeighbour(-1);

    /// <summary>The card nearest to the middle.</summary>
    public int GetCurrentIndex()
    {
        var nearest = 0;
        for (var i = 1; i < _items.Count; i++)
        {
            // On a tie the lower index wins. Without cards the result is 0, so callers have to
            // check for that themselves.
            if (Math.Abs(DistanceOf(i)) < Math.Abs(DistanceOf(nearest)))
                nearest = i;
        }

        return nearest;
    }

    /// <summary>Takes the shorter way round.</summary>
    public void SnapToItem(int index, bool immediate = false)
    {
        if (_items.Count == 0)
            return;

        // With four cards and a step of 220 the ring is 880 long. From card 3 at 660, index 4
        // becomes card 0, and its nearest place is 880, so the band moves on by 220 instead of
        // back by 660.
        var target = GetNearestEquivalent(Step * Mod(index, _items.Count), _scrollPosition, LoopWidth);
        _velocity = 0;
        _snap = immediate ? null : (_scrollPosition, target, 0);
        if (immediate)
            MoveTo(target);
    }

    public void Update(float delta)
    {
        if (_items.Count == 0 || _isDragging)
            return;

        // Unscaled time is used in place of the parameter, so the band doesn't slow down with the
        // game's time.
        var seconds = Host.Time.UnscaledDelta;
        if (_snap is { } snap)
        {
            var t = Math.Clamp((snap.Elapsed + seconds) / SnapDuration, 0, 1);
            // The last step clears the snap and lands exactly on its target, whatever the frame
            // length was.
            _snap = t < 1 ? snap with { Elapsed = snap.Elapsed + seconds } : null;
            MoveTo(t < 1 ? float.Lerp(snap.From, snap.To, Smooth.Ease(t)) : snap.To);
            return;
        }

        if (_velocity != 0)
        {
            MoveTo(_scrollPosition + _velocity * seconds);
            // At 60 frames a second, 8 / 60 takes about 13 % of the speed each frame. The clamp
            // keeps a long frame from reversing the direction.
            _velocity -= _velocity * Math.Clamp(seconds * Damping, 0, 1);
        }

        // A slow flick is cut short by a snap instead of creeping to a halt. The small tolerance
        // keeps rounding from starting a new snap each frame.
        if (Math.Abs(_velocity) < SnapVelocity && Math.Abs(DistanceOf(SelectedIndex)) > 0.01f)
            SnapToItem(SelectedIndex);
    }

    public bool OnKey(string key, KeyModifiers modifiers)
    {
        switch (key.ToLowerInvariant())
        {
            case "left":
                PreviousItem();
                return true;
            case "right":
                NextItem();
                return true;
            // The condition holds for both keys: without cards they count as not handled, and
            // _itemsData isn't read at -1.
            case "enter" or "space" when _items.Count > 0:
                OnItemAction(SelectedIndex);
                return true;
            default:
                return false;
        }
    }

    protected abstract ICarouselItem<T> CreateItem();

    private void AddItem(T data)
    {
        var (item, index) = (CreateItem(), _items.Count);
        item.SetData(data);
        item.Action += () => OnItemAction(index);
        var card = item.Rect.Widget;
        card.Width = ItemWidth;
        card.OnClick(() => SnapToItem(index));
        Add(card.At(Place.Center()));
        _items.Add(item);
        _itemsData.Add(data);
        _order.Add(index);
    }

    /// <summary>Only the card in the middle can be confirmed; another one comes there first.</summary>
    private void OnItemAction(int index)
    {
        if (index == GetCurrentIndex())
            ItemActionPerformed?.Invoke(_itemsData[index]);
        else
            SnapToItem(index);
    }

    private void SnapToNeighbour(int way)
    {
        var next = GetCurrentIndex() + way;
        // Presses during a snap are dropped. A pair has ends, so from card 1 the next one isn't
        // card 0; with more cards SnapToItem wraps the index.
        if (_snap is null && !(IsPair && next is < 0 or > 1))
            SnapToItem(next);
    }

    private void Drag(PointerEvent data)
    {
        if (_items.Count == 0)
            return;

        var moved = -data.Delta.X / Interface.Scale;
        // A frame without time would divide by zero, so the last speed stands.
        if (Host.Time.UnscaledDelta > 0)
            _velocity = Math.Clamp(moved / Host.Time.UnscaledDelta, -MaxVelocity, MaxVelocity);
        MoveTo(_scrollPosition + moved);
    }

    private float DistanceOf(int index) => WrapToCenteredRange(Step * index - _scrollPosition, LoopWidth);

    private void MoveTo(float scrollPosition)
    {
        _scrollPosition = scrollPosition;
        for (var i = 0; i < _items.Count; i++)
        {
            var distance = DistanceOf(i);
            var share = Math.Clamp(Math.Abs(distance) / (Step * 1.35f), 0, 1);
            // A pair stands still at half a step to the left and right, -110 and 110 for a step of
            // 220. The scroll position then decides only the selection, the size and the look.
            _items[i].Rect.AnchoredPosition = new Vector2(IsPair ? Step * (i - 0.5f) : VisualSpacing * distance, 0);
            _items[i].Rect.LocalScale = new Vector3(new Vector2(1 - 0.07f * share), 1);
            _items[i].ApplyCarouselVisual(share);
        }

        Select(GetCurrentIndex());
        SortCards();
    }

    private void Select(int index)
    {
        // MoveTo calls this on each step, but the cards must hear of a change only once, as they
        // may start animations on it.
        if (index == SelectedIndex)
            return;

        SelectedIndex = index;
        for (var i = 0; i < _items.Count; i++)
        {
            if (i == index)
                _items[i].OnSelect();
            else
                _items[i].OnDeselect();
        }
    }

    /// <summary>The nearer a card, the higher it lies.</summary>
    private void SortCards()
    {
        // Comparing b with a puts the farthest card first, and a later sibling is drawn over an
        // earlier one.
        _order.Sort((a, b) => Math.Abs(DistanceOf(b)).CompareTo(Math.Abs(DistanceOf(a))));
        for (var i = 0; i < _order.Count; i++)
        {
            var card = _items[_order[i]].Rect.Object;
            if (card.SiblingIndex != i)
                card.SiblingIndex = i;
        }
    }
}
