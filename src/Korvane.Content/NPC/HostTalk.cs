using Korvane.Game.Meta.NPC;
using Korvane.Game.Meta.NPC.Action;

namespace Korvane.Content.NPC;

/// <summary>
/// Something that one of the hosts says besides their usual lines. The world says when: <c>hosts.Begin(id, player => …)</c> for whoever
/// comes up to them, or <c>hosts.Call</c> at any moment.
/// </summary>
/// <param name="Person">Their number, such as 1 for Vera.</param>
/// <param name="Id">Of this talk, unlike any other.</param>
public sealed record HostTalk(uint Person, string Id, DialogPart Dialog)
{
    /// <summary>What the world does, by the id of the answer. Ids of one person differ, whoever adds them.</summary>
    public IReadOnlyDictionary<string, BaseNpcActionAsset> Actions { get; init; } = new Dictionary<string, BaseNpcActionAsset>();

    internal NpcDialogConfig Config => new(new(Id), Dialog);
}
