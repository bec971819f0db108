/*
 * Runs the HUD editor on screen. Initialize fills it with a creator for each kind of element this
 * device can use and an item for each entry of the layout, and ShowMap then hides what belongs to
 * the other map. Put wires every item, old or new, so that its drags, clicks and wheel turns come
 * out as events of the view, while Update turns two fingers into a change of size. The view
 * changes the items itself and reports afterwards; keeping a history and saving are left to
 * whoever listens.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Gestures;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.ItemViewManagement;

/// <summary>The HUD as the player would like it: everything can be dragged, and a panel holds more of it.</summary>
public sealed class ItemManagementView : BaseView, IUpdate
{
    private const float PanelTop = 84, TabTop = 8, SlideSeconds = 0.4f;

    private static readonly Color Dark = Palette.Bad.WithAlpha(0.12f), Lit = Palette.Bad.WithAlpha(0.5f);

    private readonly Panel _items = new Panel().At(Place.Fill());
    private readonly Row _creators = new(gap: 8);
    private readonly Panel _bin = new Panel { Pieces.Icon(MaterialIconKind.TrashCanOutline, 22).At(Place.Center()) };
    private readonly Column _panel = new(gap: 6, items: Align.Center); // the tools, and the button that slides them out of the way
    private readonly Column _tools;
    private readonly Button _moveButton;
    private readonly Button _switch;
    /// <summary>
    /// Holds the removed ones too, since undoing may bring them back; GetItemsData leaves them out.
    /// </summary>
    private readonly List<Item> _created = [];
    private ItemViewManagementConfig _config = new();
    private Item? _selected; // null before the first is touched
    private Tween _slide;
    private float _pinch; // pixels between two fingers, 0 for none
    private Vector2 _taken; // by which the selected one has grown meanwhile
    private bool _hasPinched; // until the last finger has left

    public ItemManagementView()
    {
        FreesCursor = true;
        _bin.CatchesPointer = true;
        _bin.Painted(new Surface { Fill = Dark, Corners = 12 }).Sized(92, 44);
        // A dragged item stops blocking the pointer, which lets the drop reach the bin beneath it.
        _bin.On(PointerKind.Drop, data => Throw(data.Dragged));
        _switch = new Button("_hudEditorDrive", () => ShowMap(Map == EViewMap.Player ? EViewMap.Vehicle : EViewMap.Player));
        _tools = new Column(gap: 12, padding: 16, items: Align.Center)
        {
            new Label("_hudEditorInfo", TextRole.Caption) { Wraps = true, TextAlign = 0.5f, Width = 520 },
            new Row(gap: 14) { _creators, _bin },
            new Row(gap: 8)
            {
                new Button("_hudEditorExit", () => ExitClicked?.Invoke(), tone: Tone.Quiet) { Shortcut = "escape" },
                new Button("_hudEditorReset", () => ResetClicked?.Invoke(), tone: Tone.Quiet),
                new Button("_hudEditorUndo", () => UndoClicked?.Invoke()),
                _switch,
                new Button("_hudEditorApply", () => ApplyClicked?.Invoke(), tone: Tone.Accent),
            },
        };
        Add(Pieces.Shade(0.45f));
        Add(_items);
        _moveButton = new Button(Icons.Get(MaterialIconKind.ChevronUp), TogglePanel);
        _panel.Add(_tools.Painted(Surfaces.Glass));
        _panel.Add(new Row { _moveButton }.Painted(Surfaces.Glass));
        Add(_panel.At(Place.Top(PanelTop)));
    }

    public event Action? ApplyClicked;
    public event Action? UndoClicked;
    public event Action? ResetClicked;
    public event Action? ExitClicked;
    public event Action<Item>? ItemClicked;
    public event Action<Item>? ItemCreated;
    public event Action<Item>? ItemThrown;
    /// <summary>
    /// The vector is the sum of the whole drag and has already been applied, so a listener must not
    /// move the item again.
    /// </summary>
    public event Action<Item, Vector2>? ItemMoved;
    public event Action<Item, Vector2>? ItemResized;

    public EViewMap Map { get; private set; }

    /// <summary>The tools are there; without them there is room for elements at the top.</summary>
    public bool IsShown { get; private set; } = true;

    private InputState Input => Host.Get<InputSystem>().State;

    /// <param name="layout">Of what can't be seen on this device nothing is shown, and nothing changes.</param>
    public void Initialize(ItemViewManagementConfig config, IReadOnlyList<ItemData> layout)
    {
        // A reset calls this again on an open view, so the old items have to go first.
        Clear();
        _config = config;
        var isTouch = Input.Device == InputDevice.Touch;
        foreach (var creator in config.Creators.Where(creator => isTouch || !creator.IsForTouch))
        {
            _creators.Add(new ItemCreator(creator, Create));
            foreach (var entry in layout.Where(entry => entry.Id == creator.Default.Id))
                Put(creator, entry);
        }

        ShowMap(EViewMap.Player);
        if (!IsShown)
            TogglePanel();
    }

    /// <summary>In the order in which they were made.</summary>
    public IEnumerable<ItemData> GetItemsData() => _created.Where(static item => !item.IsRemoved).Select(static item => item.GetData());

    /// <summary>
    /// Counts the creators of both maps, also those hidden just now, because saving covers both at
    /// once.
    /// </summary>
    public bool Offers(string id) => _creators.Any(creator => creator is ItemCreator known && known.Config.Default.Id == id);

    public void ShowMap(EViewMap map)
    {
        Map = map;
        _switch.Label!.SetKey(map == EViewMap.Player ? "_hudEditorDrive" : "_hudEditorWalk");
        foreach (var creator in _creators.OfType<ItemCreator>())
            creator.Visible = IsOffered(creator.Config);
        foreach (var item in _created)
            item.Visible = !item.IsRemoved && IsOffered(item.Creator);
    }

    /// <summary>Nothing while it is still sliding.</summary>
    public void TogglePanel()
    {
        if (_slide.IsPlaying)
            return;

        IsShown = !IsShown;
        _moveButton.Icon!.Picture = Icons.Get(IsShown ? MaterialIconKind.ChevronUp : MaterialIconKind.ChevronDown);
        // With tools 160 high this is 8 - 160 = -152, so the panel slides from y = -84 up to 152
        // and the button below the tools stays within reach.
        var hidden = TabTop - _tools.Rect.Size.Y;
        _slide = _panel.SlideTo(new(0, -(IsShown ? PanelTop : hidden)), SlideSeconds).With(Ease.InOutSine);
    }

    /// <summary>Two fingers anywhere make the chosen one larger and smaller.</summary>
    public void Update(float delta)
    {
        var pinch = Input.GetPinch();
        // The first frame of a pinch only notes the distance, as there is nothing to compare it
        // with. From 200 to 220 pixels at a speed of 0.3 the height grows by 6. Resize answers
        // zero at the bounds, so only real growth is added up.
        if (_pinch > 0 && pinch > 0 && _selected is { IsRemoved: false } item)
            _taken += item.Resize((pinch - _pinch) * _config.PinchSpeed);
        // Reported once when the fingers part, which makes the whole pinch a single step to undo.
        if (pinch == 0 && _taken != default)
        {
            ItemResized?.Invoke(_selected!, _taken);
            _taken = default;
        }

        _pinch = pinch;
        // When one of two fingers lifts, the pinch is 0 but a finger is still down, so this stays
        // true and a click from that finger opens no menu.
        _hasPinched = Input.Fingers.Count > 0 && (_hasPinched || pinch > 0);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        Clear();
    }

    private bool IsOffered(CreatorConfig creator) => creator.Map is null || creator.Map == Map;

    private void Clear()
    {
        // Commands may still hold these items, so the history must be emptied whenever they are
        // destroyed.
        _items.Object.DestroyChildren();
        _creators.Object.DestroyChildren();
        _created.Clear();
        _selected = null;
    }

    /// <param name="pointer">Its first step moves the new one, too.</param>
    private Item Create(CreatorConfig creator, PointerEvent? pointer)
    {
        var size = creator.Default.Size;
        // Set back by the first step, because Drag adds it again: with the pointer at x = 100, a
        // step of 10 pixels and a scale of 2, the item starts at 95 and comes to 100.
        return Put(creator, pointer is null ? creator.Default
            : new ItemData(creator.Default.Id, new(0.5f), pointer.LocalTo(_items) - pointer.Delta / Interface.Scale, new(size.X, size.Y)));
    }

    private Item Put(CreatorConfig creator, ItemData entry)
    {
        var item = new Item(creator, entry, _config.Bounds);
        // A second finger on another item must not take over the selection, or the growth so far
        // would be reported for the wrong one.
        item.Touched += touched => _selected = Input.GetPinch() > 0 ? _selected : touched;
        item.Selected += Select;
        item.Clicked += clicked =>
        {
            if (!_hasPinched)
                ItemClicked?.Invoke(clicked);
        };
        // Raised only by FinishCreation, so items put here from the layout never enter the
        // history.
        item.Created += created => ItemCreated?.Invoke(created);
        item.Created += _ => Light(false);
        item.Moved += (moved, by) => ItemMoved?.Invoke(moved, by);
        item.Moved += (_, _) => Light(false);
        item.Scrolled += (scrolled, steps) =>
        {
            // Only the direction of the wheel counts, so a turn of 3 and one of 0.2 both give one
            // step. At the bounds nothing is taken and nothing reported.
            if (scrolled.Resize(MathF.Sign(steps) * _config.ResizeStep) is var taken && taken != default)
                ItemResized?.Invoke(scrolled, taken);
        };
        _created.Add(item);
        _items.Add(item);
        return item;
    }

    private void Select(Item item)
    {
        _selected = item;
        Light(true);
    }

    /// <summary>
    /// Has to run before the drag ends: EndDrag and FinishCreation stay silent only for an item
    /// already removed, and a creator forgets its Current there. That silence is also why the bin
    /// is dimmed here. A fresh item leaves no event, so there is nothing to undo.
    /// </summary>
    private void Throw(Widget? dragged)
    {
        Light(false);
        if (dragged is Item item)
        {
            item.Throw();
            ItemThrown?.Invoke(item);
        }
        else if (dragged is ItemCreator { Current: { } fresh })
        {
            fresh.Remove();
        }
    }

    private void Light(bool isLit) => _bin.Surface = new Surface { Fill = isLit ? Lit : Dark, Corners = 12 };
}
