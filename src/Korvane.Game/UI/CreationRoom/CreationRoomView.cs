using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.UI.CreationRoom;

/// <summary>The choices stand at the left; the person at the right wears each of them at once, and turns when dragged.</summary>
public sealed class CreationRoomView : BaseView
{
    private const float TurnPixels = 30; // for each click of a button

    private readonly Toggle _man;
    private readonly Toggle _woman;
    private readonly ToggleGroup _genders = new();
    private readonly ChoiceStepper _face = new("_creationFace");
    private readonly ChoiceStepper _hair = new("_creationHair");
    private readonly ChoiceStepper _outfit = new("_creationOutfit");
    private readonly ColorSwatches _skins = new("_creationSkin");
    private readonly ColorSwatches _hairColors = new("_creationHairColor");
    private LookChoice _look;

    public CreationRoomView()
    {
        FreesCursor = true;
        _man = new Tab("_creationMan", _genders, () => Choose(EGeometry.None, _look with { Gender = EGender.Male }));
        _woman = new Tab("_creationWoman", _genders, () => Choose(EGeometry.None, _look with { Gender = EGender.Female }));
        _face.Changed += index => Choose(EGeometry.Head, _look with { Face = index });
        _skins.Changed += index => Choose(EGeometry.Head, _look with { Skin = index });
        _hair.Changed += index => Choose(EGeometry.Hair, _look with { Hair = index });
        _hairColors.Changed += index => Choose(EGeometry.Hair, _look with { HairColor = index });
        _outfit.Changed += index => Choose(EGeometry.None, _look with { Outfit = index });

        Add(MenuPieces.Shade());
        Add(TurningZone());
        Add(new Column(gap: 16)
        {
            new Label("_creationTitle", TextRole.Heading) { Size = 34, Wraps = true },
            MenuPieces.Quiet("_creationText"),
            new Row(gap: 26) { _woman, _man },
            _face, _skins, _hair, _hairColors, _outfit,
            new Spacer(4),
            MenuPieces.Next("_creationDone", () => SubmitRequested?.Invoke()),
            MenuPieces.Link("_menuBack", () => BackRequested?.Invoke(), "escape"),
        }.Sized(MenuPieces.ColumnWidth).At(Place.Left(MenuPieces.Margin)));
    }

    /// <summary>A new look, and the part of the person that it is about; none for all of them.</summary>
    public event Action<LookChoice, EGeometry>? LookChanged;

    /// <summary>The person should turn by so many pixels.</summary>
    public event Action<Vector2>? RotationRequested;

    public event Action? SubmitRequested;
    public event Action? BackRequested;

    public void Fill(CreationRoomServiceConfig config, LookChoice look)
    {
        _look = look;
        var wardrobe = config.Wardrobe[look.Gender];
        _man.SetSilently(look.Gender == EGender.Male);
        _woman.SetSilently(look.Gender == EGender.Female);
        _face.Fill(wardrobe.Heads.Count, look.Face);
        _hair.Fill(wardrobe.Hairs.Count, look.Hair);
        _outfit.Fill(wardrobe.Outfits.Count, look.Outfit);
        _skins.Fill([.. config.SkinColors.Select(static skin => skin.UIColor)], look.Skin);
        _hairColors.Fill(config.HairColors, look.HairColor);
    }

    private void Choose(EGeometry part, LookChoice look) => LookChanged?.Invoke(look, part);

    private Panel TurningZone()
    {
        var zone = new Panel
        {
            new Row(gap: 4, padding: 4)
            {
                TurnButton(MaterialIconKind.RotateLeft, TurnPixels),
                new Label("_creationTurn") { Size = 13 },
                TurnButton(MaterialIconKind.RotateRight, -TurnPixels),
            }.Painted(Surfaces.Chip with { Corners = Corners.Round }).At(Place.BottomRight(40, 28)),
        }.At(Place.Fill(new Edges(MenuPieces.Margin + MenuPieces.ColumnWidth, 0, 0, 0)));
        zone.CatchesPointer = true;
        zone.PointerShape = PointerShape.Move;
        zone.On(PointerKind.Drag, data => RotationRequested?.Invoke(data.Delta));
        return zone;
    }

    private Button TurnButton(MaterialIconKind icon, float pixels) =>
        new(Icons.Get(icon), () => RotationRequested?.Invoke(new Vector2(pixels, 0)), Tone.Quiet);
}
