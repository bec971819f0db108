/*
 * Holds the quest table, which is empty unless one is configured.
 */
namespace Korvane.Game.Meta.Quest;

public sealed record QuestServiceConfig
{
    public QuestsTable QuestsTable { get; init; } = new();
}
