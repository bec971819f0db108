using System.Text.Json.Serialization;
using Korvane.Game.Meta.Quest.Callback;
using Korvane.Game.Meta.Quest.Handler;

namespace Korvane.Game.Meta.Quest;

/// <summary>A story, a part of one, or a single step: whatever has <see cref="SubQuests"/> consists of them.</summary>
public sealed class Quest
{
    /// <summary>One segment of the keys of its nodes.</summary>
    public string Id { get; init; } = "";

    /// <summary>What messages about a faulty table call it.</summary>
    public string Name { get; init; } = "";

    /// <summary>Formatted with the amount to reach, like the description.</summary>
    public string NameLocalizeKey { get; init; } = "";

    public string DescriptionLocalizeKey { get; init; } = "";

    /// <summary>In their order.</summary>
    public Quest?[] SubQuests { get; init; } = [];

    /// <summary>How the server follows it.</summary>
    public QuestHandlerConfig? HandlerConfig { get; init; }

    /// <summary>What the server does when it begins and ends. Clients never hear of it.</summary>
    [JsonIgnore] public QuestCallbackConfig[] Callbacks { get; init; } = [];

    public QuestReward Reward { get; init; }

    /// <summary>Heard at its end, besides the jingle; null for nothing.</summary>
    public string? EndSound { get; init; }

    /// <summary>Of a story: marks all that belongs to it.</summary>
    public Color Color { get; init; }

    public MaterialIconKind Icon { get; init; } = MaterialIconKind.FlagCheckered;

    /// <summary>Whose key the player needs for this step, such as "Shared/Inventory"; null for none.</summary>
    public string? KeyAction { get; init; }

    /// <summary>Where it leads; the server may know better.</summary>
    public Vector3 GpsPosition { get; init; }

    /// <summary>The journal offers the way while this is the present step.</summary>
    public bool IsGpsAvailable { get; init; }

    /// <summary>The server shows it, and nobody plays it.</summary>
    public bool IsDisplayOnly { get; init; }
}

public readonly record struct QuestReward(uint Money, uint Exp);
