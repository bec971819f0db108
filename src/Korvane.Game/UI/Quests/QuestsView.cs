/*
 * Shows the journal from the node states, the key of the active node and the table of quests.
 * Initialize stores them, rebuilds the list of stories and selects one. SelectCurrentQuest then
 * marks that story, has BuildFlow lay out its parts and steps, and has ResolveGpsNodeKey find the
 * step for the button. A click on another story runs the same selection on the stored data, so
 * _nodes and _table have to be set before anything is selected.
 */
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.Quest.Tree;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Game.UI.Quests;

/// <summary>The journal: stories at the left, and the way of the chosen one from part to part, as far as the player has come.</summary>
public sealed class QuestsView : BaseView
{
    private const float ListWidth = 220, FlowWidth = 470, PageHeight = 430;

    private readonly Column _questsContainer = new(gap: 6), _flowContainer = new(gap: 18);
    private readonly Label _selectedRootName = new() { Role = TextRole.Title, MaxLines = 1 };
    private readonly Button _gpsButton;
    private readonly EmptyNote _nothing = new(MaterialIconKind.FlagCheckered, "_questNone");
    private readonly Row _page;
    private readonly Dictionary<string, QuestElement> _elementsByKey = [];
    private IReadOnlyDictionary<string, QuestNodeState> _nodes = new Dictionary<string, QuestNodeState>();
    private QuestsTable _table = new();
    private string? _gpsNodeKey; // null while there is nowhere to go

    public QuestsView()
    {
        FreesCursor = true;
        // Initialize and SelectCurrentQuest set the key and the button's visibility together, so a
        // button they leave visible has a key to send.
        _gpsButton = new Button("_questShowWay", () => GpsRequested?.Invoke(_gpsNodeKey!), Icons.Get(MaterialIconKind.MapMarkerPath), Tone.Accent) { Shortcut = "enter" };
        _page = new Row(gap: 28, items: Align.Stretch)
        {
            _questsContainer.Sized(ListWidth),
            new Column(gap: 14) { _selectedRootName, new ScrollView { _flowContainer }.Growing(), _gpsButton }.Sized(FlowWidth),
        }.Sized(height: PageHeight);
        Content = new Window("_ringQuests", () => CloseRequested?.Invoke()) { _page, new Panel { _nothing }.Sized(ListWidth + FlowWidth, PageHeight) };
        Add(Content);
    }

    public event Action? CloseRequested;

    /// <summary>The key of the step to which the player wants the way.</summary>
    public event Action<string>? GpsRequested;

    public void Initialize(IReadOnlyDictionary<string, QuestNodeState>? nodes, string activeNodeKey, QuestsTable? table)
    {
        _questsContainer.Object.DestroyChildren();
        _flowContainer.Object.DestroyChildren();
        _elementsByKey.Clear();
        (_selectedRootName.Text, _gpsNodeKey, _gpsButton.Visible) = ("", null, false);
        _nodes = nodes ?? new Dictionary<string, QuestNodeState>();
        _table = table ?? new();

        foreach (var (key, node) in _nodes)
        {
            // Only roots in progress that the table knows are listed. _elementsByKey therefore
            // holds no key that the table can't resolve, on which SelectCurrentQuest relies.
            if (node.State == EQuestState.InProgress && QuestNodeKey.IsRoot(key) && _table.TryGetQuest(key, out var quest))
                _questsContainer.Add(_elementsByKey[key] = new QuestElement(quest, ResolveTarget(key, quest), () => SelectCurrentQuest(key)));
        }

        var isEmpty = _elementsByKey.Count == 0;
        (_page.Visible, _nothing.ParentWidget!.Visible) = (!isEmpty, isEmpty);
        // The active key may belong to a step deep inside a story, so its root is compared. If
        // that root isn't listed, the first key that is listed takes its place.
        if (!isEmpty)
            SelectCurrentQuest(QuestNodeKey.GetRootId(activeNodeKey) is var active && _elementsByKey.ContainsKey(active) ? active : _elementsByKey.Keys.First());
    }

    private void SelectCurrentQuest(string rootKey)
    {
        foreach (var (key, element) in _elementsByKey)
            element.IsCurrent = key == rootKey;

        // The result needs no check: each rootKey passed in comes from _elementsByKey, whose keys
        // were found in this table.
        _table.TryGetQuest(rootKey, out var root);
        _selectedRootName.Show(root!.NameLocalizeKey, ResolveTarget(rootKey, root));
        BuildFlow(rootKey, root);
        _gpsNodeKey = ResolveGpsNodeKey(rootKey, root);
        _gpsButton.Visible = _gpsNodeKey is not null;
    }

    private void BuildFlow(string rootKey, Quest root)
    {
        _flowContainer.Object.DestroyChildren();
        // A story without parts shows its own description instead. One that has parts, none of
        // them begun, leaves the flow empty.
        if (root.SubQuests is not { Length: > 0 })
            _flowContainer.Add(new Label { Color = Palette.Dim, Wraps = true }.Show(root.DescriptionLocalizeKey, ResolveTarget(rootKey, root)));
        foreach (var (key, section) in Begun(rootKey, root))
        {
            var target = ResolveTarget(key, section);
            var part = new Column(gap: 8) { new Label { Role = TextRole.Strong, Color = Palette.Accent }.Show(section.NameLocalizeKey, target) };
            if (section.DescriptionLocalizeKey.Length > 0)
                part.Add(new Label { Size = 13, Color = Palette.Dim, Wraps = true }.Show(section.DescriptionLocalizeKey, target));
            // Numbers count the begun steps only: if the second of three has no node, the third is
            // shown as 2. Begun also ensures that the lookup in _nodes finds the key.
            foreach (var (number, (stepKey, step)) in Begun(key, section).Index())
                part.Add(new QuestStepElement(number + 1, step, ResolveTarget(stepKey, step), isActive: _nodes[stepKey].State != EQuestState.Finished));
            _flowContainer.Add(part);
        }
    }

    /// <summary>Parts that the server has not begun yet are a surprise.</summary>
    private IEnumerable<(string Key, Quest Quest)> Begun(string key, Quest quest) =>
        (quest.SubQuests ?? []).OfType<Quest>().Select(part => (QuestNodeKey.Combine(key, part.Id), part)).Where(part => _nodes.ContainsKey(part.Item1));

    /// <summary>The present step, if there is a way to it.</summary>
    private string? ResolveGpsNodeKey(string key, Quest quest)
    {
        // Goes down one level each turn, to the first begun child that isn't finished. If part A
        // is finished and part B has step 1 finished and step 2 in progress, the way is story, B,
        // step 2. Without such a child the default tuple has a null Quest, which ends the loop,
        // and the quest reached so far decides, be it a step, a part or the story itself.
        while (Begun(key, quest).FirstOrDefault(part => _nodes[part.Key].State != EQuestState.Finished) is { Quest: not null } next)
            (key, quest) = next;
        return quest.IsGpsAvailable ? key : null;
    }

    private long ResolveTarget(string key, Quest quest) => QuestTarget.Resolve(quest, _nodes.GetValueOrDefault(key));
}
