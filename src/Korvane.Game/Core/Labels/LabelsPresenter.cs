/*
 * Keeps the registered labels by id and passes changes on to the view while there is one. _labels
 * and _hidden outlive the view, so Attach can rebuild it and Detach can empty it. A label is on
 * screen only if it is registered and not hidden.
 */
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Labels;

/// <summary>A few words at a place in the world.</summary>
public sealed record LabelData(string LocalizeKey, IReadOnlyList<string> Parameters, bool IsParamsLocalized, Vector3 Position);

/// <summary>Knows all labels, also while their screen is closed.</summary>
public sealed class LabelsPresenter(IViewService views, ILocalPlayerProvider players)
    : Presenter<LabelsView>(views.GetViewProvider<LabelsViewProvider>())
{
    private readonly Dictionary<int, LabelData> _labels = [];
    /// <summary>
    /// May hold ids that aren't registered yet; such a label is stored but waits for ShowLabel.
    /// </summary>
    private readonly HashSet<int> _hidden = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(_ => Screen.Show());
    }

    /// <summary>The first label of an id counts.</summary>
    public void Register(int id, string localizeKey, IReadOnlyList<string> parameters, bool isParamsLocalized, Vector3 position)
    {
        var label = new LabelData(localizeKey, parameters, isParamsLocalized, position);
        if (_labels.TryAdd(id, label) && !_hidden.Contains(id))
            View?.AddLabel(id, label);
    }

    public void Deregister(int id)
    {
        // Forgets the hiding too, so the same id registered again shows at once if there is a
        // view.
        _hidden.Remove(id);
        if (_labels.Remove(id))
            View?.RemoveLabel(id);
    }

    public void HideLabel(int id)
    {
        if (_hidden.Add(id))
            View?.RemoveLabel(id);
    }

    public void ShowLabel(int id)
    {
        // Only a label that was hidden is added, since LabelsView throws when an id is added
        // twice.
        if (_hidden.Remove(id) && _labels.TryGetValue(id, out var label))
            View?.AddLabel(id, label);
    }

    /// <summary>For stages that want nothing in front of them.</summary>
    public void LoadView() => Screen.Show();

    public void UnloadView() => Screen.Hide();

    protected override void Attach(LabelsView view)
    {
        foreach (var (id, label) in _labels)
        {
            if (!_hidden.Contains(id))
                view.AddLabel(id, label);
        }
    }

    protected override void Detach(LabelsView view) => view.Clear();
}
