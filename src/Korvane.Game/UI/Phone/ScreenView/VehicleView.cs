/*
 * Shows the vehicles as rows, or a note when there are none. SetItems keeps the list it is given
 * and the rows read it by index, so it is stored before the count changes and the rows are
 * refreshed.
 */
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

public sealed class VehicleView : BaseScreenView
{
    private readonly ListView<PhoneRow> _content;
    private readonly EmptyNote _emptyPlaceHolder = new(MaterialIconKind.CarOutline, "_phoneNoVehicles");
    private IReadOnlyList<VehicleViewItemData> _items = [];

    public VehicleView() : base("_phoneApp9", "4A2E1A")
    {
        Add((_content = new ListView<PhoneRow>(static () => new PhoneRow(), (row, index) => row.ShowVehicle(_items[index]), PhoneRow.RowHeight)).At(Page()));
        Add(_emptyPlaceHolder);
    }

    public void SetItems(IReadOnlyList<VehicleViewItemData> items)
    {
        _items = items;
        _emptyPlaceHolder.Visible = items.Count == 0;
        _content.Count = items.Count;
        _content.Refresh();
    }

    /// <summary>
    /// An empty list also drops the reference to the old items and brings up the note.
    /// </summary>
    public void Clear() => SetItems([]);
}
