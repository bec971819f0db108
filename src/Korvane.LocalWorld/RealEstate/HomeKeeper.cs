/*
 * Answers what a client asks at a home's door, inside a home and at the realtor, and leaves
 * ownership, prices and tax to Homes. Showing a door or the realtor's classes comes first: it
 * notes in the player's visit what was shown and where they stood, and later requests are checked
 * against that note. Once a room is given, the home inside is found by its door step, and requests
 * from indoors start from it. Buying, selling and paying for details run as detached tasks that
 * close deals. Refusals travel as a Refusal, with null meaning that nothing stands in the way.
 */
using Korvane.Content.RealEstate;
using Korvane.Content.Scenes;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.NPC.Action;
using Korvane.Game.Meta.RealEstate;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.NPC;
using Korvane.LocalWorld.PublicRooms;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.RealEstate;

/// <summary>Answers at the doors of homes, inside them, and for the realtor.</summary>
public sealed class HomeKeeper(
    Homes homes, DoorKeeper doors, Hosts hosts, Travels travels, CitySurvey city, Stores stores, Deals deals, Purses purses, Situations situations,
    ICharacterBook characters, WorldState state, ConsoleWords words, FrameTasks tasks) : INetworkRealEstateProviderCommands, IScopeStart
{
    /// <summary>
    /// Both are measured from where the player stood when the door or the classes were shown, not
    /// from the door or the realtor.
    /// </summary>
    private const float DoorReach = 6, RealtorReach = 8; // metres

    /// <summary>
    /// Ties the homes to travel, doors, hosts and console words. Door, host and console all end in
    /// the same ShowDoor or ShowClasses, so each way in leaves the note that later requests need.
    /// </summary>
    public void OnScopeStart()
    {
        travels.RoomGiven += player => // through the door or with the staff
        {
            // The interior carries no home id, so the home is the one whose step equals the spawn
            // position exactly. Enter must therefore pass the same StepOf value. Without a match
            // Inside becomes null, and requests from indoors find no home.
            if (player.Get<NetworkCommonProvider>().CurrentInterior is { Type: EDimensionType.RealEstate, SpawnPosition: var door })
                player.Visit<AtDoor>().Inside = HomeTable.All.FirstOrDefault(home => city.Plan.StepOf(home.Place) == door);
        };
        doors.Guard(static place => place.Kind == "house", ShowDoor);
        doors.Offer("realtor_", "client", before: 0, static place => place.Kind == "realtor", (player, _) => ShowClasses(player));
        hosts.Answer<RealtorActionAsset>((player, _, _) => Task.FromResult(ShowClasses(player)));
        // Goes through ShowDoor as well, so the reach counts from where the player typed it.
        words.Add("house", "house 1: what stands at the door of that home", call => ShowDoor(call.Player, (HomeTable.Find((uint)call.Whole(0))
            ?? throw new ConsoleException("There is no such home")).Place));
        words.Add("realtor", "realtor: as if you asked Felix", call => ShowClasses(call.Player));
    }

    /// <summary>
    /// A look around takes the same way as a real visit; the flag changes who is let in and is
    /// handed on to the room.
    /// </summary>
    public void CmdLookHouse(NetworkRealEstateProvider provider, uint houseId, ClientConnection sender) =>
        Enter(sender.Player(), houseId, isPreview: true);

    public void CmdEnterHouseRequest(NetworkRealEstateProvider provider, uint houseId, ClientConnection sender) =>
        Enter(sender.Player(), houseId, isPreview: false);

    /// <summary>
    /// Whoever is not inside a home is ignored without an answer.
    /// </summary>
    public void CmdExitInteriorRequest(NetworkRealEstateProvider provider, ClientConnection sender)
    {
        if (FindInside(sender.Player()) is { } home)
            doors.LetOut(sender.Player(), home.Place.Id);
    }

    /// <summary>
    /// An unknown id becomes a null home, which CheckDoor refuses before anything is paid.
    /// </summary>
    public void CmdBuyHouseRequest(NetworkRealEstateProvider provider, uint houseId, ClientConnection sender) =>
        tasks.Detach(BuyAsync(provider, sender.Player(), HomeTable.Find(houseId)));

    public void CmdSellHouseRequest(NetworkRealEstateProvider provider, ClientConnection sender) => tasks.Detach(SellAsync(provider, sender.Player()));

    /// <summary>
    /// Three outcomes: the owner gets the full data, a visitor in a home of the city hears that it
    /// is free, and everybody else, also outside, is told that they are not the owner.
    /// </summary>
    public void CmdOwnerInfoRequest(NetworkRealEstateProvider provider, ClientConnection sender)
    {
        var player = sender.Player();
        if (FindOwnInside(player) is { } home)
            provider.Server.TargetSendOwnerInfo(DescribeToOwner(home));
        else if (FindInside(player) is { } other && homes.OwnerOf(other) == Holder.City)
            player.Notify(ENotificationType.Log, "_homeFree");
        else
            player.Notify(ENotificationType.Warning, "_notificationsRealEstateNotOwner");
    }

    /// <summary>
    /// Takes effect for the owner standing inside; for others Change does nothing.
    /// </summary>
    public void CmdDoorChangeRequest(NetworkRealEstateProvider provider, bool state, ClientConnection sender) =>
        Change(sender.Player(), kept => kept.IsDoorOpen = state);

    public void CmdInventoryChangeRequest(NetworkRealEstateProvider provider, bool state, ClientConnection sender) =>
        Change(sender.Player(), kept => kept.IsStoreOpen = state);

    /// <summary>
    /// Asks two things in turn: whether the player's situation allows an inventory at all, then
    /// whether this home's store is open to them.
    /// </summary>
    public void CmdOpenInventoryRequest(NetworkRealEstateProvider provider, ClientConnection sender)
    {
        var player = sender.Player();
        if (FindInside(player) is not { } home || player.Answer(situations.Check(player, EPossibility.UseInventory)) != EResult.Success)
            return;

        // The check itself is handed over, not its result, so it can be asked again later, when
        // the player has left or the owner has locked the store.
        if (MayUseStore())
            stores.Open(player, Holder.House(home.Id), MayUseStore);
        else
            player.Notify(ENotificationType.Warning, "_homeStoreLocked");

        // Needs the very same home, a position indoors and no preview. The owner then always may;
        // a guest may if the home belongs to somebody other than the city and its store is open.
        // With the city as owner an open flag counts for nothing.
        bool MayUseStore() => FindInside(player) == home && InteriorService.IsIndoors(player.Position) && !player.Get<NetworkCommonProvider>().CurrentInterior.IsPreview
            && (homes.OwnerOf(home) == player.Holder || (homes.OwnerOf(home) != Holder.City && homes.StateOf(home).IsStoreOpen));
    }

    /// <summary>
    /// Lists homes that still belong to the city; an unknown class or one sold out gives an empty
    /// list.
    /// </summary>
    public void CmdOpenRealtorClassRequest(NetworkRealEstateProvider provider, uint classId, ClientConnection sender) =>
        provider.Server.TargetOpenRealtorClassRequest(
            [.. HomeTable.All.Where(home => home.Class.Id == classId && homes.OwnerOf(home) == Holder.City)
                .Select(static home => new RealtorPartInformation(home.Id, home.NameKey, ""))]);

    public void CmdBuyRealtorDataRequest(NetworkRealEstateProvider provider, uint realEstateId, ClientConnection sender) =>
        tasks.Detach(TellAsync(provider, sender.Player(), HomeTable.Find(realEstateId)));

    /// <summary>
    /// The position noted here is what TellAsync measures from; without it details are refused. The
    /// null returned tells hosts and doors that nothing was refused.
    /// </summary>
    private Refusal? ShowClasses(WorldPlayer player)
    {
        player.Visit<AtRealtor>().Place = player.Position;
        player.Get<NetworkRealEstateProvider>().Server.TargetPlayerRealtorEnter(
            [.. HomeTable.Classes.Select(static kind => new RealtorClassData(kind.InfoPrice, kind.Id, kind.NameKey))]);
        return null;
    }

    /// <summary>Each home is paid once: whoever lost the line to the city has forgotten the details, but has paid for them.</summary>
    private async Task TellAsync(NetworkRealEstateProvider provider, WorldPlayer player, Home? home)
    {
        // The order protects the purse: an unknown home or a player who never saw the classes is
        // refused first, then one too far away, and payment is tried last.
        var refusal = home is null || player.Visit<AtRealtor>().Place is not { } place
            ? new("_notAllowed")
            : player.CheckReach(place, RealtorReach) ?? await PayForDetailsAsync(player, home);
        // An answer goes out after a refusal too, then with default data. The home cannot be null
        // in the other branch, since a null home was refused above.
        provider.Server.TargetBuyRealtorInformationRequest(player.Answer(refusal) != EResult.Success ? default : new(
            home!.Id, home.NameKey, "", home.Class.CarPlaces, home.Class.Price, home.Class.HourlyTax, city.Plan.StepOf(home.Place)));
    }

    private async Task<Refusal?> PayForDetailsAsync(WorldPlayer player, Home home)
    {
        // This is the set in the player's state itself, so the step below changes what is kept.
        var paid = player.State.Get<PaidDetails>().Homes;
        if (paid.Contains(home.Id))
        {
            player.Notify(ENotificationType.Log, "_realtorPaid");
            return null;
        }

        // Payment and note belong to one deal. The last function of the step adds the id, and the
        // first supplies the undo that takes it out again, so a payment that falls through leaves
        // no free details behind.
        return await deals.CloseAsync(new(player.Holder, Verb.Paid, "realtor", Money: home.Class.InfoPrice),
            purses.Pay(player.Holder, Holder.City, home.Class.InfoPrice, EBalanceType.Bank),
            new(Holder.City, player.Holder, () => () => paid.Remove(home.Id), static () => null, () =>
            {
                paid.Add(home.Id);
                return null;
            }));
    }

    /// <summary>
    /// Must run before entering or buying, since CheckDoor compares with the home and position
    /// noted here. It expects a place that belongs to a home; First throws for any other.
    /// </summary>
    private void ShowDoor(WorldPlayer player, Place place)
    {
        var home = HomeTable.All.First(home => home.Place == place);
        player.Visit<AtDoor>().Home = home;
        player.Visit<AtDoor>().Place = player.Position;
        var kept = homes.StateOf(home);
        player.Get<NetworkRealEstateProvider>().Server.TargetOpenInfo(new(home.Id, home.Class.Id, home.Class.NameKey, home.NameKey, "",
            home.Class.Price, home.Class.CarPlaces, NameOf(homes.OwnerOf(home)), kept.IsDoorOpen, home.Class.HourlyTax));
    }

    /// <summary>
    /// Null for the city, for other holders that are no characters, and for a character who is not
    /// in the book. Trim drops the space left by a missing first or last name.
    /// </summary>
    private string? NameOf(Holder owner) =>
        owner.Kind == HolderKind.Character && characters.Find(owner.Id) is { } character ? $"{character.FirstName} {character.LastName}".Trim() : null;

    /// <summary>
    /// Passes the home shown last and no other: after looking at house 2, a request for house 1 is
    /// refused as too far away, even within 6 metres. Home is compared first, so Place is read only
    /// once ShowDoor has set it.
    /// </summary>
    private Refusal? CheckDoor(WorldPlayer player, Home? home) => home is null || player.Visit<AtDoor>().Home != home
        ? new("_tooFarAway")
        : player.CheckReach(player.Visit<AtDoor>().Place, DoorReach);

    /// <summary>
    /// CheckDoor has to come before CheckLock, because it turns away the null home that CheckLock
    /// could not take.
    /// </summary>
    private void Enter(WorldPlayer player, uint houseId, bool isPreview)
    {
        var home = HomeTable.Find(houseId);
        var refusal = CheckDoor(player, home) ?? CheckLock(player, home!, isPreview);
        if (player.Answer(refusal) == EResult.Success)
            travels.Go(player, who => travels.EnterRoom(who, InteriorScenes.KeyOf(home!.Place.Room!.Value), EDimensionType.RealEstate, city.Plan.StepOf(home.Place), isPreview));
    }

    /// <summary>Who may want to buy it can look around; a home of somebody's is entered as a guest.</summary>
    private Refusal? CheckLock(WorldPlayer player, Home home, bool isPreview)
    {
        var owner = homes.OwnerOf(home);
        // A preview needs the city as owner. A real visit needs the player as owner, or another
        // owner with an open door; so a home of the city is refused without preview, whatever its
        // door flag says.
        return (isPreview ? owner == Holder.City : owner == player.Holder || (owner != Holder.City && homes.StateOf(home).IsDoorOpen)) ? null : new("_homeLocked");
    }

    /// <summary>Null for who is anywhere else.</summary>
    private static Home? FindInside(WorldPlayer player) =>
        player.Get<NetworkCommonProvider>().CurrentInterior is { SceneName.Length: > 0, Type: EDimensionType.RealEstate } ? player.Visit<AtDoor>().Inside : null;

    /// <summary>
    /// The gate for what only an owner may do: it asks for the owner at each call, so a home just
    /// sold no longer passes.
    /// </summary>
    private Home? FindOwnInside(WorldPlayer player) => FindInside(player) is { } home && homes.OwnerOf(home) == player.Holder ? home : null;

    private async Task BuyAsync(NetworkRealEstateProvider provider, WorldPlayer player, Home? home)
    {
        // Each check runs only if the one before found nothing, so the deal is reached last. The
        // callback below follows a refusal as well as a purchase.
        if (player.Answer(CheckDoor(player, home) ?? situations.Check(player, EPossibility.Shop) ?? await homes.BuyAsync(player.Holder, home!)) == EResult.Success)
            player.Notify(ENotificationType.Success, "_homeBought");
        provider.Server.ChangeOwnerCallback();
    }

    private async Task SellAsync(NetworkRealEstateProvider provider, WorldPlayer player)
    {
        var home = FindOwnInside(player);
        // Must be read before the sale, which resets balance and price paid; afterwards WorthOf
        // would name another sum than the one paid out.
        var worth = home is null ? 0 : homes.WorthOf(home);
        var refusal = home is null ? new("_notificationsRealEstateNotOwner") : situations.Check(player, EPossibility.Shop) ?? await homes.SellAsync(player.Holder, home);
        var isSold = player.Answer(refusal) == EResult.Success;
        provider.Server.ChangeOwnerCallback();
        if (isSold)
        {
            player.Notify(ENotificationType.Success, "_homeSold", MoneyFormatter.Format(worth));
            // The player may have gone while the deal was closing, and then there is nobody to
            // lead out.
            if (player.Object is not null)
                doors.LetOut(player, home!.Place.Id);
        }
        else if (home is not null)
        {
            provider.Server.TargetSendOwnerInfo(DescribeToOwner(home)); // the client has forgotten it
        }
    }

    /// <summary>
    /// Alters the state in place and then has it kept; a change without Keep would not be reported
    /// to the world state.
    /// </summary>
    private void Change(WorldPlayer player, Action<HomeState> change)
    {
        if (FindOwnInside(player) is not { } home)
            return;

        change(homes.StateOf(home));
        state.Keep(Holder.House(home.Id));
    }

    /// <summary>
    /// Unlike what the door shows, this holds the tax balance and whether the store is open, so its
    /// callers first make sure of the owner.
    /// </summary>
    private RealEstateOwnerPreparedData DescribeToOwner(Home home)
    {
        var kept = homes.StateOf(home);
        return new(home.Id, home.Class.NameKey, home.NameKey, "", home.Class.Price, home.Class.CarPlaces, kept.IsDoorOpen, kept.IsStoreOpen,
            home.Class.HourlyTax, kept.Balance);
    }

    private sealed class AtDoor
    {
        public Home? Home { get; set; }
        /// <summary>
        /// Set when a room is given and not cleared on leaving, so read it through FindInside,
        /// which first checks that the player is in a home.
        /// </summary>
        public Home? Inside { get; set; }
        public System.Numerics.Vector3 Place { get; set; }
    }

    /// <summary>What the realtor has told somebody about.</summary>
    private sealed class PaidDetails
    {
        /// <summary>
        /// Ids of homes; a set, so that each counts once.
        /// </summary>
        public HashSet<uint> Homes { get; init; } = [];
    }

    private sealed class AtRealtor
    {
        /// <summary>
        /// Null until the classes have been shown.
        /// </summary>
        public System.Numerics.Vector3? Place { get; set; }
    }
}
