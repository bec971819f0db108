using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.Experience;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.NPC;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Jobs;

/// <summary>Hosts who give work to those who know the city well enough.</summary>
public sealed class StartJobAction(Hosts hosts, JobKeeper jobs, Levels levels) : IScopeStart
{
    public void OnScopeStart() => hosts.Answer<StartJobActionAsset>((player, offer, _) => Task.FromResult(levels.Of(player.Holder) < offer.MinPlayerLevel
        ? new Refusal(offer.LowLevelNotification.LocalizationKey, Parameters: [$"{offer.MinPlayerLevel}"])
        : jobs.Begin(player, offer.Job)));
}
