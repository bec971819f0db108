/*
 * Takes a model, a colour and an availability for a vehicle, and lists those already made. The
 * button events carry no values: listeners read ModelId, PrimaryColor and AvailabilityIndex, which
 * look at the controls at that moment. Text that can't be used gives a fallback value and no
 * error. The list shows the rows of the last SetVehicles, and a note takes its place when there
 * are none.
 */
using System.Globalization;
using Korvane.Game.UI.AdminPanel.Cells;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Tabs;

/// <summary>Makes vehicles, and lists those that the staff have made.</summary>
public sealed class AdminVehiclePageView : AdminTabPageView
{
    private readonly TextInput _model = Field("_adminVehicleModel", InputContent.Integer);
    private readonly TextInput _red = Field("_adminVehicleRed"), _green = Field("_adminVehicleGreen"), _blue = Field("_adminVehicleBlue");
    private readonly Dropdown _availability = new();
    private readonly ListView<CreatedVehicleCell> _list;
    private readonly EmptyNote _empty = new(MaterialIconKind.Car, "_adminVehicleNone");
    /// <summary>
    /// Kept as it was passed, without a copy; cells read it by index, so it mustn't shrink while it
    /// is shown.
    /// </summary>
    private IReadOnlyList<VehicleRow> _rows = [];

    public AdminVehiclePageView()
    {
        // The functions read _rows and the events only when they run, so later rows and listeners
        // are seen.
        _list = new ListView<CreatedVehicleCell>(
            () => new(id => VehicleGotoRequested?.Invoke(id), id => VehicleDeleteRequested?.Invoke(id)),
            (cell, index) => cell.Fill(_rows[index]), CreatedVehicleCell.RowHeight, gap: 4) { Place = Place.Fill() };
        Add(new Row(gap: 8) { _model.Growing(2), _red.Growing(), _green.Growing(), _blue.Growing(), _availability.Growing(2) });
        Add(new Row(gap: 8)
        {
            new Button("_adminVehicleSpawn", () => SpawnRequested?.Invoke(), tone: Tone.Accent),
            new Button("_adminVehiclePaint", () => ChangeColorRequested?.Invoke()),
            new Button("_adminVehicleDespawn", () => DespawnRequested?.Invoke()),
            new Spacer(),
            new Button("_adminRefresh", () => RefreshRequested?.Invoke(), tone: Tone.Quiet),
        });
        Add(new Panel { _list, _empty }.Growing());
    }

    public event Action? SpawnRequested;
    public event Action? DespawnRequested;
    public event Action? ChangeColorRequested;
    public event Action? RefreshRequested;
    public event Action<uint>? VehicleGotoRequested;
    public event Action<uint>? VehicleDeleteRequested;

    /// <summary>0 for what is no number.</summary>
    public uint ModelId => uint.TryParse(_model.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? id : 0;

    public int AvailabilityIndex => _availability.Selected;

    /// <summary>
    /// Each channel is a share of 255, and the last value is fixed at 1. Red 255, green 51 and an
    /// empty blue field give 1, 0.2 and 1.
    /// </summary>
    public Color PrimaryColor => new(Channel(_red), Channel(_green), Channel(_blue), 1);

    /// <summary>
    /// The names are shown as they are and aren't looked up as text keys.
    /// </summary>
    public void SetAvailabilityOptions(IEnumerable<string> names) =>
        _availability.SetChoices([.. names.Select(static name => new Choice(name, IsLiteral: true))]);

    /// <summary>
    /// The rows are assigned before the count. The other way round, a cell filled as the count
    /// grows from 2 to 5 could ask the old list for a row it doesn't have.
    /// </summary>
    public void SetVehicles(IReadOnlyList<VehicleRow> rows) => (_rows, _list.Count, _empty.Visible) = (rows, rows.Count, rows.Count == 0);

    /// <summary>
    /// Integer content doesn't limit the size: 300 is a whole number but no byte, so Channel still
    /// has to check and gives 1.
    /// </summary>
    private static TextInput Field(string key, InputContent content = InputContent.Integer) => new(key, content) { UntypedKey = PanelKey };

    /// <summary>Full where there is no number from 0 to 255.</summary>
    private static float Channel(TextInput field) =>
        byte.TryParse(field.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value / 255f : 1;

    public readonly record struct VehicleRow(uint NetId, string Id, string Model, string Name, string? Creator, string? Time);
}
