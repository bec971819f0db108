/*
 * Lets a gang member seize a crate from the camp and sets a sentry on them for it. Steal checks
 * the request at once and detaches StealAsync, which closes the deal that moves the goods from the
 * city to the player. Only a closed deal leads to the chase and to the soldiers' warning. If the
 * thief is brought down, Sentries calls back into GiveBackAsync, which returns the goods to the
 * city.
 */
using Korvane.Content.Fraction.Army;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Army;

/// <summary>What gangs take out of the garrison's crates. Each crate needs a while to be filled again.</summary>
public sealed class ArmyThefts(CitySurvey city, Stores stores, Deals deals, Memberships memberships, Situations situations, Sentries sentries, WorldTime time, FrameTasks tasks)
{
    private const uint GarrisonCrate = 332;
    private const double SecondsToRefill = 300;
    private const float Reach = 4; // metres

    public void Steal(WorldPlayer player, string? crate)
    {
        // An unknown crate or a player without the gang feature gets no answer at all. The
        // situation is only looked at once the reach check has found nothing to refuse.
        if (CampCrates.Find(city.Plan, crate) is { } place && player.Get<NetworkFractionProvider>().HasFeature(EFractionFeature.Gang)
            && player.Answer(player.CheckReach(place, Reach) ?? situations.Check(player, EPossibility.Carry)) == EResult.Success)
            tasks.Detach(StealAsync(player, crate!));
    }

    private async Task StealAsync(WorldPlayer player, string crate)
    {
        // The wait is kept under the city and the crate, not under the player, so a second thief
        // at the same crate meets it too.
        var refusal = await deals.CloseAsync(new(player.Holder, Verb.Seized, $"item {GarrisonCrate}", At: crate),
            time.Once(Holder.City, crate, SecondsToRefill), stores.Move(Holder.City, player.Holder, GarrisonCrate));
        // The player may have left while the deal was closing. There is nobody to tell or chase
        // then, but the deal stands.
        if (player.Answer(refusal) != EResult.Success || player.Object is null)
            return;

        player.Get<NetworkGangFractionProvider>().Server.TargetArmyStealSuccess();
        player.Notify(ENotificationType.Success, "_armyStolen");
        sentries.Chase(player, () => tasks.Detach(GiveBackAsync(player)));
        foreach (var soldier in memberships.Here(EFraction.Army))
            soldier.Notify(Notice.Of(ENotificationType.Warning, "_armyTheft", [new(true, $"_place_{crate}")]));
    }

    private async Task GiveBackAsync(WorldPlayer thief)
    {
        var found = stores.Of(thief.Holder).GetCount(GarrisonCrate); // also those from other crates
        // A null refusal means that the goods have moved, so the thief only hears of the loss when
        // there was one.
        if (found > 0 && await deals.CloseAsync(new(thief.Holder, Verb.Dropped, $"item {GarrisonCrate}", found), stores.Move(thief.Holder, Holder.City, GarrisonCrate, found)) is null)
            thief.Notify(ENotificationType.Warning, "_armyCaught");
    }
}
