/*
 * Carries one tenant's crop from sowing to wages, driven by the player's interactions. Sow puts a
 * trigger on each plant, and Work acts by its state: Empty is planted, Planted is watered and left
 * to grow, Grown starts the picking minigame. GrowAsync and PickAsync run detached and offer the
 * plant again when their wait is over. Both hold the token of their own sowing, so planting
 * something else or Dispose ends those waits.
 */
using Korvane.Content.Farm;
using Korvane.Game.Core.Farm;
using Korvane.Game.Core.Minigames;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Minigames;
using Korvane.LocalWorld.Triggers;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Farm;

/// <summary>What grows under one player's hands: dig, water, wait, pick, and the money for it.</summary>
internal sealed class FarmWork(FarmField plot, WorldPlayer player, PlayerTriggers triggers, MinigameKeeper minigames, Wages wages, FrameTasks tasks) : IDisposable
{
    private const double GrowSeconds = 20, RestSeconds = 2;
    private const float Radius = 2, LeastPickSeconds = 1.2f;

    private readonly CancellationTokenSource _end = new();
    private CancellationTokenSource _sown = new(); // until something else is planted
    private bool _isExplained;

    public FarmField Field => plot;

    public void Sow(ECropType crop)
    {
        // Stops the waits of the old crop first; otherwise a plant watered 15 seconds ago would
        // turn Grown 5 seconds into the new one.
        _sown.Cancel();
        _sown.Dispose();
        // Linked to _end, so Dispose stops the current sowing with a single Cancel.
        _sown = CancellationTokenSource.CreateLinkedTokenSource(_end.Token);
        minigames.Forget(player);
        plot.Sow(crop);
        for (var i = 0; i < plot.Plants.Count; i++)
            Offer(i);
    }

    public void Dispose()
    {
        // Cancelled before the plot is cleared, so that a wait still running does not bring a
        // plant back on a field that is given up.
        _end.Cancel();
        _end.Dispose();
        _sown.Dispose();
        minigames.Forget(player);
        for (var i = 0; i < plot.Plants.Count; i++)
            Withdraw(i);
        plot.Clear();
    }

    private void Offer(int plant) => triggers.Add(player, new TriggerNetworkData(
        plot.IdOf(plant), plot.Plants[plant], ETriggerType.LocalInteraction, Radius, Retry: false), () => Work(plant));

    private void Withdraw(int plant) => triggers.Remove(player, plot.IdOf(plant));

    private void Work(int plant)
    {
        switch (plot.StateOf(plant))
        {
            case EFarmPointState.Empty:
                plot.Show(plant, EFarmPointState.Planted);
                break;
            case EFarmPointState.Planted:
                // While it grows there is no trigger, so a plant cannot be watered twice.
                Withdraw(plant);
                tasks.Detach(GrowAsync(plant, _sown.Token));
                break;
            case EFarmPointState.Grown:
                // Copied now, because _sown may be another source by the time the minigame ends;
                // the callback then sees that its sowing is over.
                var sown = _sown.Token;
                minigames.Start(player, EMinigameType.Farm, (int)plot.Crop, LeastPickSeconds, isWon =>
                {
                    if (!sown.IsCancellationRequested && plot.StateOf(plant) == EFarmPointState.Grown)
                        tasks.Detach(PickAsync(plant, isWon, sown));
                });
                break;
        }
    }

    private async Task GrowAsync(int plant, CancellationToken sown)
    {
        if (!_isExplained)
            player.Notify(ENotificationType.Log, "_farmWatered", $"{GrowSeconds:0}");
        _isExplained = true;
        if (!await tasks.Delay(GrowSeconds, sown).Quietly())
            return;

        plot.Show(plant, EFarmPointState.Grown);
        Offer(plant);
    }

    private async Task PickAsync(int plant, bool isWon, CancellationToken sown)
    {
        Withdraw(plant);
        // Shown before the first await, so another result for the same plant fails the test for
        // Grown.
        plot.Show(plant, EFarmPointState.Harvested);
        // Also read before any await, as a new sowing would change plot.Crop.
        var crop = FarmTable.Get(plot.Crop);
        if (isWon)
        {
            var wage = wages.Earn(player, PaidWork.Farm, wages.For(player.Holder, crop.Pay));
            if (await wages.PayAsync(wage, new(player.Holder, Verb.Harvested, $"crop {(int)crop.Type}", At: plot.Farm.Id)))
                wage.Tell("_farmPaid");
        }
        else
            player.Notify(ENotificationType.Log, "_farmSpoilt");

        // The wage does not depend on the token: sowing anew meanwhile only skips the reset of
        // this plant.
        if (!await tasks.Delay(RestSeconds, sown).Quietly())
            return;

        plot.Show(plant, EFarmPointState.Empty);
        Offer(plant);
    }
}
