/*
 * Shows the waiting calls as rows in a scrolling list, or a note when there are none. _items finds
 * a row by the id of its call and must match the children of _itemsParent, so Clear, AddItem and
 * RemoveItem change both and then call Fit. A click goes out as ItemClicked with the id, and the
 * methods that change a single row do nothing for an unknown id.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Game.UI.Taxi;

public sealed class TaxiCallsProvider : BaseViewProvider<TaxiCallsView>;

/// <summary>Who waits for a taxi.</summary>
public sealed class TaxiCallsView : BaseView
{
    private const float Gap = 8, MostHeight = 334; // ends above the small map

    private readonly Column _itemsParent = new(gap: Gap);
    private readonly ScrollView _list;
    private readonly EmptyNote _thereAreNoCalls = new(MaterialIconKind.Taxi, "_taxiNoCalls");
    private readonly Dictionary<int, TaxiCallViewItem> _items = [];

    public TaxiCallsView()
    {
        FreesCursor = true;
        _list = new ScrollView { _itemsParent };
        Content = new Window("_taxiCalls", () => ExitClicked?.Invoke(), shade: 0) { _thereAreNoCalls, _list }.Sized(440).At(Place.TopLeft(28, 28));
        Add(Content);
    }

    public event Action<int>? ItemClicked;
    public event Action? ExitClicked;

    public void Clear()
    {
        _itemsParent.Object.DestroyChildren();
        _items.Clear();
        Fit();
    }

    /// <summary>Nothing for one that is shown already.</summary>
    public void AddItem(int id, string street, string distance)
    {
        if (_items.ContainsKey(id))
            return;

        var item = _items[id] = new TaxiCallViewItem(id);
        item.SetData(street, distance);
        item.Clicked += () => ItemClicked?.Invoke(id);
        _itemsParent.Add(item);
        Fit();
    }

    public void RemoveItem(int id)
    {
        if (_items.Remove(id, out var item))
            item.Object.Destroy();
        Fit();
    }

    public void ToggleItemButton(int id, bool isEnabled) => _items.GetValueOrDefault(id)?.ToggleButton(isEnabled);
    public void ActivateItem(int id) => _items.GetValueOrDefault(id)?.SetActiveColor();
    public void DisableButton(int id) => _items.GetValueOrDefault(id)?.DisableButton();

    private void Fit()
    {
        (_thereAreNoCalls.Visible, _list.Visible) = (_items.Count == 0, _items.Count > 0);
        // The last row has no gap below it: three rows take 3 * 64 - 8 = 184. Six would take 376,
        // so from there on the limit holds and the list scrolls.
        _list.Height = Math.Min(_items.Count * (TaxiCallViewItem.RowHeight + Gap) - Gap, MostHeight);
    }
}
