/*
 * Answers a host's EndJobActionAsset by ending the player's current job, or with JobKeeper's
 * refusal if they have none.
 */
using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.NPC;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Jobs;

/// <summary>Hosts who let somebody go home.</summary>
public sealed class EndJobAction(Hosts hosts, JobKeeper jobs) : IScopeStart
{
    public void OnScopeStart() => hosts.Answer<EndJobActionAsset>((player, _, _) => Task.FromResult(jobs.End(player)));
}
