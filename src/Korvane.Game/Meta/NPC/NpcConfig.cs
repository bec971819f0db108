using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.GameplayQuests.Conditions;
using Korvane.Game.Infrastructure.References;
using Korvane.Game.Meta.NPC.Action;

namespace Korvane.Game.Meta.NPC;

/// <summary>Somebody as a server places them.</summary>
/// <param name="Dialogs">The first whose condition holds is the one they begin.</param>
public sealed record NpcConfig(NPCIdReference IdRef, string NameLocalizeKey, PointData Point, string SkinId, IReadOnlyList<DialogCondition> Dialogs)
{
    public uint Id => IdRef.Id;

    /// <summary>They call instead of standing anywhere.</summary>
    public bool IsRemoted { get; init; }

    /// <summary>By the id of the answer.</summary>
    public IReadOnlyDictionary<string, BaseNpcActionAsset> Actions { get; init; } = new Dictionary<string, BaseNpcActionAsset>();

    public bool TryGetActionAsset(string id, [NotNullWhen(true)] out BaseNpcActionAsset? action) => Actions.TryGetValue(id, out action);
}

/// <param name="ConditionAsset">Null for everybody.</param>
public sealed record DialogCondition(NpcDialogConfig Dialog, BaseConditionAsset? ConditionAsset = null);

public sealed record Table(IReadOnlyList<NpcConfig> NpcConfigs)
{
    public bool TryGetNpc(uint id, [NotNullWhen(true)] out NpcConfig? npc) => (npc = NpcConfigs.FirstOrDefault(config => config.Id == id)) is not null;

    public bool TryGetActionAsset(uint npcId, string actionId, [NotNullWhen(true)] out BaseNpcActionAsset? action)
    {
        action = null;
        return TryGetNpc(npcId, out var npc) && npc.TryGetActionAsset(actionId, out action);
    }
}
