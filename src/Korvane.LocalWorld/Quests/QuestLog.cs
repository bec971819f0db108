using Korvane.Game.API.Response;

namespace Korvane.LocalWorld.Quests;

/// <summary>How far a character is in the stories, and what they have done of each step.</summary>
public sealed class QuestLog
{
    public List<QuestsResponse> Rows { get; set; } = [];

    /// <summary>By the ids of steps.</summary>
    public Dictionary<string, long> Deeds { get; init; } = [];

    /// <summary>Keys of what is over, but the disk was full when its reward came.</summary>
    public HashSet<string> Unpaid { get; init; } = [];
}
