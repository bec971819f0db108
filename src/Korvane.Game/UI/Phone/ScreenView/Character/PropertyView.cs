/*
 * Shows the character's house and business in two fixed rows and the vehicles in a list below.
 * Show reads names and counts from Info.Properties at once, but the vehicles come through a
 * callback, OnVehiclesLoaded. That method also serves to empty the list.
 */
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Character;

/// <summary>House, business and vehicles.</summary>
public sealed class PropertyView : CharacterSubView
{
    private readonly Label _estateCount = new("", TextRole.Caption), _vehicleCount = new("", TextRole.Caption);
    private readonly PhoneRow _home = new(), _business = new();
    private readonly ListView<PhoneRow> _vehicles;
    /// <summary>
    /// Read by index from the row callback, so it changes before Count does.
    /// </summary>
    private VehicleViewItemData[] _items = [];

    public PropertyView() : base(ECharacterSubView.Property, "_phoneProperty") => Add(new Column(gap: 4)
    {
        _estateCount, _home, _business, new Spacer(8f), _vehicleCount,
        (_vehicles = new ListView<PhoneRow>(static () => new PhoneRow(), (row, index) => row.ShowVehicle(_items[index]), PhoneRow.RowHeight)).Growing(),
    }.At(Page));

    public override void Show()
    {
        base.Show();
        var properties = Info.Properties;
        _estateCount.SetKey("_phoneEstateCount", properties.GetRealEstateCount());
        _vehicleCount.SetKey("_phoneVehicleCount", properties.VehiclesCount);
        // The name is asked for only if there is a house; null stands for none and gives the faint
        // icon with the "_phoneNoHome" text.
        ShowEstate(_home, MaterialIconKind.Home, properties.IsHomeExist ? properties.GetHomeName() : null, "_phoneNoHome");
        ShowEstate(_business, MaterialIconKind.Store, properties.IsBusinessExist ? properties.GetBusinessName() : null, "_phoneNoBusiness");
        // Clears the vehicles of the last showing. It must come before the loading, or an answer
        // given at once would be wiped out.
        OnVehiclesLoaded([]);
        properties.LoadVehicles(OnVehiclesLoaded);
    }

    private static void ShowEstate(PhoneRow row, MaterialIconKind icon, string? name, string absentKey) => row.ShowThing(
        Icons.Get(icon), name is null ? Palette.Faint : Palette.Good, name is null ? Words.Key(absentKey) : Words.Plain(name));

    private void OnVehiclesLoaded(VehicleViewItemData[] vehicles)
    {
        // The answer may come after the page is gone. A page that is merely hidden still takes it,
        // and the next Show empties the list first.
        if (IsDestroyed)
            return;

        _items = vehicles;
        _vehicles.Count = vehicles.Length;
        _vehicles.Refresh();
    }
}
