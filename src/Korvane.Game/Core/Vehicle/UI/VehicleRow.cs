using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.Core.Vehicle.UI;

/// <summary>An owned vehicle in a list, with what can be done with it.</summary>
public sealed class VehicleRow : Row
{
    public VehicleRow(VehicleViewItemData vehicle, params ReadOnlySpan<Widget> buttons) : base(gap: 14, padding: new Edges(14, 8))
    {
        (Height, Surface) = (84, Surfaces.Card);
        var picture = new VehiclePicture(86);
        picture.Show(vehicle.IconData, vehicle.IconColor);
        Add(picture);
        Add(new Label(vehicle.Name, TextRole.Strong) { MaxLines = 1, Grow = 1 });
        foreach (var button in buttons)
            Add(button);
    }
}
