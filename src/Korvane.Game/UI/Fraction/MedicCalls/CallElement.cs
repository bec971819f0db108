/*
 * Draws one call in a list of medic calls and lets the player accept it. Rows can be given another
 * call at any time: Initialize overwrites the texts and swaps the paired parts, so that either the
 * emergency or the ordinary badge shows, and either the button or the name of whoever is assigned.
 * The button hands the sender's number to the callback from the constructor, but only once the row
 * has shown that sender for SettleSeconds.
 */
using Korvane.Game.Meta.Fraction.Medic;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.DestinationPointer;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.MedicCalls;

/// <summary>Who needs help, where, and who is already on the way.</summary>
public sealed class CallElement : Row
{
    public const float RowHeight = 66;

    /// <summary>When a call ends, the next one moves up under a finger that meant the old one.</summary>
    private const double SettleSeconds = 0.5;

    private readonly Panel _emergencyCallObject = Pieces.Badge(MaterialIconKind.Ambulance, Palette.Bad);
    private readonly Panel _defaultCallObject = Pieces.Badge(MaterialIconKind.Stethoscope, Palette.Info);
    private readonly Label _senderNameText = new() { Role = TextRole.Strong, MaxLines = 1 };
    private readonly Label _locationText = new() { Role = TextRole.Caption, MaxLines = 1 };
    private readonly Label _distanceText = new() { Role = TextRole.Number, Width = 84, TextAlign = 1, MaxLines = 1 };
    private readonly Label _assignedText = new() { Color = Palette.Good, MaxLines = 1, Width = 150, TextAlign = 0.5f };
    private readonly Button _acceptButton;
    private uint _sender;
    /// <summary>
    /// The real time at which the row took its present sender, not a position.
    /// </summary>
    private double _since; // its place in the list

    public CallElement(Action<uint> accepted) : base(gap: 14, padding: new Edges(14, 8))
    {
        (Height, Surface) = (RowHeight, Surfaces.Card);
        Add(_emergencyCallObject);
        Add(_defaultCallObject);
        Add(new Column(gap: 1) { _senderNameText, _locationText }.Growing());
        Add(_distanceText);
        Add(_acceptButton = new Button("_medicAccept", () =>
        {
            // A row that took its sender at 10.0 ignores a press at 10.3 and passes one on at
            // 10.5.
            if (Host.Time.RealTime >= _since + SettleSeconds)
                accepted(_sender);
        }, tone: Tone.Accent) { Width = 150 });
        Add(_assignedText);
    }

    public void Initialize(MedicCallData call, string location)
    {
        // Only another sender restarts the wait. Restarting it when the same call merely gets a
        // new distance would make the button deaf after each update.
        if (_sender != call.SenderId)
            (_sender, _since, _acceptButton.Subject) = (call.SenderId, Host.Time.RealTime, call.SenderId);
        Words.Sent(call.Sender ?? "", Host.Texts).ShowOn(_senderNameText);
        _locationText.Text = location;
        _distanceText.SetDistance(call.Distance);
        (_emergencyCallObject.Visible, _defaultCallObject.Visible) = (call.IsEmergency, !call.IsEmergency);
        (_acceptButton.Visible, _assignedText.Visible) = (!call.IsAssigned, call.IsAssigned);
        _assignedText.Text = call.Assigned ?? "";
    }
}
