using System.Globalization;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon;
using Quillon.Interface;

namespace Korvane.Game.UI.VehiclePassport;

/// <summary>What is written about one vehicle.</summary>
/// <param name="ModelName">A text key.</param>
public readonly record struct VehiclePassportData(
    uint Vid, string ModelName, string OwnerName, bool OwnerIsFraction, int OwnersCount, string NumberPlate, Color Color);

/// <summary>A vehicle's papers.</summary>
public sealed class VehiclePassportView : BaseView
{
    private const string UnknownMileage = "—";

    private readonly Label _modelName = new() { Role = TextRole.Title };
    private readonly Label _plate = new() { Role = TextRole.Number, Size = 22, Color = Palette.Night };
    private readonly Image _icon = new(null, 250) { Place = Place.Center() };
    private readonly Image _paint = new(null, 250) { Place = Place.Center() };
    private readonly Panel _color = new Panel().Sized(26, 26);
    private readonly Label _owner = Value(), _owners = Value(), _number = Value(), _mileage = Value();
    private readonly Row _ownersRow;

    public VehiclePassportView()
    {
        FreesCursor = true;
        Add(Pieces.Shade());
        Add(Content = new Column(gap: 14, padding: new Edges(28, 24))
        {
            new Row(gap: 16)
            {
                new Column(gap: 0) { new Label("_vehiclePapers", TextRole.Caption), _modelName }.Growing(),
                new Button(Icons.Get(MaterialIconKind.Close), () => CloseClicked?.Invoke(), Tone.Quiet),
            },
            new Panel { _icon, _paint }.Painted(Surfaces.Card).Sized(height: 190),
            new Row(justify: Justify.Center) { new Row(padding: new Edges(18, 6)) { _plate }.Painted(Surfaces.Round(Palette.Ink) with { Corners = new(6) }) },
            Line("_vehicleOwner", _owner),
            (_ownersRow = Line("_vehicleOwners", _owners)),
            Line("_vehicleNumber", _number),
            Line("_vehicleMileage", _mileage),
            Line("_vehiclePaint", _color),
        }.Painted(Surfaces.Glass).Sized(width: 420).At(Place.Center()));
        _mileage.Text = UnknownMileage;
    }

    public event Action? CloseClicked;

    public void SetData(in VehiclePassportData data)
    {
        _modelName.SetKey(data.ModelName);
        _owner.Text = data.OwnerName;
        _ownersRow.Visible = !data.OwnerIsFraction;
        _owners.Text = data.OwnersCount.ToString(CultureInfo.InvariantCulture);
        _number.Text = data.Vid.ToString(CultureInfo.InvariantCulture);
        _plate.Text = data.NumberPlate;
        _paint.Tint = data.Color;
        _color.Painted(Surfaces.Round(data.Color));
        SetIcon(null);
    }

    /// <summary>Null while it is being painted.</summary>
    public void SetIcon(VehicleIconData? icon) => (_icon.Picture, _paint.Picture) = (icon?.Icon, icon?.PaintMask);

    private static Label Value() => new() { Role = TextRole.Strong };

    private static Row Line(string key, Widget value) => new(gap: 16) { new Label(key, TextRole.Caption).Growing(), value };
}
