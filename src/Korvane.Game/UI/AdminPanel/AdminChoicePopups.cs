/*
 * Lets the staff pick one entry from a list and reports its id. Open stores the entries and
 * callbacks and sets the row count, Bind fills a row from the entry at its index, and icons are
 * loaded afterwards if a loader was given. Rows are reused, so anything that depends on the entry
 * is looked up when it is needed. A choice only calls onSelect; closing the popup is left to the
 * caller.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel;

/// <summary>One of several things, by its name.</summary>
public readonly record struct SelectorEntry(uint Id, string Name);

/// <summary>Lets the staff pick what a command is about.</summary>
public class AdminSelectorPopupView : AdminPopup
{
    private const float RowHeight = 44;

    private readonly ListView<ChoiceRow> _list;
    private readonly EmptyNote _empty = new(MaterialIconKind.Magnify, "_adminSelectorEmpty");
    private IReadOnlyList<SelectorEntry> _entries = [];
    private Func<uint, Task<Picture?>>? _loadIcon;
    private Action<uint>? _onSelect;

    public AdminSelectorPopupView() : this("_adminSelectorTitle")
    {
    }

    protected AdminSelectorPopupView(string titleKey) : base(titleKey, 460, 480)
    {
        // Reads _onSelect at the click, because the rows outlive one opening and the next may
        // bring another callback.
        _list = new ListView<ChoiceRow>(() => new ChoiceRow(id => _onSelect?.Invoke(id)), Bind, RowHeight, gap: 4) { Place = Place.Fill() };
        Body.Add(new Panel { _list, _empty }.Growing());
    }

    public void Open(IReadOnlyList<SelectorEntry> entries, Action<uint> onSelect, Func<uint, Task<Picture?>>? loadIcon = null)
    {
        (_entries, _onSelect, _loadIcon) = (entries, onSelect, loadIcon);
        (_list.Count, _empty.Visible) = (entries.Count, entries.Count == 0);
        Open();
    }

    public override void Close()
    {
        // The entries and the callback are dropped even if the popup was hidden already and the
        // base did nothing.
        base.Close();
        (_entries, _onSelect, _list.Count) = ([], null, 0);
    }

    private void Bind(ChoiceRow row, int index)
    {
        row.Show(_entries[index]);
        if (_loadIcon is { } load)
            LoadIconAsync(row, _entries[index].Id, load).Forget();
    }

    private static async Task LoadIconAsync(ChoiceRow row, uint id, Func<uint, Task<Picture?>> load)
    {
        var icon = await load(id);
        // If a row showed id 7 and is bound to 9 while the picture loads, the ids differ and the
        // late picture is dropped.
        if (row.Id == id && !row.Object.IsDestroyed) // it may show another thing by now
            row.ShowIcon(icon);
    }

    private sealed class ChoiceRow : Button
    {
        private readonly Image _icon = new(null, 28) { Visible = false };
        private readonly Label _name = new() { Grow = 1, MaxLines = 1 };

        public ChoiceRow(Action<uint> onClick) : base(tone: Tone.Quiet)
        {
            Add(_icon);
            Add(_name);
            Clicked += () => onClick(Id);
        }

        public uint Id { get; private set; }

        /// <summary>
        /// Hides the icon too, so that a reused row doesn't show the picture of its former entry
        /// while the new one loads.
        /// </summary>
        public void Show(SelectorEntry entry) => (Id, _name.Text, _icon.Visible) = (entry.Id, entry.Name, false);

        public void ShowIcon(Picture? icon) => (_icon.Picture, _icon.Visible) = (icon, icon is not null);
    }
}

/// <summary>The same for things to carry, with their pictures.</summary>
public sealed class AdminGiveItemPopupView() : AdminSelectorPopupView("_adminGiveItemTitle");
