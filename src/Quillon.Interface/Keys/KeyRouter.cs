using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Runtime.InteropServices;
using Quillon.Input;
using static Quillon.Interface.Keys.Neighbours;

namespace Quillon.Interface.Keys;

/// <summary>
/// Screens without a pointer: arrows and Tab move the focus, Enter and Space click, other keys click the button that has
/// them as its <see cref="Button.Shortcut"/>, as does Enter on what only arrows move. It all happens on the uppermost screen
/// that <see cref="Canvas.TakesKeys"/>.
/// </summary>
internal sealed class KeyRouter(InterfaceSystem system, KeyPress last)
{
    private const double GreetingSeconds = 0.2; // a screen gets its content after it has opened
    private const double PatienceSeconds = 3; // and its main button maybe when a server has answered

    private readonly PointerEvent _click = new(pointer: 0) { IsFromKeys = true };
    private readonly Carrier _carrier = new();
    private readonly List<Widget> _reachable = [], _aside = []; // what is aside comes last
    private Canvas? _screen; // the one that took keys at the last look
    private Canvas? _collected; // the one whose controls are in the list
    private int _ownCount; // so many of them are its own, the others share its keys
    private double _greetingTime = double.MaxValue, _patienceEnd;
    private Widget? _guess; // has the focus only until the main button comes, or the list to which it belongs

    /// <summary>Each frame while a gamepad is in use, which has no pointer: a screen or page that comes up shows where its keys are.</summary>
    public void Greet()
    {
        var screen = FindScreen();
        FollowSubject(screen);
        if (system.Focus is { IsInteractable: true } focus && screen?.LastFocus == focus)
            screen.LastPlace = PlaceOf(focus); // windows grow, and what stands in them moves
        if (screen != _screen || (system.Focus is not { IsInteractable: true } && _greetingTime == double.MaxValue))
            (_screen, _greetingTime, _patienceEnd) = (screen, system.Now + GreetingSeconds, system.Now + PatienceSeconds);
        if (_screen is null || system.Now < _greetingTime)
            return;

        Collect(_screen);
        var main = FindMain();
        var better = main ?? (_guess is { IsAside: true } && _ownCount > 0 && !_reachable[0].IsAside ? _reachable[0] : null);
        if (!_reachable.Contains(system.Focus!))
        {
            var last = FindLast();
            Focus(last ?? FindStart());
            _guess = main is null && last is null ? system.Focus : null;
        }
        else if (better is not null && _guess == system.Focus)
        {
            Focus(better);
            _guess = main is null ? better : null;
        }

        _greetingTime = _guess is not null && system.Now < _patienceEnd ? system.Now + GreetingSeconds : double.MaxValue;
    }

    /// <param name="isTyped">False for a gamepad, which types on a keyboard of its own and walks past fields.</param>
    public void Press(string key, KeyModifiers modifiers, bool isTyped = true)
    {
        _guess = null;
        last.EndUnless(key);
        if (isTyped && system.Focus is ITypingTarget typing)
        {
            if (key == "enter")
            {
                if (!last.IsFor(system.Focus, key))
                    return;

                PressIn(system.Focus, key);
            }

            if (typing.OnKey(key, modifiers))
                return;
        }

        if (FindScreen() is not { } screen)
            return;

        FollowSubject(screen);
        Collect(screen);
        var focus = _reachable.Contains(system.Focus!) ? system.Focus : null; // not one that another screen has covered
        Remember(focus); // somebody else may have set it
        if (focus is IKeyTarget target and not ITypingTarget && target.OnKey(key, modifiers))
            return;

        switch (key)
        {
            case "tab" when focus is null && FindLast() is { } last:
                Focus(last);
                break;
            case "tab":
                Step(focus, modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1);
                break;
            case "up" or "down" or "left" or "right" when focus is null:
                Focus(FindStart() ?? _reachable.FirstOrDefault());
                break;
            case "up" or "down" or "left" or "right" when !IsInSight(focus): // its list was scrolled since
                Focus(FindNearest(_reachable, FindList(focus), focus.Rect.World.Center) ?? focus);
                break;
            case "up":
                Focus(FindNext(_reachable, focus!, Vector2.UnitY));
                break;
            case "down":
                Focus(FindNext(_reachable, focus!, -Vector2.UnitY));
                break;
            case "left":
                Focus(FindNext(_reachable, focus!, -Vector2.UnitX));
                break;
            case "right":
                Focus(FindNext(_reachable, focus!, Vector2.UnitX));
                break;
            case GamepadKeys.Carry when focus is not null && !_carrier.IsCarrying:
                _carrier.Take(focus);
                break;
            case GamepadKeys.Carry or "enter" when focus is not null && _carrier.IsCarrying:
                _carrier.Drop(focus);
                break;
            case "escape" when _carrier.IsCarrying:
                _carrier.PutBack();
                break;
            case "enter" or "space" when ClicksByKey(focus):
                (screen as Reach)?.Close();
                Click(focus, key);
                break;
            case "escape" when screen.Escaped is { } leave:
                leave();
                break;
            case var _ when screen.KeyOfItsOwn is { } own && system.IsKeyOf(own.Action, key):
                own.Do();
                break;
            default:
                Click(FindShortcut(key), key);
                break;
        }
    }

    /// <summary>It may end the line. Then its second half can send the form of the field, but answers no question over it or call beside it.</summary>
    public void PressIn(Widget field, string key)
    {
        _ownCount = 0;
        if (FindScreen() is { } form && IsPartOf(form, field))
            Collect(form);
        last.Begin(key, field, CollectionsMarshal.AsSpan(_reachable)[.._ownCount]);
    }

    /// <summary>While no screen has the keys, the shortcuts of those that share them are heard.</summary>
    public void PressShared(string key)
    {
        CollectForGame();
        Click(FindShortcut(key), key);
    }

    /// <summary>Whether the button's own key would click it now, and not something that has the key before it.</summary>
    public bool IsHeard(Button button)
    {
        if (button.Shortcut is not { } key || system.Focus is ITypingTarget)
            return false;
        if (FindScreen() is not { } screen)
            CollectForGame();
        else
            Collect(screen);
        return (key == "enter" && _reachable.Contains(system.Focus!) && ClicksByKey(system.Focus) ? system.Focus : FindShortcut(key)) == button;
    }

    /// <summary>From the screen to a call or notice beside it, and back to where the keys were.</summary>
    public void StepAside()
    {
        if (FindScreen() is not { } screen)
            return;

        Collect(screen);
        Focus(_reachable.IndexOf(system.Focus!) >= _ownCount ? FindStart() : FindShortcut("enter", _ownCount, _reachable.Count));
    }

    private void Click(Widget? widget, string key)
    {
        if (widget is null || !last.IsFor(widget, key))
            return;

        last.Begin(key, widget);
        var focus = system.Focus;
        widget.Handle(PointerKind.Click, _click);
        if (system.Focus != focus && system.Focus is Button { Tone: Tone.Accent } main && _reachable.Contains(main))
            last.Begin(key, main); // a thing on a shelf leads on to what pays for it, and who presses on buys it
    }

    private static bool ClicksByKey([NotNullWhen(true)] Widget? focus) => focus is not (null or Slider) && focus.Handles(PointerKind.Click);

    /// <summary>The screen's own go before those of a call beside it.</summary>
    private Button? FindShortcut(string key) => FindShortcut(key, 0, _ownCount) ?? FindShortcut(key, _ownCount, _reachable.Count);

    /// <summary>The last one, so that a page inside a window goes before the window, and a call before a notice.</summary>
    private Button? FindShortcut(string key, int from, int to)
    {
        Button? aside = null;
        for (var i = to - 1; i >= from; i--)
        {
            if (_reachable[i] is not Button button || !Hears(button, key))
                continue;
            if (!button.IsAside)
                return button;
            aside ??= button;
        }

        return aside;
    }

    private bool Hears(Button button, string key) =>
        key.Equals(button.Shortcut, StringComparison.OrdinalIgnoreCase) || (button.ActionShortcut is { } action && system.IsKeyOf(action, key));

    public Canvas? FindScreen()
    {
        for (var i = system.Canvases.Count - 1; i >= 0; i--)
        {
            if (system.Canvases[i] is { TakesKeys: true, BlocksPointer: true, IsReachable: true, Object.IsDestroyed: false })
                return system.Canvases[i];
        }

        return null;
    }

    /// <summary>
    /// Where the keys were, what is next to it if it has gone, the main button, or whatever comes first and doesn't lead back. Null for a
    /// screen without controls of its own.
    /// </summary>
    private Widget? FindStart()
    {
        var own = _reachable.Take(_ownCount);
        if (_collected is Reach) // a call goes before the chat, and the order of many screens says nothing
            return FindMain() ?? own.MinBy(widget => Vector2.Distance(widget.Rect.World.Center, new Vector2(0, system.ScreenSize.Y)));

        var (center, around, list) = _collected!.LastPlace;
        return FindLast() ?? FindNearest(_reachable, around, center) ?? FindNearest(_reachable, list, center) ?? FindMain()
            ?? own.FirstOrDefault(static widget => widget is not Button { Shortcut: "escape" }) ?? own.FirstOrDefault();
    }

    private Widget? FindMain()
    {
        for (var i = 0; i < _ownCount; i++)
        {
            if (_reachable[i] is Button { IsAside: false } and ({ Tone: Tone.Accent } or { Shortcut: "enter" }))
                return _reachable[i];
        }

        return null;
    }

    /// <summary>Where the keys were on this screen. When a page has taken the place of another one, where they were when it was left.</summary>
    private Widget? FindLast()
    {
        var (last, left) = (_collected!.LastFocus, _collected.LeftFocuses);
        if (last is null || _reachable.Contains(last))
            return last;

        _collected.LastFocus = null;
        left.RemoveAll(widget => widget.IsDestroyed || widget == last);
        left.Add(last);
        var index = left.FindLastIndex(_reachable.Contains);
        if (index < 0)
            return null;

        last = left[index];
        left.RemoveAt(index); // not those after it, to which the keys may come back
        return last;
    }

    /// <summary>Keys that come back from a call beside the screen go on where they were on the screen itself.</summary>
    private void Remember(Widget? focus)
    {
        if (focus is not null && _reachable.IndexOf(focus) < _ownCount)
            (_collected!.LastFocus, _collected.LastSubject, _collected.LastPlace) = (focus, (focus as Control)?.Subject, PlaceOf(focus));
    }

    /// <summary>To the row in which it stands by now.</summary>
    private void FollowSubject(Canvas? screen)
    {
        if (screen?.LastSubject is not { } subject || (system.Focus != screen.LastFocus && system.Focus is not null))
            return;
        if (system.Focus is Control { IsInteractable: true } same && subject.Equals(same.Subject))
            return;

        screen.LastSubject = null; // unless it is found
        Collect(screen);
        foreach (var widget in _reachable)
        {
            if (widget is not Control control || !subject.Equals(control.Subject))
                continue;

            Focus(control);
            return;
        }
    }

    private void Collect(Canvas screen)
    {
        _collected = screen;
        _reachable.Clear();
        if (screen is Reach)
        {
            CollectOverGame();
            CollectShared();
            _ownCount = _reachable.Count;
            return;
        }

        _aside.Clear();
        CollectBelow(screen);
        _reachable.AddRange(_aside);
        _ownCount = _reachable.Count;
        CollectShared();
    }

    private void CollectForGame()
    {
        _reachable.Clear();
        CollectShared();
        _ownCount = _reachable.Count;
    }

    private void CollectOverGame()
    {
        foreach (var canvas in system.Canvases)
        {
            if (canvas is { IsRoot: true, IsInWorld: false, SharesKeys: false, BlocksPointer: true })
                CollectBelow(canvas);
        }
    }

    private void CollectShared()
    {
        for (var i = 0; i < system.Canvases.Count; i++)
        {
            if (system.Canvases[i] is { SharesKeys: true, BlocksPointer: true, IsReachable: true } other)
                CollectBelow(other);
        }
    }

    private void CollectBelow(Widget widget) => CollectBelow(widget, widget);

    private void CollectBelow(Widget widget, Widget screen)
    {
        var children = widget.Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if ((children[i].Transform as RectTransform)?.Widget is not { IsOn: true, BlocksPointer: true, Interactable: true } child)
                continue;

            // A question over the whole screen keeps keys from what lies below it, as it does with pointers.
            if (child.CatchesPointer && screen == _collected && child.Rect.World.Grow(1).Contains(screen.Rect.World))
            {
                _reachable.Clear();
                _aside.Clear();
            }

            if (!child.IsForPointers && (child is IKeyTarget || child.Handles(PointerKind.Click)))
                (child.IsAside ? _aside : _reachable).Add(child);
            CollectBelow(child, screen);
        }
    }

    private void Step(Widget? focus, int by)
    {
        if (_reachable.Count > 0)
            Focus(_reachable[(_reachable.IndexOf(focus!) + by + _reachable.Count + (focus is null && by < 0 ? 1 : 0)) % _reachable.Count]);
    }

    private void Focus(Widget? widget)
    {
        if (widget is null)
            return;

        for (var list = FindList(widget); list is not null; list = FindList(list))
            list.ScrollTo(widget, atOnce: true); // a held key would outrun a smooth movement
        system.SetFocus(widget);
        Remember(widget);
        if (_carrier.IsCarrying)
            _carrier.MoveTo(widget);
        if (widget is Control control)
            system.Tell(control, PointerKind.Enter);
    }
}
