/*
 * Makes one row for a gesture, with its name, optional arrows and a star. It changes nothing by
 * itself: each click raises an event that carries the button, and the listener reads Id and
 * IsFavorite from it.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AnimationPlaying;

/// <summary>One gesture: a click does it, the star keeps it among the favourites, where arrows change its place.</summary>
public sealed class AnimationButton : Row
{
    private readonly Button _star;

    public AnimationButton(string id, string nameKey, bool isFavorite, bool canMove) : base(gap: 2)
    {
        Id = id;
        Add(new Button(nameKey, () => Clicked?.Invoke(this), tone: Tone.Quiet) { Justify = Justify.Start }.Growing());
        // Without canMove the arrows are never created, so the two move events can't be raised.
        if (canMove)
        {
            Add(new Button(Icons.Get(MaterialIconKind.ChevronUp), () => MoveUpClicked?.Invoke(this), Tone.Quiet));
            Add(new Button(Icons.Get(MaterialIconKind.ChevronDown), () => MoveDownClicked?.Invoke(this), Tone.Quiet));
        }

        Add(_star = new Button(Icons.Get(MaterialIconKind.Star), () => FavoriteClicked?.Invoke(this), Tone.Quiet) { ClicksOnce = true });
        // Has to come after the star is created, because the setter writes the star's look at
        // once.
        IsFavorite = isFavorite;
    }

    public event Action<AnimationButton>? Clicked;
    public event Action<AnimationButton>? FavoriteClicked;
    public event Action<AnimationButton>? MoveUpClicked;
    public event Action<AnimationButton>? MoveDownClicked;

    public string Id { get; }

    public bool IsFavorite
    {
        get;
        set
        {
            field = value;
            // False picks the first look, the faint one, and true the second, the accented one; a
            // new order of colours in StarLooks would swap them.
            _star.Look = StarLooks[value ? 1 : 0];
        }
    }

    /// <summary>
    /// Built once and shared by all rows, as the looks depend only on the theme and the two
    /// colours.
    /// </summary>
    private static readonly ButtonLook[] StarLooks =
        [.. new[] { Palette.Faint, Palette.Accent }.Select(color => new KorvaneTheme().For(Tone.Quiet) with { Content = color })];
}
