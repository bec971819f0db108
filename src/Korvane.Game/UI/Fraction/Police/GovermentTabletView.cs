/*
 * Shows the calls that the police can answer, with buttons to ask for help of one's own. SetInfo
 * throws away the old rows and builds new ones from the TabletInfo it is given, so the view keeps
 * no calls between updates. Presses leave as events, those of a row with the number of its call,
 * and a row changes its look only when the owner answers with another SetInfo.
 */
using System.Globalization;
using Korvane.Game.Meta.Fraction.Police.GovermentTablet;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Police;

/// <summary>Who needs the police. It lies beside the street, so that an officer reads it while running.</summary>
public sealed class GovermentTabletView : BaseView
{
    private readonly Column _calls = new(gap: 8);
    private readonly EmptyNote _none = new(MaterialIconKind.Coffee, "_tabletNone");
    private readonly Button _addFraction;

    public GovermentTabletView()
    {
        (FreesCursor, LetsPlayOn) = (true, true);
        _addFraction = new Button("_tabletAdd", () => AddFractionCallButtonClicked?.Invoke(), Icons.Get(MaterialIconKind.AccountGroup));
        // The faction's name is joined to this label later and may be long, so it is held to one
        // line.
        _addFraction.Label!.MaxLines = 1;
        Content = new Window("_tabletTitle", () => CloseButtonClicked?.Invoke(), shade: 0)
        {
            new Panel { new ScrollView { _calls }.At(Place.Fill()), _none }.Growing(),
            new Column(gap: 8)
            {
                new Button("_tabletAddSpecial", () => AddSpecialCallButtonClicked?.Invoke(), Icons.Get(MaterialIconKind.AlarmLight)), _addFraction,
            },
        }.At(HudPlaces.Phone);
        Add(Content);
    }

    // Each with the number of a call.
    public event Action<uint>? ConfirmCall;
    public event Action<uint>? CancelCall;
    public event Action<uint>? CompleteCall;

    public event Action? AddSpecialCallButtonClicked;
    public event Action? AddFractionCallButtonClicked;
    public event Action? CloseButtonClicked;

    /// <param name="fractionNameKey">Of the officer's own.</param>
    public void SetInfo(TabletInfo? info, string fractionNameKey)
    {
        // Two translated texts are joined here, so the label holds finished words and not a key;
        // SetInfo has to run again for another faction.
        _addFraction.Label!.Text = $"{Host.Texts.Get("_tabletAdd")} {Host.Texts.Get(fractionNameKey)}";
        // Without this the new rows would be added below those of the last update.
        _calls.Object.DestroyChildren();
        // Missing info and missing calls both count as an empty list, which brings up the note.
        var calls = info?.Calls ?? [];
        _none.Visible = calls.Length == 0;
        foreach (var call in calls)
            _calls.Add(RowOf(call));
    }

    /// <summary>Mere metres get their unit in the player's language.</summary>
    private static Label DistanceOf(Call call)
    {
        var label = new Label { Text = call.Distance ?? "", Role = TextRole.Number, Color = Palette.Accent };
        // "350" parses and is replaced by a distance with its unit; "1.5", "350 m" or nothing at
        // all doesn't, and stays as the plain text set above.
        if (int.TryParse(call.Distance, CultureInfo.InvariantCulture, out var metres))
            label.SetDistance(metres);
        return label;
    }

    /// <summary>
    /// Builds the card of one call. The handlers keep that call, so a press sends its number even
    /// if the list has since been given others.
    /// </summary>
    private Column RowOf(Call call)
    {
        var row = new Column(gap: 8, padding: new Edges(14, 10))
        {
            new Row(gap: 10)
            {
                new Label(call.TypeKey ?? "", TextRole.Strong) { Grow = 1, Wraps = true }, DistanceOf(call),
            },
            new Row(gap: 6)
            {
                new Label { Text = $"{call.Time} · {call.SenderName}", Role = TextRole.Caption, MaxLines = 1, Grow = 1 },
                Pieces.Icon(MaterialIconKind.PoliceBadge, 14, Palette.Dim), Pieces.Literal(call.AmountPerformers ?? "", TextRole.Caption),
            },
        }.Painted(call.Status == ECallStatus.Confirmed ? Surfaces.CardChosen : Surfaces.Card);
        var buttons = new Row(gap: 8);
        // An opened call can be taken and a confirmed one given back; in another status the row
        // has just the button for completing.
        if (call.Status == ECallStatus.Opened)
            buttons.Add(new Button("_tabletTake", () => ConfirmCall?.Invoke(call.Id), Icons.Get(MaterialIconKind.Navigation)) { Subject = (call.Id, "take") }.Growing());
        else if (call.Status == ECallStatus.Confirmed)
            buttons.Add(new Button("_tabletGiveBack", () => CancelCall?.Invoke(call.Id)) { Subject = (call.Id, "give back") }.Growing());
        // It stays in sight for each status and is merely disabled when the call can't be
        // completed yet. The word in Subject tells it from the other button of the same call.
        buttons.Add(new Button("_tabletDone", () => CompleteCall?.Invoke(call.Id), tone: Tone.Accent) { Interactable = call.CanCompleteCall, Subject = (call.Id, "done") }.Growing());
        row.Add(buttons);
        return row;
    }
}
