/*
 * Answers hosts' job offers: a player whose level satisfies the offer's minimum begins the job
 * through JobKeeper, whose answer is passed on; others get a refusal with the offer's own text and
 * the level they need.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Meta.Experience;
using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.NPC;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Jobs;

/// <summary>Hosts who give work to those who know the city well enough.</summary>
public sealed class StartJobAction(Hosts hosts, JobKeeper jobs) : IScopeStart
{
    public void OnScopeStart() => hosts.Answer<StartJobActionAsset>((player, offer, _) => Task.FromResult(PlayerLevelRequirement.IsSatisfied(player.Get<IPlayer>(), offer.MinPlayerLevel)
        ? jobs.Begin(player, offer.Job)
        : new Refusal(offer.LowLevelNotification.LocalizationKey, Parameters: [$"{offer.MinPlayerLevel}"])));
}
