using Korvane.Game.Core.RadialMenu;
using Korvane.Game.UI.Design;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.RadialMenu;

/// <summary>An icon and its name on the ring. All of that part of the ring is the button.</summary>
public sealed class RadialButton : Control, IKeyTarget
{
    private readonly ButtonViewData _data;
    private readonly Image _icon;
    private readonly Label _name = new() { Size = 13, Weight = FontWeight.Medium, Wraps = true, MaxLines = 2, TextAlign = 0.5f, Width = 110 };
    private bool _isAlternative;
    private PointerEvent? _pointer; // null while there is none above
    private Vector2 _last; // where it was seen

    public RadialButton(ButtonViewData data)
    {
        (_data, ShowsFocus, ClicksOnce) = (data, false, true); // the ring itself is lit there
        _icon = Pieces.Icon(data.Sprite, 28);
        Add(new Column(gap: 6, items: Align.Center, justify: Justify.Center) { _icon, _name }.Sized(110, 76));
        WriteOn(_name);
        On(PointerKind.Enter, pointer =>
        {
            (_pointer, _last) = (pointer, pointer.Position);
            Chosen?.Invoke();
        });
        On(PointerKind.Exit, _ =>
        {
            _pointer = null;
            if (Interface.Focus != this)
                Left?.Invoke();
        });
    }

    /// <summary>Keys have come to it, or a pointer moves above it. One that rests leaves the choice to the keys.</summary>
    public event Action? Chosen;

    /// <summary>Neither the pointer nor the keys are there any more.</summary>
    public event Action? Left;

    public int Id => _data.Id;

    public void Deactivate() => (Interactable, Alpha) = (false, 0.5f);

    /// <summary>Does nothing where there is no other state.</summary>
    public void SetAlternativeState(bool isAlternative)
    {
        if (_data is not { AlternativeSprite: { } sprite, AlternativeLocalizationKey.Length: > 0 })
            return;

        _isAlternative = isAlternative;
        _icon.Picture = Icons.Get(isAlternative ? sprite : _data.Sprite);
        WriteOn(_name);
    }

    public void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            Chosen?.Invoke();
        else if (_pointer is null)
            Left?.Invoke();
    }

    /// <summary>Left and right go around the ring, so that keys reach everything on it.</summary>
    public bool OnKey(string key, KeyModifiers modifiers)
    {
        var step = key switch { "right" => 1, "left" => -1, _ => 0 };
        if (step == 0)
            return false;

        var ring = ParentWidget!.OfType<RadialButton>().Where(static button => button.Interactable).ToList();
        Interface.SetFocus(ring[(ring.IndexOf(this) + step + ring.Count) % ring.Count]);
        return true;
    }

    public void WriteOn(Label label)
    {
        var text = _isAlternative ? _data.AlternativeLocalizationKey! : _data.LocalizationKey;
        if (_data.UseLocalization)
            label.SetKey(text);
        else
            label.Text = text;
    }

    protected override bool Hits(Vector2 local) => (ParentWidget as Ring)?.ChildAt(Rect.ToWorld(local), RingDisc.Wide) == this;

    protected override bool OnAnimate(float delta)
    {
        if (_pointer is null)
            return false;

        if (_pointer.Position != _last)
            Chosen?.Invoke();
        _last = _pointer.Position;
        return true;
    }
}
