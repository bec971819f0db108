using System.Numerics;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Maths;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>
/// A button that folds out a panel below it, until the next click elsewhere. It is closed whenever it comes onto the screen.
/// </summary>
public sealed class DropDownCustom : Button
{
    private const float Seconds = 0.25f, OpenDegrees = 180;

    private readonly Image _arrow = Pieces.Icon(MaterialIconKind.ChevronDown, 18, Palette.Dim);
    private readonly Widget _content;

    /// <param name="content">Its owner puts it where it belongs.</param>
    public DropDownCustom(Widget title, Widget content) : base(tone: Tone.Quiet)
    {
        _content = content;
        Add([title, _arrow]);
        Clicked += () => Show(!IsShow, Seconds);
    }

    public bool IsShow { get; private set; }

    public void Close() => Show(false, Seconds);

    /// <summary>What lies around an open one belongs to it, so that a click there folds it.</summary>
    protected override bool Hits(Vector2 local) => IsShow || base.Hits(local);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _content.Visible = false;
        Show(false, 0);
    }

    private void Show(bool isShow, float seconds)
    {
        IsShow = isShow;
        Shortcut = isShow ? "escape" : null;
        Host.Tweens.Kill(_content);
        Host.Tweens.Kill(_arrow.Transform);
        _content.Visible |= isShow;
        _content.Display(isShow, seconds).OnEnd(() => _content.Visible = isShow);
        _arrow.Transform.TurnLocalTo(Rotations.FromEuler(0, 0, isShow ? OpenDegrees : 0), seconds).Unscaled();
    }
}
