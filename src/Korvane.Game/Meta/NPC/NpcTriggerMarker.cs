/*
 * Leads from a trigger to the NetworkNpc on the same object, looked up on first use and then kept.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;

namespace Korvane.Game.Meta.NPC;

/// <summary>Lets players begin a talk.</summary>
public sealed class NpcTriggerMarker : TriggerMarker
{
    public NetworkNpc NPC => field ??= Object.Get<NetworkNpc>();
    public override bool IsSomebody => true;
}
