/*
 * Lays out the papers of one vehicle in a window and fills them in two steps. SetData writes the
 * texts and colours and takes the old icon away; SetIcon puts the picture in later, when it has
 * loaded. The view keeps no data of its own and reports a click on close only through
 * CloseClicked.
 */
using System.Globalization;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.VehiclePassport;

/// <summary>What is written about one vehicle.</summary>
/// <param name="ModelName">A text key.</param>
public readonly record struct VehiclePassportData(
    uint Vid, string ModelName, string OwnerName, bool OwnerIsFraction, int OwnersCount, string NumberPlate, Color Color);

/// <summary>A vehicle's papers.</summary>
public sealed class VehiclePassportView : BaseView
{
    /// <summary>
    /// VehiclePassportData carries no mileage, so this row is never changed.
    /// </summary>
    private const string UnknownMileage = "—";

    private readonly Label _plate = new() { Role = TextRole.Number, Size = 22, Color = Palette.Night };
    private readonly Image _icon = new(null, 250) { Place = Place.Center() };
    /// <summary>
    /// Has the size and place of _icon, so that the tinted paint mask lines up with the picture.
    /// </summary>
    private readonly Image _paint = new(null, 250) { Place = Place.Center() };
    private readonly Panel _color = new Panel().Sized(26, 26);
    private readonly FactRow _owner = new("_vehicleOwner"), _owners = new("_vehicleOwners"), _number = new("_vehicleNumber");
    private readonly Window _window;

    public VehiclePassportView()
    {
        FreesCursor = true;
        Add(Content = _window = new Window("", () => CloseClicked?.Invoke())
        {
            new Label("_vehiclePapers", TextRole.Caption),
            new Panel { _icon, _paint }.Painted(Surfaces.Card).Sized(height: 190),
            new Row(justify: Justify.Center) { new Row(padding: new Edges(18, 6)) { _plate }.Painted(Surfaces.Round(Palette.Ink) with { Corners = new(6) }) },
            _owner,
            _owners,
            _number,
            new FactRow("_vehicleMileage") { Value = UnknownMileage },
            new FactRow("_vehiclePaint") { _color },
        }.Sized(width: 420));
    }

    public event Action? CloseClicked;

    public void SetData(in VehiclePassportData data)
    {
        _window.Title.SetKey(data.ModelName);
        _owner.Value = data.OwnerName;
        // The count of owners is hidden for a vehicle that belongs to a fraction.
        _owners.Visible = !data.OwnerIsFraction;
        _owners.Value = data.OwnersCount.ToString(CultureInfo.InvariantCulture);
        // This row shows the vehicle's id; the number plate has its own label.
        _number.Value = data.Vid.ToString(CultureInfo.InvariantCulture);
        _plate.Text = data.NumberPlate;
        _paint.Tint = data.Color;
        _color.Painted(Surfaces.Round(data.Color));
        // Without this the last vehicle's picture would stay, in the new colour, until the next
        // icon has loaded.
        SetIcon(null);
    }

    /// <summary>Null while it is being painted.</summary>
    public void SetIcon(VehicleIconData? icon) => (_icon.Picture, _paint.Picture) = (icon?.Icon, icon?.PaintMask);
}
