/*
 * Checks who may fish, draws the bite and judges the result that the client reports. The Cast kept
 * for each player carries the state from CmdStartFishing through CmdStartMinigame and BiteAsync to
 * CmdMinigameResult, and the later commands do nothing when the Cast does not fit them. Ending a
 * Cast raises its Number, by which a bite still on its way knows that its line is gone. After a
 * result, LandAsync stores the fish if it was landed, and WearRod takes one use off the rod.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Fishing;
using Korvane.Game.Core.Fishing;
using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Skills;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Experience;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Quests;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fishing;

/// <summary>Decides who may fish where, what bites and when, and believes a catch only when it took its time.</summary>
public sealed class FishingKeeper(
    Situations situations, Permissions permissions, Licences licences, Skills skills, Stores stores, Deals deals, IInventoryItemsConfigService items,
    WorldPlayers players, Travels travels, ConsoleWords words, FrameTasks tasks,
    Clock time, RandomSource random) : INetworkFishingSystemCommands, IScopeStart
{
    private const float Reach = 5; // metres around the middle of a spot
    private const uint PlainRod = 501;

    private static readonly FishingServiceConfig Config = FishingTable.Config;

    private readonly FishingZoneUtility _draw = new(random);

    public void OnScopeStart()
    {
        // Ends the Cast so that a bite still waiting finds another Number and gives up.
        players.Leaving += static player => player.Visit<Cast>().End();
        permissions.Lost += static (who, possibility) =>
        {
            // Only for a player in the world with a line out; a Zone of null means there is
            // nothing to stop.
            if (possibility != EPossibility.Fishing || who is not WorldPlayer { Object: not null } player || player.Visit<Cast>().Zone is null)
                return;

            End(player);
            player.Get<NetworkFishingSystem>().Server.TargetStopFishing();
        };
        words.Add("spot", "spot 1: the fishing place of that number, with a licence and a rod", call =>
        {
            var spot = (FindZone((uint)call.Whole(0)) ?? throw new ConsoleException("Nobody fishes there")).Zone.Triggers[1].Point;
            licences.Give(call.Player, ELicense.Fishing);
            // A rod is added only when the bag has none, so repeating the word does not fill it.
            if (FindRod(call.Player) is null)
                stores.Change(call.Player, static bag => bag.TryAddItem(new ItemData(PlainRod, 1, default, null)));
            travels.Send(call.Player, spot.Position + Vector3.UnitY * Travels.AboveKerb, yaw: Rotations.ToEuler(spot.Rotation).Y);
        });
    }

    public void CmdStartFishing(NetworkFishingSystem fishing, uint zoneId, uint triggerId, ClientConnection sender)
    {
        var (player, zone) = (sender.Player(), FindZone(zoneId));
        // Check refuses a zone that was not found, which is why zone can be used without a test
        // further down.
        if (player.Answer(Check(player, zone, triggerId)) != EResult.Success)
        {
            fishing.Server.TargetStopFishing();
            return;
        }

        player.Visit<Cast>().Begin(zone!);
        PresentStep.GiveWay(player, player.Visit<Cast>());
        fishing.Server.TargetSetCastRodState();
    }

    /// <summary>
    /// Giving up while waiting costs no wear: the Cast ends, and BiteAsync returns without a bite.
    /// </summary>
    public void CmdClearWaitMinigameSource(NetworkFishingSystem fishing, ClientConnection sender) => End(sender.Player());

    public void CmdStartMinigame(NetworkFishingSystem fishing, uint zoneId, ClientConnection sender)
    {
        var cast = sender.Player().Visit<Cast>();
        // The zone must be the one that CmdStartFishing let the player into. IsWaiting stays true
        // until the Cast ends, so a repeated call does not draw a second bite.
        if (cast.Zone is { } zone && zone.Zone.Id == zoneId && !cast.IsWaiting)
            tasks.Detach(BiteAsync(fishing, sender.Player(), cast, zone));
    }

    public void CmdMinigameResult(NetworkFishingSystem fishing, bool success, ClientConnection sender)
    {
        var (player, cast) = (sender.Player(), sender.Player().Visit<Cast>());
        // Without a fish on the hook there is no result to judge. End clears Fish, so a second
        // result for the same bite stops here too.
        if (cast.Fish is not { } fish)
            return;

        // Success is only the client's word, so the time since the bite must fit as well. Were the
        // minimum 3 seconds, a success reported after 2 would count as an escape.
        var isLanded = success && time.RealTime - cast.BiteTime >= Config.MinMinigameDuration;
        End(player);
        if (isLanded)
            tasks.Detach(LandAsync(player, fish));
        else
            player.Notify(ENotificationType.Log, "_notificationsFishEscaped");
        // The rod wears whether the fish was landed or lost.
        WearRod(player);
    }

    private static void End(WorldPlayer player)
    {
        player.Visit<Cast>().End();
        PresentStep.LeadAgain(player, player.Visit<Cast>());
    }

    private static ServerZoneData? FindZone(uint id) => Config.ZoneData.FirstOrDefault(data => data.Zone.Id == id);

    private Refusal? Check(WorldPlayer player, ServerZoneData? zone, uint triggerId)
    {
        // An unknown zone or spot gets the same answer as one too far away. The distance is
        // measured over X and Z, so height does not count.
        if (zone?.Zone.Triggers.FirstOrDefault(trigger => trigger.Id == triggerId) is not { } spot
            || Vector2.Distance(player.Place, new(spot.Point.Position.X, spot.Point.Position.Z)) > Reach)
            return new("_tooFarAway");
        if (situations.Check(player, EPossibility.Fishing) is { } busy)
            return busy;
        if (!licences.Has(player, ELicense.Fishing))
            return new("_fishingNoLicence");
        if (FindRod(player) is not { } rod)
            return new("_fishingNoRod");
        if (skills.Of(player.Holder, ESkillType.Fishing).Level < zone.NecessarySkillLevel)
            return new("_fishingTooHard", Parameters: [$"{zone.NecessarySkillLevel}"]);
        // FindRod returns the rod of the highest class, so when this one is too weak the others in
        // the bag are as well.
        return rod.Config.Class < zone.NecessaryRodClass ? new("_fishingWeakRod") : null;
    }

    private async Task BiteAsync(NetworkFishingSystem fishing, WorldPlayer player, Cast cast, ServerZoneData zone)
    {
        // The number is noted before the delay and compared after it. If it was 4 and the player
        // pulls the line in, End makes it 5 and this bite is dropped, even if a new line is out by
        // then.
        var number = cast.Wait();
        await tasks.Delay(random.Range(Config.TimeBeforeMinigameMin, Config.TimeBeforeMinigameMax));
        if (cast.Number != number || player.Object is null)
            return;

        var level = skills.Of(player.Holder, ESkillType.Fishing).Level;
        // Level and rod are read afresh, since both can change during the wait; the same way out
        // serves when no fish is drawn.
        if (FindRod(player) is not { } rod || _draw.SelectFishData(zone.FishData, Config.GetSkillLevelData(level), rod.Config) is not { } fish)
        {
            End(player);
            fishing.Server.TargetStopFishing(); // the rod was sold meanwhile
            return;
        }

        (cast.Fish, cast.BiteTime) = (fish, time.RealTime);
        fishing.Server.TargetStartMinigame(fish.Speed, (byte)level, rod.Config.Id);
    }

    private async Task LandAsync(WorldPlayer player, FishConfig fish)
    {
        var id = fish.InventoryInfo.Id;
        // The catch is announced only once the move from the city's goods to the player's has gone
        // through.
        if (player.Answer(await deals.CloseAsync(new(player.Holder, Verb.Landed, $"item {id}"), stores.Move(Holder.City, player.Holder, id))) == EResult.Success)
            player.Notify(new NotificationData(ENotificationType.Success, 0, "_fishingCaught", true, [ItemCatalogue.Get((int)id).NameKey], true, NotificationData.AllParametersMask));
    }

    /// <summary>The best one in the bag.</summary>
    private Rod? FindRod(WorldPlayer player) => stores.Of(player.Holder).Data.Cells!
        .Select((cell, i) => items.GetInventoryItemConfig(cell.Id) is FishingRodInventoryItemConfig config ? new Rod(i, config, cell.Metadata) : null)
        .MaxBy(static rod => rod?.Config.Class ?? EFishingRodClass.None);

    private void WearRod(WorldPlayer player)
    {
        if (FindRod(player) is not { } rod)
            return;

        // With 10 uses left, 9 are written back to the cell; with 1 left the result is 0, and the
        // rod is removed instead.
        var left = rod.Config.GetDurabilityLeft(rod.State) - 1;
        stores.Change(player, bag => left <= 0 ? bag.TryRemoveItem(rod.Cell, 1, out _)
            : bag.TryChangeMeta(rod.Cell, InventoryCellMetadata.Create(new FishingRodCellMetadata(left))));
        if (left <= 0)
            player.Notify(ENotificationType.Warning, "_notificationsRodBroken");
    }

    /// <summary>
    /// Cell is the rod's index in the bag and holds only until the bag changes, so callers look the
    /// rod up anew and do not keep it.
    /// </summary>
    private sealed record Rod(int Cell, FishingRodInventoryItemConfig Config, InventoryCellMetadata State);

    /// <summary>What a player does with the line at the moment.</summary>
    private sealed class Cast
    {
        /// <summary>Another one for each, so that nothing bites on a line that is back.</summary>
        public int Number { get; private set; }

        /// <summary>
        /// Null while no line is out.
        /// </summary>
        public ServerZoneData? Zone { get; private set; }
        public bool IsWaiting { get; private set; }

        /// <summary>On the hook.</summary>
        public FishConfig? Fish { get; set; }

        /// <summary>
        /// Set together with Fish and meaningful only while that is not null.
        /// </summary>
        public double BiteTime { get; set; }

        public void Begin(ServerZoneData zone)
        {
            // Raises Number even if the last line was not ended, so a bite meant for that one
            // cannot land on this one.
            End();
            Zone = zone;
        }

        /// <summary>
        /// The returned number belongs to this line; the caller compares it later to learn whether
        /// the line is still out.
        /// </summary>
        public int Wait()
        {
            IsWaiting = true;
            return Number;
        }

        /// <summary>
        /// Number only goes up and is not reset, so an old line's number does not come round again
        /// in ordinary play.
        /// </summary>
        public void End() => (Number, Zone, IsWaiting, Fish) = (Number + 1, null, false, null);
    }
}
