/*
 * Lets the player try faces and take one. The owner of the view calls Fill with the faces and the
 * worn one, and each choice is marked here first and then reported through FaceSelected. Price,
 * turning, taking and leaving are only shown or passed on as events; nothing is bought here. The
 * worn face is remembered, so that the button can tell a real change from the present look.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.Shared;
using Korvane.Game.UI.Shop;
using Quillon.Interface;

namespace Korvane.Game.UI.Appearance;

/// <summary>Faces to choose from, beside the mirror.</summary>
public sealed class AppearanceView : BaseView
{
    private const float PanelWidth = 330;

    private readonly ClothesOptions _options = ClothesOptions.ForFaces();
    private readonly Button _submitButton;
    private readonly PriceTag _price = new();
    private IReadOnlyList<ClothesInventoryItemConfig> _faces = [];
    private ClothesInventoryItemConfig? _initialFace;
    private uint _skin;
    /// <summary>
    /// Answers with no picture until Fill brings the real source, so the field is never null.
    /// </summary>
    private ItemPictures _pictures = static (_, _) => Task.FromResult<Picture?>(null);

    public AppearanceView()
    {
        FreesCursor = true;
        var zone = new CharacterRotationZone().At(Place.Fill());
        // A drag is passed on as a vector of its two values; turning the person is left to the
        // listener.
        zone.Dragged += (x, y) => RotationRequested?.Invoke(new Vector2(x, y));
        _options.Chosen += face => Choose(face!);
        _submitButton = new Button("_looksFaceTake", () => SubmitRequested?.Invoke(), tone: Tone.Accent) { Height = 50 };
        Content = new Column(gap: 16, padding: 22)
        {
            new Row(gap: 8)
            {
                new Label("_looksFaceTitle", TextRole.Title) { Grow = 1 },
                new Button(Icons.Get(MaterialIconKind.Close), () => ExitRequested?.Invoke(), Tone.Quiet) { Shortcut = "escape", IsAside = true },
            },
            new Label("_looksFaceText") { Color = Palette.Dim, Wraps = true },
            _options,
            new Row(justify: Justify.Center) { _price },
            _submitButton,
        }.Painted(Surfaces.Glass).Sized(PanelWidth).At(Place.Left(Pieces.Edge));
        // Uses the panel's edge plus its width, so a change of PanelWidth moves this along with
        // it.
        Content.Object.Add(new NoticeCeiling(HudPlaces.NoticeTopAboveWindow, left: Pieces.Edge + PanelWidth));
        Add(zone);
        Add(Content);
    }

    public event Action<ClothesInventoryItemConfig>? FaceSelected;
    public event Action? SubmitRequested;
    public event Action? ExitRequested;

    /// <summary>The person should turn by so many pixels.</summary>
    public event Action<Vector2>? RotationRequested;

    /// <param name="worn">Null for one that the game doesn't know.</param>
    /// <param name="skin">Which colour of a face is one's own.</param>
    public void Fill(IReadOnlyList<ClothesInventoryItemConfig> faces, ClothesInventoryItemConfig? worn, uint skin, ItemPictures pictures)
    {
        (_faces, _initialFace, _skin, _pictures) = (faces, worn, skin, pictures);
        // Goes through Mark and not Choose, so filling the view doesn't raise FaceSelected.
        Mark(worn);
    }

    /// <param name="dollars">0 for what costs nothing any more.</param>
    public void ShowPrice(uint dollars)
    {
        _price.Show(dollars);
        // The tag is hidden at 0, so a free face shows no price at all.
        _price.Visible = dollars > 0;
    }

    private void Choose(ClothesInventoryItemConfig face)
    {
        // The mark is set before the event, so a listener already finds the new choice and the
        // button's state in place.
        Mark(face);
        FaceSelected?.Invoke(face);
    }

    private void Mark(ClothesInventoryItemConfig? face)
    {
        // Compares ids: with face A worn, choosing A disables the button and B enables it. When
        // the worn face is unknown, null equals null on the first fill and the button is off until
        // a face is chosen.
        _submitButton.Interactable = face?.Id != _initialFace?.Id;
        _options.Fill(_faces, face, _pictures, _skin);
    }
}
