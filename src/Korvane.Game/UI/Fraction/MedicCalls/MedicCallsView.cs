/*
 * Lists the open medic calls, or a note when there are none. Initialize keeps two arrays side by
 * side, and the list fills its rows from them by index, so a call and its location must share a
 * position. An accepted row passes its sender's number out through CallAccepted; the view itself
 * changes nothing then and waits for the next Initialize.
 */
using Korvane.Game.Meta.Fraction.Medic;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.MedicCalls;

/// <summary>Everybody who has called for a medic.</summary>
public sealed class MedicCallsView : BaseView
{
    private readonly ListView<CallElement> _callsContainer;
    private readonly EmptyNote _thereAreNoCalls = new(MaterialIconKind.Ambulance, "_medicNoCalls");
    private MedicCallData[] _calls = [];
    private string[] _locations = [];

    public MedicCallsView()
    {
        FreesCursor = true;
        _callsContainer = new(() => new CallElement(sender => CallAccepted?.Invoke(sender)),
            (row, index) => row.Initialize(_calls[index], _locations[index]), CallElement.RowHeight, gap: 8) { FadeEdges = 12 };
        Content = new Window("_medicTitle", () => CloseRequested?.Invoke())
        {
            new Panel { _callsContainer.At(Place.Fill()), _thereAreNoCalls }.Growing(),
        }.Sized(680, 460);
        Add(Content);
    }

    public event Action? CloseRequested;

    /// <summary>By the number of its sender.</summary>
    public event Action<uint>? CallAccepted;

    /// <param name="locations">Ready texts, one for each call.</param>
    public void Initialize(MedicCallData[]? calls, string[] locations)
    {
        (_calls, _locations) = (calls ?? [], locations);
        // Set after the arrays, since the fill callback reads them by index and a larger count
        // over the old ones would run past their end.
        _callsContainer.Count = _calls.Length;
        _thereAreNoCalls.Visible = _calls.Length == 0;
    }
}
