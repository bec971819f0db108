/*
 * Draws one place as a glass card with a picture, a name and a button that is hidden unless the
 * card is selected. The carousel drives it from outside: SetData fills it, OnSelect and OnDeselect
 * run the same animation in opposite directions, and ApplyCarouselVisual dims it with its
 * distance.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.Spawn;

/// <summary>The card of one place. In the middle it makes room for its button.</summary>
public sealed class SpawnCell : Panel, ICarouselItem<SpawnVariantData>
{
    private const float Seconds = 0.2f, TitleHeight = 34, TitleRise = 58;

    private static readonly Surface Look = Surfaces.Glass with { Shadow = new Shadow(Color.Black.WithAlpha(0.45f), 26, new Vector2(0, -8)) };

    private readonly Image _image = new(size: 76) { Place = Place.Center(0, 44) };
    private readonly Label _text = new() { Role = TextRole.Title, TextAlign = 0.5f, Wraps = true };
    private readonly Button _button;

    public SpawnCell()
    {
        Height = 300;
        Surface = Look;
        _button = new Button("_spawnHere", () => Action?.Invoke(), tone: Tone.Accent) { Height = 44, Alpha = 0, Visible = false };
        Add(_image);
        Add(_text.At(Place.BottomEdge(new Edges(18, 0, 18, TitleHeight))));
        Add(_button.At(Place.BottomEdge(new Edges(18, 0, 18, 18))));
    }

    public event Action? Action;

    public void SetData(SpawnVariantData data) => (_text.Text, _image.Picture) = (data.Text, data.Image);

    public void OnSelect() => Show(true);

    public void OnDeselect() => Show(false);

    public void ApplyCarouselVisual(float normalizedDistance)
    {
        _text.Color = Palette.Ink.WithAlpha(1 - 0.4f * normalizedDistance);
        // Opaque up to a distance of 0.75, then down to 0.5 at 1.
        Alpha = 1 - 2 * Math.Max(normalizedDistance - 0.75f, 0); // only those at the far end fade
    }

    private void Show(bool isSelected)
    {
        _image.Tint = isSelected ? Palette.Accent : Palette.Dim;
        _image.Grey = isSelected ? 0 : 1;
        // Animations still under way would pull against the new ones when the selection changes
        // quickly.
        Host.Tweens.Kill(_text);
        Host.Tweens.Kill(_button);
        // The name rises from 34 to 74, clear of the button that reaches from 18 to 62.
        _text.SlideTo(new Vector2(0, TitleHeight + (isSelected ? TitleRise - 18 : 0)), Seconds).With(Ease.OutCubic);
        // Needed for hiding too, since a fade-out has to be seen until it ends.
        _button.Visible = true;
        _button.Display(isSelected, Seconds).OnEnd(() => _button.Visible = isSelected);
    }
}
