/*
 * Draws a window with one row and one button per vehicle, and turns clicks into events, those of a
 * row with the vehicle's id. The rows are replaced as a whole by SetItems.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.Core.Vehicle.ImpoundLot;

/// <summary>Vehicles that can be fetched for a fee.</summary>
public sealed class ImpoundLotView : BaseView
{
    private readonly Column _content = new(gap: 8);

    public ImpoundLotView()
    {
        FreesCursor = true;
        Content = new Window("_place_impound_1", () => CloseClicked?.Invoke())
        {
            new Label("_carImpoundHint") { Color = Palette.Dim, Wraps = true }, new ScrollView { _content }.Growing(),
        }.Sized(600, 480);
        Add(Content);
    }

    public event Action<uint>? SpawnClicked;
    public event Action? CloseClicked;

    public void SetItems(VehicleViewItemData[] vehicles, long fee)
    {
        // Without this, a second call would add its rows below the old ones.
        Clear();
        foreach (var vehicle in vehicles)
        {
            var button = new Button("_vehiclesSpawn", () => SpawnClicked?.Invoke(vehicle.Id), tone: Tone.Accent);
            // A fee of 0 switches to the free text; the formatted fee is passed in both cases.
            button.Label!.SetKey(fee > 0 ? "_vehiclesSpawn" : "_vehiclesSpawnFree", MoneyFormatter.Format(fee));
            _content.Add(new VehicleRow(vehicle, button));
        }
    }

    public void Clear() => _content.Object.DestroyChildren();
}
