/*
 * One row of the taxi list, with street, distance and two buttons of which at most one is visible.
 * Both raise the same Clicked without telling which it was, so the listener has to know the state
 * of the call. A click changes nothing in the row itself: its owner answers through ToggleButton,
 * DisableButton or SetActiveColor.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Taxi;

/// <summary>Somebody who waits: where, how far away, and a button that takes or gives back the call.</summary>
public sealed class TaxiCallViewItem : Row
{
    public const float RowHeight = 56;

    private readonly Label _streetText = new() { Role = TextRole.Strong, MaxLines = 1 };
    private readonly Label _distanceText = new() { Role = TextRole.Caption, MaxLines = 1 };
    private readonly Button _buttonApply, _buttonCancel;

    public TaxiCallViewItem(int id) : base(gap: 12, padding: new Edges(14, 8, 8, 8))
    {
        (Height, Surface) = (RowHeight, Surfaces.Card);
        _buttonApply = new Button("_taxiApply", tone: Tone.Accent) { Subject = (id, "take") };
        // Hidden at first, so a new row offers to take the call.
        _buttonCancel = new Button("_taxiCancel") { Visible = false, Subject = (id, "give back") };
        _buttonApply.Clicked += () => Clicked?.Invoke();
        _buttonCancel.Clicked += () => Clicked?.Invoke();
        Add([Pieces.Icon(MaterialIconKind.HandWave, 20, Palette.Accent), new Column(gap: 1) { _streetText, _distanceText }.Growing(), _buttonApply, _buttonCancel]);
    }

    public event Action? Clicked;

    public void SetData(string street, string distance) => (_streetText.Text, _distanceText.Text) = (street, distance);

    /// <param name="isEnabled">The call can be taken; otherwise it can be given back.</param>
    public void ToggleButton(bool isEnabled) => (_buttonApply.Visible, _buttonCancel.Visible) = (isEnabled, !isEnabled);

    public void SetActiveColor() => Surface = Surfaces.CardChosen;

    /// <summary>
    /// Hides both instead of greying them out; ToggleButton brings one back.
    /// </summary>
    public void DisableButton() => (_buttonApply.Visible, _buttonCancel.Visible) = (false, false);
}
