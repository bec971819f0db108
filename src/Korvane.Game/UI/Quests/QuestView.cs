using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Quests;

/// <summary>One thing to do.</summary>
/// <param name="HintKey">How to begin; empty for what explains itself.</param>
/// <param name="KeyAction">The action whose key does it; null for none.</param>
/// <param name="Target">Fills the texts when it is at least 1.</param>
/// <param name="Progress">Such as 3/10; null for what isn't counted.</param>
public readonly record struct QuestHudRow(string NameKey, string HintKey, string? KeyAction, long Target, string? Progress, Color Color);

/// <summary>What there is to do now, at the edge of the picture. It folds up, and stays so.</summary>
public sealed class QuestView : BaseView
{
    private const int ExpandedFlag = 1, CollapsedFlag = 0;

    private readonly Column _container = new(gap: 10);
    private readonly Label _questsCountText = new() { Role = TextRole.Number, Size = 13, Color = Palette.Accent };
    private readonly Label _foldedName = new("_questTasks", TextRole.Strong) { Size = 13 };
    private readonly Image _arrow = new(Icons.Get(MaterialIconKind.ChevronUp), 18) { Tint = Palette.Dim };
    private bool _isExpanded = true;

    public QuestView()
    {
        var fold = new Button(onClick: Toggle, tone: Tone.Quiet)
        {
            new Row(gap: 8) { _foldedName, _questsCountText, new Spacer().Growing(), _arrow }.Growing(),
        }.Sized(height: 26);
        Add(new HudTurn(EHudTask.Quest) { new Column(gap: 8, padding: new Edges(14, 8, 14, 12)) { fold, _container }.Painted(Surfaces.Chip) });
    }

    public void Initialize(IReadOnlyList<QuestHudRow>? rows)
    {
        _container.Object.DestroyChildren();
        _questsCountText.Text = $"{rows?.Count ?? 0}";
        foreach (var row in rows ?? [])
            _container.Add(new QuestHudElement(row));
    }

    protected override void OnStarted()
    {
        var preferences = Host.Preferences;
        _isExpanded = !preferences.Has(Constants.PlayerPrefsNames.QuestsExpanded) || preferences.GetInt(Constants.PlayerPrefsNames.QuestsExpanded) == ExpandedFlag;
        ApplyExpandedState();
    }

    private void Toggle()
    {
        _isExpanded = !_isExpanded;
        Host.Preferences.Set(Constants.PlayerPrefsNames.QuestsExpanded, _isExpanded ? ExpandedFlag : CollapsedFlag);
        Host.Preferences.Save();
        ApplyExpandedState();
    }

    private void ApplyExpandedState()
    {
        (_container.Visible, _questsCountText.Visible) = (_isExpanded, !_isExpanded);
        _arrow.Picture = Icons.Get(_isExpanded ? MaterialIconKind.ChevronUp : MaterialIconKind.ChevronDown);
    }
}
