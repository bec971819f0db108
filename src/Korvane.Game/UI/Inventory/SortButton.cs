/*
 * Opens a popup with the sort orders, remembers the chosen one for its label and raises Chosen.
 * The label is rebuilt on enabling, after a choice and when the texts change; the sorting itself
 * is left to whoever listens.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Inventory;

/// <summary>Offers orders for a bag, the last chosen one by name. A bag doesn't keep to it: what comes later lies where there is room.</summary>
public sealed class SortButton : Button
{
    private const string SortLabelKey = "_inventorySortFormat";

    private static readonly (EInventorySortType Type, string Key)[] SortTypeKeys =
    [
        (EInventorySortType.Weight, "_inventorySortByWeight"), (EInventorySortType.Count, "_inventorySortByCount"),
        (EInventorySortType.Category, "_inventorySortByCategory"),
    ];

    private readonly Label _label = new() { Size = 13 };
    /// <summary>
    /// Named on the label from the start, although no sort has been asked for yet.
    /// </summary>
    private EInventorySortType _type = EInventorySortType.Weight;
    private Popup? _choices; // null while closed

    public SortButton() : base("", tone: Tone.Quiet)
    {
        IsAside = true; // keys begin with the things
        Add(_label);
        Add(Pieces.Icon(MaterialIconKind.ChevronDown, 16, Palette.Dim));
        On(PointerKind.Click, _ => Open());
    }

    public event Action<EInventorySortType>? Chosen;

    public void Close() => _choices?.Close();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Paired with the removal in OnDisabled, so a disabled button isn't called and enabling
        // again doesn't subscribe twice.
        Host.Texts.Changed += Show;
        Show();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Host.Texts.Changed -= Show;
        Close();
    }

    private void Open()
    {
        // A second click while the list is open must not stack another popup.
        if (_choices is not null)
            return;

        var rows = new Column(padding: 4);
        foreach (var (type, key) in SortTypeKeys)
            rows.Add(new Button(key, () => Choose(type), tone: Tone.Quiet) { Justify = Justify.Start });
        // The callback clears the field when the popup closes; without it Open would return early
        // from then on.
        _choices = Popup.Open(this, rows, () => _choices = null);
    }

    private void Choose(EInventorySortType type)
    {
        Close();
        // Has to be set before Show, which builds the label from it.
        _type = type;
        Show();
        Chosen?.Invoke(type);
    }

    /// <summary>
    /// The order's name is translated first and then put into the translated format. First throws
    /// for a type that SortTypeKeys lacks.
    /// </summary>
    private void Show() => _label.SetKey(SortLabelKey, Host.Texts.Get(SortTypeKeys.First(sort => sort.Type == _type).Key));
}
