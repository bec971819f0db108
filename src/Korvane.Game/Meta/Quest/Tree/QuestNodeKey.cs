/*
 * Builds and takes apart node keys by string work alone, without a look at the quest table, so an
 * id must not contain the separator itself. The methods that return a piece of a key answer null
 * or empty with an empty string.
 */
namespace Korvane.Game.Meta.Quest.Tree;

/// <summary>Names a place in a story by the ids on the way there: "first_day/arrival/vera".</summary>
public static class QuestNodeKey
{
    public const char Separator = '/';

    public static bool IsRoot(string? key) => !string.IsNullOrEmpty(key) && !key.Contains(Separator);

    public static string GetQuestId(string? key) => string.IsNullOrEmpty(key) ? "" : key[(key.LastIndexOf(Separator) + 1)..];

    public static string GetRootId(string? key) => string.IsNullOrEmpty(key) ? "" : key.Split(Separator, 2)[0];

    /// <summary>
    /// "a/b/c" gives "a/b"; a root has no separator and gives an empty string.
    /// </summary>
    public static string GetParentKey(string? key) => key?.LastIndexOf(Separator) is { } end and >= 0 ? key[..end] : "";

    public static string Combine(string? parentKey, string questId) => string.IsNullOrEmpty(parentKey) ? questId : $"{parentKey}{Separator}{questId}";

    /// <summary>
    /// Direct children only: "a/b/c" is a child of "a/b" but not of "a".
    /// </summary>
    public static bool IsChildOf(string? key, string? parentKey) => GetParentKey(key) == (parentKey ?? "");

    public static bool IsNodeOfQuest(string? nodeKey, string? questId) =>
        !string.IsNullOrEmpty(nodeKey) && !string.IsNullOrEmpty(questId) && GetQuestId(nodeKey) == questId;
}
