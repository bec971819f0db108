/*
 * Keeps one loop per farm that shows a worker on its last field while a player is close.
 * BeginAsync waits for the fields, LiveAsync claims one and calls a hand when somebody comes near,
 * and WorkAsync takes that hand through one plant at a time. Growing runs detached, and the state
 * it leaves in the field tells the hand on the next round whether to harvest first.
 */
using System.Numerics;
using Korvane.Content.Farm;
using Korvane.Game.Core.Farm;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Farm;

/// <summary>Somebody who works the last field of each farm, as long as a player is near to see it.</summary>
public sealed class FarmHands(LocalWorldOptions options, FarmKeeper farms, WorldPlayers players, Errands errands, FrameTasks tasks, RandomSource random) : IScopeStart
{
    /// <summary>
    /// Gone lies beyond Near, so a player at 180 metres keeps a hand who is already at work but
    /// does not bring a new one.
    /// </summary>
    private const float Near = 150, Gone = 220, Pace = 1.5f, BesidePlant = 0.9f; // metres, and metres a second
    private const double SecondsBetweenLooks = 3;

    public void OnScopeStart()
    {
        if (options.IsInhabited)
            tasks.Detach(BeginAsync());
    }

    private async Task BeginAsync()
    {
        // With fewer fields listed, the last of a group need not be the farm's last, and farms
        // built later would get no hand.
        await tasks.Until(() => farms.Fields.Count == FarmTable.Farms.Count * FarmFields.Count);
        foreach (var field in farms.Fields.GroupBy(static field => field.Farm).Select(static fields => fields.Last()))
            tasks.Detach(LiveAsync(field));
    }

    private async Task LiveAsync(FarmField field)
    {
        // Stays set between visits too, so FarmKeeper passes over this field and refuses to let
        // it.
        field.IsTaken = true;
        while (await tasks.Delay(SecondsBetweenLooks).Quietly())
        {
            if (!IsSeen(Near))
                continue;

            using var hand = errands.Call(field.Sign);
            hand.Dress(Uniform.Farm);
            field.Sow(random.Pick(FarmTable.Crops).Type);
            // Looked at only between plants, so the hand finishes the one in progress before
            // leaving.
            for (var i = 0; IsSeen(Gone); i = (i + 1) % field.Plants.Count)
                await WorkAsync(hand, field, i);
            field.Clear();
        }

        bool IsSeen(float metres) => players.All.Any(player => player.Object is not null && player.CheckReach(field.Sign, metres) is null);
    }

    private async Task WorkAsync(Extra hand, FarmField field, int plant)
    {
        var place = field.Plants[plant];
        await hand.GoAsync([place - Vector3.UnitZ * BesidePlant], Pace, default);
        await hand.TurnToAsync(place, default);
        // Not so in the first round, when the plants have just been sown and are Empty.
        if (field.StateOf(plant) == EFarmPointState.Grown)
        {
            await DoAsync(hand, HarvestOf(field.Crop), 5);
            field.Show(plant, EFarmPointState.Harvested);
            await tasks.Delay(1);
            field.Show(plant, EFarmPointState.Empty);
        }

        await DoAsync(hand, "farm_dig", 1.7);
        field.Show(plant, EFarmPointState.Planted);
        await DoAsync(hand, "farm_watering", 2.4);
        tasks.Detach(GrowAsync(field, plant));
    }

    private async Task DoAsync(Extra hand, string animation, double seconds)
    {
        hand.Body.ShowDoing(animation);
        await tasks.Delay(seconds);
        hand.Body.ShowStanding();
    }

    private async Task GrowAsync(FarmField field, int plant)
    {
        await tasks.Delay(20);
        // The field may have been cleared during the wait; the state is then Empty and nothing is
        // to ripen.
        if (field.StateOf(plant) == EFarmPointState.Planted)
            field.Show(plant, EFarmPointState.Grown);
    }

    private static string HarvestOf(ECropType crop) => crop switch
    {
        ECropType.Apple or ECropType.Orange => "farm_harvest_tree",
        ECropType.Raspberry or ECropType.Blueberry => "farm_harvest_bush",
        _ => "farm_harvest_ground",
    };
}
