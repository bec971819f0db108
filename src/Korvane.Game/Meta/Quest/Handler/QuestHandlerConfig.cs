using System.Text.Json.Serialization;

namespace Korvane.Game.Meta.Quest.Handler;

/// <summary>How the server follows a quest.</summary>
[JsonDerivedType(typeof(AnySubQuestHandlerConfig), "any")]
[JsonDerivedType(typeof(RowQuestHandlerConfig), "row")]
[JsonDerivedType(typeof(StepQuestHandlerConfig), "step")]
[JsonDerivedType(typeof(CountQuestHandlerConfig), "count")]
public abstract record QuestHandlerConfig;

/// <summary>One of the parts suffices, so the player sees the whole as one task.</summary>
public sealed record AnySubQuestHandlerConfig : QuestHandlerConfig, ICompositeQuestConfig;

/// <summary>Its parts come one after the other.</summary>
public sealed record RowQuestHandlerConfig : QuestHandlerConfig, ICompositeQuestConfig;

/// <summary>Done at once.</summary>
public sealed record StepQuestHandlerConfig : QuestHandlerConfig;

/// <summary>Done so many times, or with so much.</summary>
public sealed record CountQuestHandlerConfig(long TargetValue) : QuestHandlerConfig, IProgressiveQuestConfig;

/// <summary>Something is counted.</summary>
public interface IProgressiveQuestConfig
{
    long TargetValue { get; }
}

/// <summary>Follows a quest by its parts. All others are for steps that have none.</summary>
public interface ICompositeQuestConfig;
