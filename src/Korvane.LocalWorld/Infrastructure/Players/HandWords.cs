/*
 * Adds two console words at scope start that drive the calling player's fishing and carrying
 * providers. ItemOf checks the load's number before anything is sent.
 */
using Korvane.Content.Catalogue;
using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.LocalWorld.Infrastructure.Console;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>Puts a rod or a load into somebody's hands from the console.</summary>
public sealed class HandWords(ConsoleWords words) : IScopeStart
{
    public void OnScopeStart()
    {
        words.Add("fish", "fish on, fish off: casts a line", call =>
        {
            var fishing = call.Player.Get<NetworkFishingSystem>().Server;
            // Any word but "on" stops the fishing, not just "off".
            if (call.Text(0) == "on")
                fishing.TargetSetCastRodState();
            else
                fishing.TargetStopFishing();
        });
        words.Add("carry", "carry 381, carry off: picks a load up, puts it down", call =>
        {
            // Zero stands for "off". Otherwise ItemId is set first, and the same number then goes
            // to the player.
            var (job, load) = (call.Player.Get<NetworkCarryJobsProvider>().Server, ItemOf(call, ItemKind.Load));
            if (load == 0)
                job.TargetResultJob(0);
            else
                job.TargetTriggerStartPoint(job.ItemId = load);
        });
    }

    /// <summary>
    /// With "carry 381", 381 comes back only if the catalogue lists it as a load; an unknown number
    /// has no kind and throws as well.
    /// </summary>
    private static uint ItemOf(ConsoleCall call, ItemKind kind) => call.Text(0) == "off" ? 0
        : ItemCatalogue.Find(call.Whole(0))?.Kind == kind ? (uint)call.Whole(0)
        : throw new ConsoleException($"{call.Text(0)} is no {kind.ToString().ToLowerInvariant()}");
}
