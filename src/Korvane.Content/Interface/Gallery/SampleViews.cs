/*
 * Three small screens and their providers, made to open and cover one another. The base class
 * builds the common card from a text key, a place and a width, and takes its buttons later through
 * Offer, because they need providers that the view itself doesn't know.
 */
using System.Numerics;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>A screen that does nothing but open others and close, to show how screens cover each other.</summary>
internal abstract class SampleView : BaseView
{
    private readonly Column _buttons = new(gap: 10);

    /// <summary>
    /// One key gives two texts: "_galleryShop" is the title and "_galleryShopText" the paragraph
    /// below it.
    /// </summary>
    protected SampleView(string key, Place place, float width)
    {
        FreesCursor = true;
        Content = new Column(gap: 14, padding: 26)
        {
            new Label(key, TextRole.Title),
            new Label($"{key}Text") { Color = Palette.Dim, Wraps = true },
            _buttons,
        }.Painted(Surfaces.Glass).Sized(width).At(place);
        Add(Content);
    }

    /// <summary>Once for each view; it keeps its buttons while it is closed.</summary>
    public void Offer(Action close, IEnumerable<Button> others)
    {
        // Without this check a second call would double the buttons. As the others are enumerated
        // only inside it, a lazy sequence builds none in vain.
        if (!_buttons.Any())
            _buttons.Add([.. others, new Button("_popUpClose", close, tone: Tone.Quiet) { Shortcut = "escape" }]);
    }
}

internal sealed class SampleShopView() : SampleView("_galleryShop", Place.Center(), 420);

internal sealed class SampleMapView() : SampleView("_galleryMap", Place.Center(), 520);

internal sealed class SamplePhoneView : SampleView
{
    /// <summary>
    /// Hidden, the phone lies 120 units off its place at full size, so it slides and doesn't
    /// shrink.
    /// </summary>
    public SamplePhoneView() : base("_galleryPhone", Place.BottomRight(Pieces.Edge, Pieces.Edge), 300) =>
        Data = new() { HiddenOffset = new Vector2(0, -120), HiddenScale = 1 };
}

internal sealed class SampleShopProvider : BaseViewProvider<SampleShopView>;

internal sealed class SampleMapProvider : BaseViewProvider<SampleMapView>;

internal sealed class SamplePhoneProvider : BaseViewProvider<SamplePhoneView>
{
    protected override EViewHideManner HideManner => EViewHideManner.Withdrawing;
}
