using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;

namespace Korvane.Game.Meta.Quest;

/// <summary>All stories by their ids.</summary>
public sealed class QuestsTable(params IReadOnlyList<Quest?>? quests)
{
    private Dictionary<string, Quest>? _questsById; // both are made when somebody first asks
    private HashSet<string>? _subQuestIds;

    public IReadOnlyList<Quest?> Quests { get; } = quests ?? [];

    [JsonIgnore] public IReadOnlyDictionary<string, Quest> QuestsById => _questsById ??= Quests.ToDictionary(static quest => quest!.Id, static quest => quest!);

    /// <summary>Of the parts of stories, not of what those consist of.</summary>
    [JsonIgnore] public IReadOnlySet<string> SubQuestIds =>
        _subQuestIds ??= [.. Quests.SelectMany(static quest => quest?.SubQuests ?? []).Where(static part => part is not null).Select(static part => part!.Id)];

    public bool TryGetQuest(string? id, [NotNullWhen(true)] out Quest? quest) => QuestsById.TryGetValue(id ?? "", out quest);

    public bool IsSubQuest(string? id) => SubQuestIds.Contains(id ?? "");
}
