namespace Korvane.Game.Meta.Quest;

public readonly record struct QuestNodeState(EQuestState State, long Progress, long Target);

/// <summary>Something to wear that a newcomer may choose.</summary>
public readonly record struct QuestClothesOption(uint ItemId, uint MaterialIndex);
