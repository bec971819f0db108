/*
 * Holds the flight mode page and the black list page, with a tab button for each. Buttons and
 * pages are kept as pairs in one array, so a click finds its page through its button. Initialize
 * hands the data to both pages and then opens the first; Dispose hides them, which also ends the
 * black list's subscription.
 */
using Korvane.Game.Infrastructure;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Settings;

/// <summary>
/// Copies of this struct still share one list of blocked users.
/// </summary>
public readonly record struct SettingsData(bool AirModeIsOn, List<BlockedUser> BlockedUsers);

/// <summary>A page of the settings.</summary>
public interface ISettingsView
{
    void Initialize(Mediator mediator, SettingsData data);
}

/// <summary>Two pages, and what leads from one to the other.</summary>
public sealed class SettingsView : BaseScreenView
{
    private readonly (SwitchTabButton Item, BaseSubView View)[] _navigationStates;

    public SettingsView() : base("_phoneApp7", "2C3A46")
    {
        _navigationStates =
        [
            (new SwitchTabButton("_phoneFlightMode", MaterialIconKind.Airplane), new AirplaneModeView()),
            (new SwitchTabButton("_phoneBlackList", MaterialIconKind.AccountCancel), new BlackListView()),
        ];
        var items = new Column(gap: 4);
        foreach (var (item, view) in _navigationStates)
        {
            item.Click += OnNavigationButtonClicked;
            items.Add(item);
            // The pages cover the same area, so no two may be shown together.
            Add(view.At(Place.Fill(new Edges(14, BelowTitle + 104, 14, 16))));
        }

        Add(items.At(Place.TopEdge(new Edges(14, BelowTitle, 14, 0))));
    }

    public void Initialize(Mediator mediator, SettingsData data)
    {
        foreach (var (_, view) in _navigationStates)
            (view as ISettingsView)?.Initialize(mediator, data);
        // Only after the loop, since showing a page uses what its Initialize stored.
        OnNavigationButtonClicked(_navigationStates[0].Item);
    }

    public override void Dispose()
    {
        foreach (var (_, view) in _navigationStates)
            view.Hide();
    }

    private void OnNavigationButtonClicked(SwitchTabButton chosen)
    {
        foreach (var (item, view) in _navigationStates)
        {
            item.IsActive = item == chosen;
            view.Hide();
        }

        // All pages are hidden by now, so a click on the active tab shows its page afresh. The
        // button has to come from the array; for any other the pair found would have no view.
        Array.Find(_navigationStates, state => state.Item == chosen).View.Show();
    }
}
