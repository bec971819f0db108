/*
 * A card for one vehicle, built for good in the constructor, with its name, picture and buttons.
 * The pictures come later through LoadIconAsync, which the owner has to call.
 */
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Cells;

/// <summary>A vehicle of the player who was looked up.</summary>
public sealed class PlayerVehicleCell : Row
{
    private readonly AdminPlayerVehicle _vehicle;
    private readonly Image _icon = new(null, 64) { Visible = false, Place = Place.Fill() };
    /// <summary>
    /// Lies in the same place as the icon and is tinted with the vehicle's colour, so the paint
    /// shows on the picture.
    /// </summary>
    private readonly Image _paintMask = new(null, 64) { Visible = false, Place = Place.Fill() };

    public PlayerVehicleCell(AdminPlayerVehicle vehicle, Action<uint> onGoto, Action<uint> onTpCar, Action<uint> onSell) : base(gap: 10, padding: 8)
    {
        (_vehicle, Surface, _paintMask.Tint) = (vehicle, Surfaces.Card, vehicle.Color);
        Add(new Panel { _icon, _paintMask }.Sized(64, 44));
        Add(new Column { Pieces.Literal(vehicle.ModelName, TextRole.Strong), Pieces.Literal($"GID: {vehicle.Gid}", TextRole.Caption) }.Growing());
        // Going to it and bringing it need the NetId and are offered only for a spawned vehicle.
        // Selling goes by Gid and is always offered.
        if (vehicle.Spawned)
        {
            Add(new Button("_adminGoto", () => onGoto(vehicle.NetId)));
            Add(new Button("_adminBring", () => onTpCar(vehicle.NetId)));
        }

        Add(new Button("_adminSell", () => onSell(vehicle.Gid), tone: Tone.Danger));
    }

    public async Task LoadIconAsync(Func<uint, Task<(Picture? Icon, Picture? PaintMask)>> load)
    {
        var (icon, mask) = await load(_vehicle.ModelId);
        // The card may have been removed while the pictures were loading.
        if (Object.IsDestroyed)
            return;

        (_icon.Picture, _icon.Visible) = (icon, icon is not null);
        (_paintMask.Picture, _paintMask.Visible) = (mask, mask is not null);
    }
}
