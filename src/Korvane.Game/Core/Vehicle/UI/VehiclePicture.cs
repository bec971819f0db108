/*
 * Lays two centred images of one size over each other, the icon and a mask tinted with the
 * vehicle's paint; Show sets both together and hides both when there is no picture.
 */
using Korvane.Game.Core.Vehicle.Model;
using Quillon.Interface;

namespace Korvane.Game.Core.Vehicle.UI;

/// <summary>A vehicle's picture in its own paint.</summary>
public sealed class VehiclePicture : Panel
{
    private readonly Image _icon, _paintMask;

    public VehiclePicture(float size)
    {
        // The panel's own size follows from the images': 86 gives 107.5 by 61.92.
        Add([_icon = new(null, size) { Place = Place.Center() }, _paintMask = new(null, size) { Place = Place.Center() }]);
        (Width, Height) = (size * 1.25f, size * 0.72f);
    }

    /// <param name="picture">Null for none.</param>
    public void Show(VehicleIconData? picture, Color paint) =>
        (_icon.Picture, _paintMask.Picture, _paintMask.Tint, _icon.Visible, _paintMask.Visible) =
            (picture?.Icon, picture?.PaintMask, paint, picture is not null, picture is not null);
}
