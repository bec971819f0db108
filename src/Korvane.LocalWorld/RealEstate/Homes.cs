/*
 * Keeps the ownership, tax and locks of homes. Titles know the owner, while the world state holds
 * a HomeState for each home with balance, price paid and open doors. Buying, selling and paying
 * tax are deals made of steps, and Change builds the steps that touch a HomeState, each with its
 * undo. An hourly round lowers the balances of homes owned by characters. Handovers, tax payments
 * and that round end in ShowAll, which sends players their own home afresh.
 */
using Korvane.Content.RealEstate;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.PlayerSpawn;
using Quillon.Maths;
using Quillon.Scopes;

namespace Korvane.LocalWorld.RealEstate;

/// <summary>Who owns which home, what it owes, and whether its doors are open.</summary>
public sealed class Homes(
    WorldState state, Titles titles, Deals deals, Purses purses, WorldPlayers players, Tidings tidings, WorldTime time, CitySurvey city, SpawnPlaces spawnPlaces) : IScopeStart
{
    private const double TaxSeconds = 3600;
    /// <summary>
    /// Paid 100,000 with a debt of 500 gives 70,000 - 500 = 69,500. A debt above the 70 percent
    /// gives 0, not a negative sum.
    /// </summary>
    private const ulong SoldPercent = 70;
    private const ulong FormerNookPrice = 90_000;

    public void OnScopeStart()
    {
        // Refuses a house to whoever owns one already; FindOwned relies on this, as it returns the
        // first match. A house id outside the table is valued at 0.
        titles.Allow(HolderKind.House, who => FindOwned(who) is null ? null : new("_homeOnlyOne"), static house => HomeTable.All.FirstOrDefault(home => home.Id == house.Id)?.Class.Price ?? 0);
        titles.HandedOver += (thing, _) =>
        {
            if (thing.Kind == HolderKind.House)
                ShowAll();
        };
        players.Spawning += Show;
        time.Every("house tax", TaxSeconds, Tax);
        // Null for those without a home.
        spawnPlaces.Add(EPlayerSpawnPositionType.House, player => FindOwned(player.Holder) is { } home ? DoorOf(home) : null);
    }

    public Home? FindOwned(Holder who) => HomeTable.All.FirstOrDefault(home => OwnerOf(home) == who);

    public Holder OwnerOf(Home home) => titles.OwnerOf(Holder.House(home.Id));

    public HomeState StateOf(Home home) => state.Of(Holder.House(home.Id)).Get<HomeState>();

    /// <summary>
    /// Payment, title and fresh state go into one deal. The price is noted as paid, so a later
    /// change of the class price does not alter what the home is worth at a sale.
    /// </summary>
    public Task<Refusal?> BuyAsync(Holder who, Home home) => deals.CloseAsync(
        new(who, Verb.Bought, $"house {home.Id}", Money: home.Class.Price),
        [purses.Pay(who, Holder.City, home.Class.Price, EBalanceType.Bank), .. titles.HandOver(Holder.House(home.Id), Holder.City, who), Settle(home, home.Class.Price)]);

    /// <summary>Part of the price and what was paid ahead, less the debt.</summary>
    public ulong WorthOf(Home home) => (ulong)Math.Max(0, (long)(PaidFor(home) * SoldPercent / 100) + StateOf(home).Balance);

    /// <summary>
    /// The worth is worked out while the steps are being built, before Settle clears the balance
    /// and price it depends on.
    /// </summary>
    public Task<Refusal?> SellAsync(Holder who, Home home) => deals.CloseAsync(
        new(who, Verb.Sold, $"house {home.Id}", Money: (long)WorthOf(home)),
        [purses.Pay(Holder.City, who, WorthOf(home), EBalanceType.Bank), .. titles.HandOver(Holder.House(home.Id), who, Holder.City), Settle(home, paid: 0)]);

    /// <summary>Against the debt, or ahead.</summary>
    public async Task<Refusal?> PayTaxAsync(Holder who, ulong amount)
    {
        // The upper bound keeps the casts to long below from overflowing. Zero is refused, as is
        // whoever owns no home.
        if (FindOwned(who) is not { } home || amount is 0 or > uint.MaxValue)
            return new("_notAllowed", EResult.Failure);

        // With a debt of 300, paying 500 leaves 200 ahead.
        var refusal = await deals.CloseAsync(new(who, Verb.Paid, "house tax", Money: (long)amount),
            purses.Pay(who, Holder.City, amount, EBalanceType.Bank), Change(home, kept => kept.Balance += (long)amount));
        ShowAll();
        return refusal;
    }

    public void ShowAll()
    {
        foreach (var player in players.All)
            Show(player);
    }

    private void Show(WorldPlayer player)
    {
        // Without a network object there is no provider to write to.
        if (player.Object is null)
            return;

        // The default also wipes the home from the display of somebody who has sold it.
        player.Get<NetworkRealEstateProvider>().Server.OwnedRealEstate = FindOwned(player.Holder) is { } home
            ? new(home.Id, DoorOf(home).Position, StateOf(home).Balance, home.Class.HourlyTax)
            : default;
    }

    private PointData DoorOf(Home home)
    {
        var door = city.Plan.FindDoor(home.Place)!.Value;
        // Turns the facing into a yaw in degrees: (0, 1) gives 0 and (1, 0) gives 90. A home
        // without a door in the plan throws above.
        return new(door.Step, Rotations.FromEuler(0, float.RadiansToDegrees(MathF.Atan2(door.Facing.X, door.Facing.Y)), 0));
    }

    private void Tax()
    {
        foreach (var home in HomeTable.All)
        {
            // Homes of the city owe nothing.
            if (OwnerOf(home) is not { Kind: HolderKind.Character } owner)
                continue;

            var kept = StateOf(home);
            kept.Balance -= home.Class.HourlyTax;
            state.Keep(Holder.House(home.Id));
            // A balance of 100 less a tax of 150 is -50, told as a debt of 50. The notice returns
            // each round until the debt is paid.
            if (kept.Balance < 0)
                tidings.Tell(owner, ENotificationType.Warning, "_homeDebtNotice", MoneyFormatter.Format(-kept.Balance));
        }

        ShowAll();
    }

    /// <summary>Whoever bought one of the smallest before they became cheaper gets back a part of what they paid.</summary>
    private ulong PaidFor(Home home) => StateOf(home).Paid is > 0 and var paid ? paid : home.Class == HomeTable.Classes[0] ? FormerNookPrice : home.Class.Price;

    /// <summary>Whoever comes next begins without debts, behind locked doors.</summary>
    private Step Settle(Home home, ulong paid) => Change(home, kept => (kept.Balance, kept.IsDoorOpen, kept.IsStoreOpen, kept.Paid) = (0, false, false, paid));

    /// <summary>
    /// Three functions: the first remembers the state and returns the undo, the second has no
    /// objection, the third applies the change.
    /// </summary>
    private Step Change(Home home, Action<HomeState> change) => new(Holder.House(home.Id), Holder.House(home.Id), () =>
    {
        // A copy, because the change works on the live object; a mere reference would be altered
        // too, and the undo would restore nothing.
        var before = StateOf(home) with { };
        return () => state.Of(Holder.House(home.Id)).Set(before);
    }, static () => null, () =>
    {
        change(StateOf(home));
        return null;
    });
}

/// <summary>
/// Has to stay a record: the undo in Change copies it using a with expression. New properties of a
/// reference type would be shared by that copy.
/// </summary>
public sealed record HomeState
{
    /// <summary>Tax paid ahead; below zero it is a debt.</summary>
    public long Balance { get; set; }

    /// <summary>
    /// Lets guests in while somebody owns the home; false, so locked, at first.
    /// </summary>
    public bool IsDoorOpen { get; set; }
    /// <summary>
    /// Likewise for guests at the store, apart from the door.
    /// </summary>
    public bool IsStoreOpen { get; set; }

    /// <summary>By the owner; 0 for those who bought it before this was noted.</summary>
    public ulong Paid { get; set; }
}
