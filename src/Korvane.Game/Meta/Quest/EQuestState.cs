/*
 * Tells how far a quest node has come: QuestHandler sets InProgress when tracking starts.
 */
namespace Korvane.Game.Meta.Quest;

public enum EQuestState
{
    None = 0,
    InProgress = 1,
    Finished = 2,
    Broken = 3,
}
