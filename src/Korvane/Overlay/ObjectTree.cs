/*
 * Flattens the tree of scenes and objects into a list of lines, each with its depth, and shows
 * these as rows of a list view. A click toggles the node and picks it for the details, then
 * rebuilds all at once; otherwise that happens twice a second, so that the tree follows the
 * running game. What is open is kept by node rather than by row, and so survives each rebuild.
 */
using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;

namespace Korvane.Overlay;

/// <summary>All scenes and their objects. A click opens one, and says below where it is and what it is made of.</summary>
internal sealed class ObjectTree : Canvas, IUpdate
{
    private const double RefreshSeconds = 0.5;
    private const float RowHeight = 20, Indent = 12;

    private readonly List<(object Node, int Depth)> _lines = [];
    private readonly HashSet<object> _open = [];
    private readonly ListView<Line> _list;
    private readonly Label _details = new() { Role = TextRole.Caption, Wraps = true, MaxLines = 8, Height = 132, VerticalAlign = 0 };
    private GameObject? _chosen;
    private double _nextRefresh;

    public ObjectTree()
    {
        FreesCursor = true;
        // The first function builds a row and the second fills it from _lines by index, so the
        // list's count must match _lines.
        _list = new ListView<Line>(() => new Line(Choose), (line, index) => line.Show(_lines[index], _open, _chosen), RowHeight);
        Add(new Column(gap: 8, padding: 10) { _list.Growing(), Pieces.Line(), _details }
            .Painted(Surfaces.Solid).Sized(360).At(Place.RightEdge(12)));
    }

    public void Update(float delta)
    {
        if (Host.Time.RealTime >= _nextRefresh)
            Refresh();
    }

    protected override void OnStarted() => _open.Add(Host.Scenes.Active);

    /// <summary>
    /// Nodes are typed as object because scenes and game objects share the tree; anything else
    /// would fail at the cast.
    /// </summary>
    private static IReadOnlyList<GameObject> ChildrenOf(object node) => node is Scene scene ? scene.Roots : ((GameObject)node).Children;

    private void Choose(object node)
    {
        // Remove returns false if the node was closed, and then it is opened.
        if (!_open.Remove(node))
            _open.Add(node);
        // Null for a scene, so the details then ask for an object again.
        _chosen = node as GameObject;
        Refresh();
    }

    private void Refresh()
    {
        _nextRefresh = Host.Time.RealTime + RefreshSeconds;
        _lines.Clear();
        // The persistent scene comes first, and Distinct drops it where All lists it too.
        foreach (var scene in Host.Scenes.All.Prepend(Host.Scenes.Persistent).Distinct())
            Collect(scene, 0);
        _list.Count = _lines.Count;
        _list.Refresh();
        // A chosen object may have been destroyed since the click.
        _details.Text = _chosen is { IsDestroyed: false } thing
            ? FormattableString.Invariant($"{thing}\nat {thing.Transform.Position:0.0}, layer {Layers.NameOf(thing.Layer)}\n")
                + string.Join(", ", thing.Components.Select(part => part.GetType().Name))
            : "Choose an object.";
    }

    /// <summary>
    /// Children follow their parent directly: an open scene with two closed objects gives the
    /// depths 0, 1, 1. Below a closed node nothing is visited.
    /// </summary>
    private void Collect(object node, int depth)
    {
        _lines.Add((node, depth));
        if (!_open.Contains(node))
            return;
        foreach (var child in ChildrenOf(node))
            Collect(child, depth + 1);
    }

    private sealed class Line : Button
    {
        private static readonly ButtonLook Plain = new KorvaneTheme().For(Tone.Quiet) with { Padding = 0 };

        private readonly Spacer _indent = new(0);
        private readonly Label _sign = new() { Role = TextRole.Caption, Width = 14, TextAlign = 0.5f };
        private readonly Label _name = new() { Size = 12, Grow = 1 };
        private readonly Label _count = new() { Role = TextRole.Caption, Width = 40, TextAlign = 1 };
        private object? _node; // null until it shows one

        public Line(Action<object> choose)
        {
            (Look, Gap, Justify) = (Plain, 2, Justify.Start);
            Add([_indent, _sign, _name, _count, new Spacer(6)]);
            // Reads the node at the click, not when the row is built, since Show can give the row
            // another one.
            Clicked += () => choose(_node!);
        }

        public void Show((object Node, int Depth) line, HashSet<object> open, GameObject? chosen)
        {
            (_node, _indent.Width) = (line.Node, line.Depth * Indent);
            var count = ChildrenOf(_node).Count;
            _sign.Text = count == 0 ? "" : open.Contains(_node) ? "−" : "+";
            _name.Text = _node is GameObject thing ? thing.Name : $"Scene {_node}";
            // Being chosen goes before being inactive, so a chosen object keeps the accent even
            // when it is switched off.
            _name.Color = _node == chosen ? Palette.Accent : _node is GameObject { ActiveInHierarchy: false } ? Palette.Faint : Palette.Ink;
            _count.Text = count == 0 ? "" : $"{count}";
        }
    }
}
