/*
 * Lists the player's vehicles on two pages made from the same data: one to find and evacuate them,
 * one to give and take keys. Clicks only raise events, and whoever listens answers with SetData,
 * SetState or one of the Show methods. Three panels ask for the details of evacuating, adding or
 * removing a co-owner; each Show method hides all of them first, so one at most is open. SetData
 * rebuilds the rows and SetState picks the page, independently of each other.
 */
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.Core.Vehicle.UI;

/// <summary>
/// The pages, which are also the keys of the tabs. A further state needs a tab and a column of its
/// own in SetState, which would otherwise hide both lists for it.
/// </summary>
public enum EVehiclesManagementViewState
{
    Vehicles = 0,
    Management = 1,
}

/// <summary>All vehicles of the player: one page finds and fetches them, the other lends them.</summary>
public sealed class VehiclesManagementView : BaseView
{
    private readonly Dictionary<EVehiclesManagementViewState, SwitchTabButton> _tabs = new()
    {
        [EVehiclesManagementViewState.Vehicles] = new("_carsMine", MaterialIconKind.Car), [EVehiclesManagementViewState.Management] = new("_carsKeys", MaterialIconKind.KeyChain),
    };

    private readonly Column _vehicles = new(gap: 8), _management = new(gap: 8);
    private readonly Widget _list, _emptyNote;
    private readonly ChoicePanel _evacuateView, _removeCoOwnerView;
    private readonly AddCoOwnerPanel _addCoOwnerView;

    public VehiclesManagementView()
    {
        FreesCursor = true;
        // Each turn of the loop has its own state, so each tab reports its own page. The click
        // only asks; the lists change over when SetState is called.
        foreach (var (state, tab) in _tabs)
            tab.Click += _ => ToggleClicked?.Invoke(state);
        // Both panels offer a name and an index. Evacuation passes on the index into the places it
        // was given, removal the name.
        _evacuateView = new(() => EvacuateBackClicked?.Invoke(), (_, index) => SelectSpawnClicked?.Invoke(index));
        _removeCoOwnerView = new(() => RemoveCoOwnerCanceled?.Invoke(), (name, _) => RemoveCoOwnerApplied?.Invoke(name));
        _addCoOwnerView = new(() => AddCoOwnerCanceled?.Invoke(), name => AddCoOwnerApplied?.Invoke(name));
        _list = new ScrollView { new Column { _vehicles, _management } }.Growing();
        _emptyNote = new Panel { new EmptyNote(MaterialIconKind.CarOff, "_carsNone") }.Growing();
        Content = new Window("_carsTitle", () => CloseClicked?.Invoke())
        {
            new Row(gap: 10) { _tabs.Values.Select(static tab => tab.Growing()) }, _list, _emptyNote, _evacuateView, _addCoOwnerView, _removeCoOwnerView,
        }.Sized(680, 560);
        Add(Content);
        // Until SetData is called there are no rows, no note and no open panel.
        Clear();
    }

    public event Action? CloseClicked;
    public event Action<EVehiclesManagementViewState>? ToggleClicked;
    public event Action<uint>? FindClicked;
    public event Action<VehicleViewItemData>? EvacuateClicked;
    public event Action? EvacuateBackClicked;
    public event Action<int>? SelectSpawnClicked;
    public event Action<VehicleViewItemData>? AddCoOwnerClicked;
    public event Action<string>? AddCoOwnerApplied;
    public event Action? AddCoOwnerCanceled;
    public event Action<VehicleViewItemData>? RemoveCoOwnerClicked;
    public event Action<string>? RemoveCoOwnerApplied;
    public event Action? RemoveCoOwnerCanceled;

    public override void Activate()
    {
        base.Activate();
        // A panel that was open when the view was last closed doesn't come back. The rows are left
        // alone.
        HidePanels();
    }

    public void SetData(VehicleViewItemData[] vehicles)
    {
        // Has to come first, since it hides the empty note. The other way round, an empty array
        // would leave neither list nor note visible.
        Clear();
        (_list.Visible, _emptyNote.Visible) = (vehicles.Length > 0, vehicles.Length == 0);
        foreach (var vehicle in vehicles)
        {
            // Each button captures the vehicle of its own turn. Finding reports just the id, the
            // other three the whole item.
            _vehicles.Add(new VehicleRow(vehicle,
                new Button("_carFind", () => FindClicked?.Invoke(vehicle.Id), Icons.Get(MaterialIconKind.MapSearch)),
                new Button("_carEvacuate", () => EvacuateClicked?.Invoke(vehicle), Icons.Get(MaterialIconKind.TowTruck))));
            _management.Add(new VehicleRow(vehicle,
                new Button("_carGiveKey", () => AddCoOwnerClicked?.Invoke(vehicle), Icons.Get(MaterialIconKind.KeyPlus)),
                new Button("_carTakeKey", () => RemoveCoOwnerClicked?.Invoke(vehicle), Icons.Get(MaterialIconKind.KeyMinus))));
        }
    }

    public void SetState(EVehiclesManagementViewState state)
    {
        // Touches no rows, so it may be called before or after SetData.
        foreach (var (each, tab) in _tabs)
            tab.IsActive = each == state;
        (_vehicles.Visible, _management.Visible) = (state == EVehiclesManagementViewState.Vehicles, state == EVehiclesManagementViewState.Management);
    }

    public void Clear()
    {
        _emptyNote.Visible = false; // nobody knows yet
        // Only the rows are destroyed; the two columns stay in the scroll view and are filled
        // again.
        _vehicles.Object.DestroyChildren();
        _management.Object.DestroyChildren();
        HidePanels();
    }

    /// <param name="price">A ready text, like all here.</param>
    public void ShowEvacuateView(string content, string price, string[] places)
    {
        HidePanels();
        _evacuateView.Show(content, price, places, "_carNoPlaces");
    }

    /// <summary>
    /// The second text goes to the accent-coloured label above the name field. The button keeps its
    /// fixed text.
    /// </summary>
    public void ShowAddCoOwnerView(string text, string buttonText)
    {
        HidePanels();
        _addCoOwnerView.Show(text, buttonText);
    }

    /// <summary>
    /// Here too the second text lands in the accent-coloured label. Without names the panel shows a
    /// note instead of choices, and nothing can be applied.
    /// </summary>
    public void ShowRemoveCoOwnerView(string text, string buttonText, string[] names)
    {
        HidePanels();
        _removeCoOwnerView.Show(text, buttonText, names, "_carNoKeys");
    }

    public void HideEvacuateView() => _evacuateView.Visible = false;
    public void HideAddCoOwnerView() => _addCoOwnerView.Visible = false;
    public void HideRemoveCoOwnerView() => _removeCoOwnerView.Visible = false;

    private void HidePanels()
    {
        HideEvacuateView();
        HideAddCoOwnerView();
        HideRemoveCoOwnerView();
    }

    /// <summary>Asks for one of several. The first is chosen already.</summary>
    private sealed class ChoicePanel : Column
    {
        private readonly Label _content = new() { Wraps = true }, _price = new() { Color = Palette.Accent };
        private readonly Column _choices = new(gap: 4);
        private readonly Label _nothing = new() { Color = Palette.Dim, Wraps = true };
        private readonly Button _apply;
        /// <summary>
        /// Written by Show and by the choice buttons, read when apply is clicked. With no names it
        /// keeps its old value, which is why apply is disabled then.
        /// </summary>
        private (string Name, int Index) _selected;

        public ChoicePanel(Action back, Action<string, int> choose) : base(gap: 12, padding: 16)
        {
            Surface = Surfaces.Card;
            _apply = new Button("_carApply", () => choose(_selected.Name, _selected.Index), tone: Tone.Accent) { Shortcut = "enter" };
            Add([
                _content, _price, new ScrollView { _choices }.Sized(height: 130), _nothing,
                new Row(gap: 10) { new Button("_carCancel", back).Growing(), _apply.Growing() },
            ]);
        }

        public void Show(string content, string price, string[] names, string nothingKey)
        {
            (_content.Text, _price.Text, Visible) = (content, price, true);
            _choices.Object.DestroyChildren();
            // For the names A and B, the second button stores (B, 1). Each button captures its own
            // pair.
            foreach (var (i, name) in names.Index())
                _choices.Add(new ChoiceButton(new Choice(name, IsLiteral: true), () => _selected = (name, i)));
            (_apply.Interactable, _nothing.Visible, _choices.ParentWidget!.Visible) = (names.Length > 0, names.Length == 0, names.Length > 0);
            _nothing.SetKey(nothingKey);
            if (names.Length == 0)
                return;

            // The stored choice and the marked button are set separately and must mean the same
            // entry. First therefore has to find the button made for names[0], with the old ones
            // gone from the column.
            _selected = (names[0], 0);
            _choices.OfType<ChoiceButton>().First().Mark();
            if (Interface.Focus is not null) // keys or a gamepad go on here
                Interface.SetFocus(_apply);
        }
    }

    private sealed class AddCoOwnerPanel : Column
    {
        private readonly Label _text = new() { Wraps = true }, _price = new() { Color = Palette.Accent };
        private readonly TextInput _name = new("_carFriendName");

        public AddCoOwnerPanel(Action back, Action<string> apply) : base(gap: 12, padding: 16)
        {
            Surface = Surfaces.Card;
            // Submitting the field and clicking apply end in the same callback, with the name as
            // typed, even if empty.
            _name.Submitted += apply;
            Add([
                _text, _price, _name,
                new Row(gap: 10)
                {
                    new Button("_carCancel", back).Growing(), new Button("_carApply", () => apply(_name.Text), tone: Tone.Accent) { Shortcut = "enter" }.Growing(),
                },
            ]);
        }

        public void Show(string text, string price)
        {
            (_text.Text, _price.Text, Visible) = (text, price, true);
            // Comes after the panel has been made visible, as its field is hidden until then.
            _name.Focus();
        }
    }
}
