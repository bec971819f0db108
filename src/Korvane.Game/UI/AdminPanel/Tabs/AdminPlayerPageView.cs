/*
 * Lets the staff search for a player and shows either an empty note or a profile with facts,
 * actions and vehicles. Searches and clicks leave as events, and the answers come back through the
 * Show and Set methods. ShowProfile, SetVehicles and SetActions each replace only their own part,
 * so a change of player needs all three, or the old vehicles and actions stay.
 */
using Korvane.Game.Core.Admin;
using Korvane.Game.UI.AdminPanel.Cells;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Tools;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Tabs;

/// <summary>Finds somebody, tells who they are, and has a button for all that can be done with them.</summary>
public sealed class AdminPlayerPageView : AdminTabPageView
{
    private readonly SearchField _search;
    private readonly LoadingCircle _loader = new() { Visible = false };
    private readonly EmptyNote _empty = new(MaterialIconKind.AccountSearch, "_adminPlayerEmpty");
    private readonly Label _name = new() { Role = TextRole.Heading, MaxLines = 1 };
    private readonly Column _facts = new(gap: 7);
    private readonly Column _vehicles = new(gap: 6);
    private readonly Column _actions = new(gap: 8);
    private readonly Row _profile;

    public AdminPlayerPageView()
    {
        _search = new SearchField("_adminPlayerSearch", static _ => { }) { UntypedKey = PanelKey, SelectsAllOnFocus = true }; // the next one is somebody else
        _search.Submitted += text =>
        {
            // Blank text starts no search, and spaces around a name are cut off, so " Ann " is
            // searched as "Ann".
            if (!string.IsNullOrWhiteSpace(text))
                SearchSubmitted?.Invoke(text.Trim());
        };
        _profile = new Row(gap: 20, items: Align.Stretch)
        {
            new Column(gap: 10)
            {
                _name,
                new ScrollView { _facts }.Growing(),
                new Button("_adminPenaltyHistory", () => PenaltyHistoryRequested?.Invoke()),
            }.Sized(310),
            new ScrollView { new Column(gap: 14) { _actions, _vehicles } }.Growing(),
        };
        Add(new Row(gap: 10) { _search.Growing(), _loader.Sized(28, 28) });
        // The profile and the note share this space, which is why ShowEmpty and ShowProfile set
        // both flags together.
        Add(new Panel { _profile.At(Place.Fill()), _empty }.Growing());
    }

    public event Action<string>? SearchSubmitted;
    public event Action? PenaltyHistoryRequested;
    public event Action<uint>? VehicleGotoRequested;
    public event Action<uint>? VehicleTpCarRequested;

    /// <summary>By the number that lasts.</summary>
    public event Action<uint>? VehicleSellRequested;

    public event Action<string>? ActionClicked;

    protected override TextInput AutoFocusInput => _search;

    public void SetLoading(bool isLoading) => _loader.Visible = isLoading;

    public void ShowEmpty() => (_profile.Visible, _empty.Visible) = (false, true);

    /// <param name="facts">Keys of names, and texts.</param>
    public void ShowProfile(string name, IEnumerable<(string Key, string Text)> facts)
    {
        (_profile.Visible, _empty.Visible, _name.Text) = (true, false, name);
        _facts.Object.DestroyChildren();
        foreach (var (key, text) in facts)
            _facts.Add(new FactRow(key) { Value = text });
    }

    public void SetVehicles(IEnumerable<AdminPlayerVehicle> vehicles, Func<uint, Task<(Picture? Icon, Picture? PaintMask)>> loadIcon)
    {
        _vehicles.Object.DestroyChildren();
        foreach (var vehicle in vehicles)
        {
            var cell = new PlayerVehicleCell(vehicle, id => VehicleGotoRequested?.Invoke(id), id => VehicleTpCarRequested?.Invoke(id), id => VehicleSellRequested?.Invoke(id));
            _vehicles.Add(cell);
            // The task isn't awaited, so the next row needn't wait until this picture has loaded.
            cell.LoadIconAsync(loadIcon).Forget();
        }
    }

    /// <summary>In groups, each with its name.</summary>
    public void SetActions(IEnumerable<AdminCommandDef> commands)
    {
        _actions.Object.DestroyChildren();
        // GroupBy keeps the order in which groups first appear, and the order within them:
        // commands of groups B, A, B give B with two buttons, then A with one.
        foreach (var group in commands.GroupBy(static command => command.Group))
        {
            var buttons = new Grid(4, gap: 8);
            foreach (var command in group)
            {
                var button = new Button("", () => ActionClicked?.Invoke(command.Id));
                // The text sits in a label of its own, which can be held to one line. A command
                // without a key shows its Label as it is.
                var label = new Label(command.LabelKey) { MaxLines = 1 };
                if (command.LabelKey.Length == 0)
                    label.Text = command.Label;
                button.Add(label);
                buttons.Add(button);
            }

            // The key is made from the group, so a group that prints as X needs a text under
            // _adminGroupX.
            _actions.Add(new Label($"_adminGroup{group.Key}", TextRole.Caption));
            _actions.Add(buttons);
        }
    }

    /// <summary>
    /// A search may still be running when the page closes; without this the circle would be there
    /// at the next opening.
    /// </summary>
    protected override void OnClosed() => SetLoading(false);
}

public readonly record struct AdminPlayerVehicle(uint Gid, uint NetId, bool Spawned, uint ModelId, string ModelName, Color Color);
