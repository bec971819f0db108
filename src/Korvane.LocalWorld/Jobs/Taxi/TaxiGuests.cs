using System.Numerics;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Quests;
using Korvane.LocalWorld.Vehicles;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>Players who ride along: where they want to go, and whether they pay what that costs.</summary>
public sealed class TaxiGuests(Seating seating, Kerbs kerbs, PopUpKeeper popUps, Purses purses, GiftLimits limits, FrameTasks tasks)
{
    private const float OverRoof = 2.2f; // metres
    private const float ReadingSeconds = 4;

    public bool SitsIn(WorldPlayer guest, WorldVehicle car) => seating.IsSeated(guest) && seating.TryGetRide(guest, out var ride, out _) && ride == car;

    /// <summary>An arrow hangs over the taxi, until they sit in it or it has gone.</summary>
    internal async Task BeckonAsync(WorldPlayer guest, Vector3 taxi, Func<bool> isSettled, CancellationToken token = default)
    {
        guest.Notify(ENotificationType.Success, "_taxiThere");
        guest.Get<NetworkCommonProvider>().Server.TargetSetPointer(taxi + Vector3.UnitY * OverRoof);
        try
        {
            await tasks.Until(isSettled, token: token);
        }
        finally
        {
            if (guest.Object is not null)
                guest.Get<NetworkCommonProvider>().Server.TargetRemovePointer();
        }
    }

    /// <summary>On the big map. Null when they change their mind, or have left.</summary>
    /// <param name="isPointless">Once it's true, nobody takes them anywhere any more, and the map closes.</param>
    internal async Task<Kerb?> AskWhereAsync(WorldPlayer guest, CancellationToken token, Func<bool>? isPointless = null)
    {
        if (guest.Object is null)
            return null;

        var goal = guest.Visit<Goal>();
        (goal.IsAnswered, goal.Place) = (false, null);
        guest.Get<NetworkTaxiJobProvider>().Server.TargetSetDestination();
        await tasks.Until(() => goal.IsAnswered || guest.Object is null || isPointless?.Invoke() == true, token: token);
        StopAsking(guest);
        return goal.Place is { } chosen ? kerbs.NearestOfAll(new(chosen.X, chosen.Z)) : null;
    }

    /// <summary>Closes the map of those who still choose, since nobody takes them there any more.</summary>
    internal static void StopAsking(WorldPlayer guest)
    {
        if (guest.Object is null || guest.Visit<Goal>().IsAnswered)
            return;

        guest.Get<NetworkTaxiJobProvider>().Server.TargetStopRide();
        PresentStep.LeadAgain(guest, guest.Visit<Goal>()); // that has also taken their line on the map away
    }

    /// <summary>Then they choose again. The map has a notice of its own, so it waits until they have read this one.</summary>
    internal async Task RefuseAsync(WorldPlayer guest, Refusal refusal, CancellationToken token = default)
    {
        guest.Answer(refusal);
        await tasks.Delay(ReadingSeconds, token);
    }

    /// <summary>As much of a price as they can pay a driver who plays too.</summary>
    public ulong PartOf(ulong price, WorldPlayer guest, WorldPlayer driver) => limits.PartOf(
        Math.Min(price, Math.Max(purses.Get(guest.Holder, EBalanceType.Bank), purses.Get(guest.Holder))), guest.Holder, driver.Holder);

    /// <summary>From which pocket they pay; null when they can't or don't want to.</summary>
    /// <param name="driver">Null for a taxi of the city.</param>
    /// <param name="isPointless">Once it's true, nobody takes them there any more, and the question goes.</param>
    public async Task<EBalanceType?> AgreeAsync(WorldPlayer guest, ulong price, WorldPlayer? driver = null, Func<bool>? isPointless = null)
    {
        var refusal = driver is null ? null : limits.Check(guest.Holder, driver.Holder, price);
        if (refusal is not null || purses.PocketFor(guest.Holder, price) is not { } pocket)
        {
            await RefuseAsync(guest, refusal ?? new("_taxiTooDear", Parameters: MoneyFormatter.Format(price)));
            return null;
        }

        var question = new NetworkPopUpData("_taxiAskTitle", price == 0 ? "_taxiAskFree" : pocket == EBalanceType.Bank ? "_taxiAskCard" : "_taxiAskCash", MoneyFormatter.Format(price));
        return await popUps.ConfirmAsync(guest, question, driver, isPointless) ? pocket : null;
    }

    internal void Answer(WorldPlayer guest, Vector3? place) =>
        (guest.Visit<Goal>().IsAnswered, guest.Visit<Goal>().Place) = (true, place is { } chosen && float.IsFinite(chosen.X + chosen.Z) ? chosen : null);

    /// <summary>What a guest has chosen on the map; no place for a no.</summary>
    private sealed class Goal
    {
        public bool IsAnswered { get; set; }
        public Vector3? Place { get; set; }
    }
}
