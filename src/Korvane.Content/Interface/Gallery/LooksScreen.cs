/*
 * Lays out a sheet of sample cards for fonts, colours, effects, pictures, shapes and gestures. The
 * constructor adds the cards in the order in which they are listed, and AddGestures adds the last
 * one with its pointer handlers. Small helpers make the samples: Tile stacks layers in a rounded
 * frame, Swatches shows colours and Sample shows a named surface.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Korvane.Game.UI.Effects;
using Korvane.Game.UI.Gestures;
using Korvane.Game.UI.Tools;
using Quillon;
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>Type, colours, surfaces and all that is only there to be seen or touched.</summary>
internal sealed class LooksScreen : Sheet
{
    /// <summary>
    /// Shared by the tiles and by the effects and pictures inside them, so that their corners
    /// follow the same curve.
    /// </summary>
    private const float Radius = 12;

    public LooksScreen() : base("_galleryLooks", columns: 3)
    {
        AddCard("_galleryType",
            new Label("_frontName", TextRole.Display) { Gradient = Fill.Vertical(Palette.Ink, Palette.Accent) },
            new Label("_questionTitle", TextRole.Heading), new Label("_galleryTakeIt", TextRole.Title),
            new Label("_galleryMarkup") { Wraps = true }, new Label("_questionText", TextRole.Caption),
            Pieces.Literal("№ 0123456789 → ● — ₽ $", TextRole.Number));
        AddCard("_galleryColours",
            Swatches(Palette.Accent, Palette.Good, Palette.Info, Palette.Warning, Palette.Bad, Palette.Phone),
            Swatches([.. Palette.Rarity, Palette.Ink, Palette.Slate]),
            new Grid(3, gap: 8, aspect: 1.9f)
            {
                Sample(Surfaces.Glass), Sample(Surfaces.Chip), Sample(Surfaces.Solid),
                Sample(Surfaces.Card), Sample(Surfaces.CardChosen), Sample(Surfaces.Slot),
            });
        AddCard("_galleryEffects", new Grid(2, gap: 8, aspect: 1.6f)
        {
            Tile(new UIGlitterEffect { Corners = Radius, Density = 12, Size = 0.06f, Sharpness = 0.03f, QuantityThreshold = 0.55f }),
            Tile(new Effect(EffectKind.Snow) { Corners = Radius }),
            Tile(new Effect(EffectKind.Shine) { Corners = Radius, Amount = 0.3f }),
            Tile(new Canvas { new FloatingCirclesBackground { Color = Palette.Accent } }),
        });
        AddCard("_galleryPictures", new Grid(2, gap: 8, aspect: 1.6f)
        {
            new SmoothSwitchImages([Backdrops.Harbour, Backdrops.Avenue], Radius),
            new UIVerticalGradient { Photo() },
            Photo().Also(photo => photo.Grey = 1),
            Tile(Photo(), new Spotlight { Hole = new Area(-40, -30, 80, 60) }),
        });
        AddCard("_galleryShapes", new Grid(2, gap: 8, aspect: 0.78f)
        {
            Tile(new Polyline { Color = Palette.Accent }.Also(line => line.SetPoints([new(-60, -80), new(-60, -20), new(10, 10), new(10, 70), new(60, 70)]))),
            Tile(new Ring(56) { Enumerable.Range(0, 6).Select(_ => Pieces.Badge(MaterialIconKind.Anchor, Palette.Info, 36, 18)) }),
        });
        AddGestures();
    }

    private void AddGestures()
    {
        var pad = Tile(new Label("_galleryClickHere", TextRole.Caption) { TextAlign = 0.5f });
        // Listens on the pad and tells single from double clicks: the second must come within 0.35
        // and no further than 30 away. Both kinds are reported through Hear, by the name of their
        // event.
        var clicks = new ImageClickHandler(pad);
        clicks.Initialize(doubleClickThreshold: 0.35f, distanceBetweenClick: 30);
        clicks.Clicked += _ => Hear(nameof(clicks.Clicked));
        clicks.DoubleClick += _ => Hear(nameof(clicks.DoubleClick));

        var parcel = Pieces.Badge(MaterialIconKind.PackageVariant, Palette.Accent, 48);
        var shelf = new Panel().Painted(Surfaces.CardChosen).Sized(48, 48);
        parcel.On(PointerKind.Drag, data => parcel.Transform.Position += new Vector3(data.Delta, 0));
        // Slides back to 24, the same offset that Place.Left gives the parcel below. Change both
        // together, or it will come to rest somewhere other than where it began.
        parcel.On(PointerKind.EndDrag, _ => parcel.SlideTo(new Vector2(24, 0), 0.2f));
        // The drop is heard by the shelf and not by the parcel, which still slides home
        // afterwards.
        shelf.On(PointerKind.Drop, _ => Hear(PointerKind.Drop));
        AddCard("_galleryGestures",
            new Grid(2, gap: 8, aspect: 1.3f) { pad, Tile(new Label("_galleryStick", TextRole.Caption) { TextAlign = 0.5f }, new TouchStick("screen/stick", 36)) },
            new Panel { new Label("_galleryDrag", TextRole.Caption), shelf.At(Place.Right(24)), parcel.At(Place.Left(24)) }.Painted(Surfaces.Slot).Sized(height: 84));
    }

    /// <summary>
    /// Makes a new image on each call, so turning one grey leaves the others coloured.
    /// </summary>
    private static Image Photo() => new(Backdrops.Harbour) { Fit = PictureFit.Cover, Corners = Radius, Place = Place.Fill() };

    /// <summary>
    /// Every layer is stretched over the whole tile, replacing any place it had, and later layers
    /// follow earlier ones.
    /// </summary>
    private static Clip Tile(params Widget[] layers) => new Clip(Radius) { layers.Select(layer => layer.At(Place.Fill())) }.Painted(Surfaces.Slot);

    /// <summary>
    /// As many columns as colours, so each call gives one row.
    /// </summary>
    private static Grid Swatches(params Color[] colors) =>
        new(colors.Length, gap: 8, aspect: 1.3f) { colors.Select(color => new Panel().Painted(new Surface { Fill = color, Corners = 10 })) };

    /// <summary>
    /// The compiler passes the argument's source text as the name: "Surfaces.Glass" has its dot at
    /// 8, so the text from 9 on, "Glass", is shown. Without a dot IndexOf gives -1 and the whole
    /// text stays. Surfaces must therefore be written out in the call, not passed through a
    /// variable.
    /// </summary>
    private static Panel Sample(Surface surface, [CallerArgumentExpression(nameof(surface))] string name = "") =>
        new Panel { Pieces.Literal(name[(name.IndexOf('.') + 1)..], TextRole.Caption) }.Painted(surface);
}
