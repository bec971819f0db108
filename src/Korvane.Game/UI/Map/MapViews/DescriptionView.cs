/*
 * Builds one button row for each marker group and raises an event with the group's first marker
 * when a row is clicked. Fill rebuilds the rows and ends in Refresh, which sets their text and
 * highlight from the groups. ScrollToChosen relies on the flag Refresh left on the rows, so call
 * it afterwards.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Quillon.Interface;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>The list of all kinds of sign beside the big map.</summary>
public sealed class DescriptionView : ScrollView
{
    private readonly MarkerGroups _groups;
    private readonly Column _rows = new(gap: 2);

    public DescriptionView(MarkerGroups groups)
    {
        (_groups, FadeEdges) = (groups, 18);
        Add(_rows);
    }

    /// <summary>The first sign of a kind.</summary>
    public event Action<IMapTarget>? DescriptionSwitched;

    public void Fill()
    {
        _rows.Object.DestroyChildren();
        // Each group must have a marker at index 0. A click reads that marker anew, while the
        // badge keeps the icon from this fill.
        foreach (var group in _groups.All)
            _rows.Add(new MarkerDescriptionView(group.Markers[0], () => DescriptionSwitched?.Invoke(group.Markers[0])));
        Refresh();
    }

    /// <summary>After another sign was chosen.</summary>
    public void Refresh()
    {
        // Rows match groups by position alone, so call Fill after groups are added, removed or
        // reordered; Zip silently skips whatever has no partner.
        foreach (var (group, row) in _groups.All.Zip(_rows.OfType<MarkerDescriptionView>()))
            row.Show(_groups.Describe(group), group == _groups.ChosenGroup);
    }

    public void ScrollToChosen()
    {
        if (_rows.OfType<MarkerDescriptionView>().FirstOrDefault(static row => row.IsChosen) is { } row)
            ScrollTo(row);
    }

    private sealed class MarkerDescriptionView : Button
    {
        private static readonly ButtonLook Plain = new KorvaneTheme().For(Tone.Quiet) with { Padding = new Edges(8, 5) };
        /// <summary>
        /// At rest it looks as a plain row does when hovered.
        /// </summary>
        private static readonly ButtonLook Marked = Plain with { Normal = Plain.Hover };

        private readonly Label _name = new() { Grow = 1, MaxLines = 1 };

        public MarkerDescriptionView(IMapTarget sign, Action choose) : base(tone: Tone.Quiet)
        {
            Add(Pieces.Badge(sign.DescriptionIcon, sign.IconColor, 28, 8));
            Add(_name);
            Clicked += choose;
        }

        public bool IsChosen { get; private set; }

        public void Show(string text, bool isChosen)
        {
            IsChosen = isChosen;
            (_name.Text, _name.Color) = (text, isChosen ? Palette.Accent : Palette.Ink);
            Look = isChosen ? Marked : Plain;
        }
    }
}
