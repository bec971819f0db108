/*
 * A row for one created vehicle, with its texts and buttons to go to it or delete it. Fill can be
 * called again for another vehicle.
 */
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Cells;

/// <summary>A vehicle that somebody of the staff has made.</summary>
public sealed class CreatedVehicleCell : Row
{
    public const float RowHeight = 44;

    private readonly TextCells _texts = new(90, 60, 0, 160, 90);
    private uint _netId;

    public CreatedVehicleCell(Action<uint> onGoto, Action<uint> onDelete) : base(gap: 8, padding: new Edges(0, 0, 8, 0))
    {
        Surface = Surfaces.Card;
        Add(_texts.Growing());
        // Both buttons read _netId at the click, so they act on the vehicle filled in last.
        Add(new Button("_adminGoto", () => onGoto(_netId), tone: Tone.Quiet));
        Add(new Button(Icons.Get(MaterialIconKind.TrashCanOutline), () => onDelete(_netId), Tone.Quiet) { ClicksOnce = true });
    }

    public void Fill(AdminVehiclePageView.VehicleRow row)
    {
        _netId = row.NetId;
        _texts.Show(row.Id, row.Model, row.Name, row.Creator, row.Time);
    }
}
