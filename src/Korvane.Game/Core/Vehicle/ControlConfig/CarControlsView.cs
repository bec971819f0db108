/*
 * Shows a window with one slider for each row of a static table and writes a moved slider straight
 * into the ControlConfig under inspection. Inspect fills the sliders from that config and links it
 * only afterwards, so that filling them changes nothing. The record changes at once, but the car
 * doesn't: the buttons only raise events, and whoever listens applies, resets or closes.
 */
using System.Globalization;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.Core.Vehicle.ControlConfig;

/// <summary>What makes a car drive as it does, one slider each. Leaves the road in sight.</summary>
public sealed class CarControlsView : BaseView
{
    /// <summary>
    /// Each row has a text key, the slider's limits, a reader and a writer. The limits must fit the
    /// field behind them: the two rows that cast to byte end at 250 and 100, below 255.
    /// </summary>
    private static readonly Tunable[] Tunables =
    [
        new("_tuneMass", 600, 8_000, data => data.Mass, (ref data, value) => data.Mass = value),
        new("_tuneTorque", 50, 1_500, data => data.MaxEngineTorque, (ref data, value) => data.MaxEngineTorque = value),
        new("_tuneTopSpeed", 60, 400, data => data.MaxSpeed, (ref data, value) => data.MaxSpeed = value),
        new("_tuneBrakes", 500, 12_000, data => data.BrakeTorque, (ref data, value) => data.BrakeTorque = value),
        new("_tuneSprings", 100, 2_000, data => data.Spring, (ref data, value) => data.Spring = value),
        new("_tuneDampers", 10, 300, data => data.Damper, (ref data, value) => data.Damper = value),
        new("_tuneDownForce", 0, 200, data => data.DownForce, (ref data, value) => data.DownForce = value),
        new("_tuneSteering", 20, 250, data => data.SteeringSensitivityFactor,
            (ref data, value) => data.SteeringSensitivityFactor = (byte)value),
        new("_tuneCounterSteering", 0, 100, data => data.CounterSteeringFactor,
            (ref data, value) => data.CounterSteeringFactor = (byte)value),
    ];

    /// <summary>
    /// Slider i belongs to row i of Tunables; Inspect relies on it.
    /// </summary>
    private readonly Slider[] _sliders;
    private ControlConfig? _controls; // null while no car is open

    public CarControlsView()
    {
        FreesCursor = true;
        var lines = new Column(gap: 10);
        // AddLine also puts the row into the column, and the collection expression runs it for the
        // whole table at once, so the column is full before the window takes it.
        _sliders = [.. Tunables.Select(tunable => AddLine(lines, tunable))];
        // The lambdas look the events up on each click. Passing an event directly would hand over
        // the null that it holds now, before anyone has subscribed.
        Add(Content = new Window("_tuneTitle", () => ClosePerformed?.Invoke(), shade: 0)
        {
            lines,
            new Row(gap: 10)
            {
                new Button("_tuneReset", () => ResetPerformed?.Invoke(), tone: Tone.Quiet),
                new Button("_tuneBalance", () => ComPerformed?.Invoke(), tone: Tone.Quiet),
                new Button("_tuneApply", () => ApplyPerformed?.Invoke(), tone: Tone.Accent).Growing(),
            },
        }.Sized(width: 400).At(Place.Left(24)));
    }

    public event Action? ClosePerformed;
    public event Action? ApplyPerformed;

    /// <summary>Show or hide where the centre of mass is.</summary>
    public event Action? ComPerformed;

    public event Action? ResetPerformed;

    /// <summary>The sliders change it at once; null for a car that has none.</summary>
    public void Inspect(ControlConfig? controls)
    {
        _controls = null; // setting a slider isn't a change
        for (var i = 0; i < _sliders.Length; i++)
        {
            // Without a config the sliders are locked and their values are left alone.
            _sliders[i].Interactable = controls is not null;
            if (controls is not null)
                _sliders[i].Value = Tunables[i].Get(controls.Data);
        }

        // Linked last, so a callback during the loop finds null and writes into neither the former
        // config nor the new one.
        _controls = controls;
    }

    private Slider AddLine(Column lines, Tunable tunable)
    {
        var number = new Label { Role = TextRole.Strong };
        var slider = new Slider(tunable.Min, tunable.Max, onChange: value =>
        {
            // Comes before the null check, so the number also follows a value that Inspect sets.
            number.Text = value.ToString("0", CultureInfo.InvariantCulture);
            if (_controls is null)
                return;

            // Data is a property of a struct type and gives a copy, so the copy is changed and
            // then stored back whole.
            var data = _controls.Data;
            tunable.Set(ref data, (ushort)value);
            _controls.Data = data;
        }) { WholeNumbers = true };
        lines.Add(new Column(gap: 2) { new Row(gap: 10) { new Label(tunable.Key, TextRole.Caption).Growing(), number }, slider });
        return slider;
    }

    /// <summary>
    /// Takes the record by reference, since a plain Action would change a copy of the struct.
    /// </summary>
    private delegate void Change(ref CarControlData data, ushort value);

    /// <summary>
    /// Get returns int so that byte and ushort fields fit the same table.
    /// </summary>
    private sealed record Tunable(string Key, int Min, int Max, Func<CarControlData, int> Get, Change Set);
}
