/*
 * Holds the act behind each booth of the fair. Begin chooses it by the booth's kind and hands most
 * of the work to other services, such as travels, the jail or the crate run. Acts that take time
 * run as detached tasks, so Begin returns at once, and they check whether the player is still
 * there before they touch the body again. The private helpers turn flat map places into positions
 * in the world, for which the city plan must be loaded.
 */
using System.Numerics;
using Korvane.Content.Delivery;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.Props;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.Plan;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fair;

/// <summary>What each booth does for its visitor. Each shows one thing that the city can do, and leaves nobody stranded.</summary>
public sealed class FairShows(
    Travels travels, Jail jail, CrateRun crates, FairCar car, Bodies bodies, Knockdowns knockdowns, PopUpKeeper popUps, CitySurvey city, FrameTasks tasks)
{
    private const float CellSeconds = 15, FaintSeconds = 10, ThrowSeconds = 0.8f, StepsAway = 6, CanMetres = 40;
    private const int PieSatiety = 15;

    /// <summary>
    /// Told in this order, one for each throw, and then from the start again.
    /// </summary>
    private static readonly string[] Throws = ["_fairFirstPlate", "_fairSecondPlate", "_fairThirdPlate"];

    /// <summary>
    /// Of length one, about (0.45, -0.89), so that steps along the mole are measured in metres.
    /// </summary>
    private static readonly Vector2 AlongMole = Vector2.Normalize(new(430, -850));
    private static readonly Vector3 ToPavement = new(4.5f, 0.16f, 2.3f); // from the mole's road

    /// <summary>The end of the mole, a few steps from the way back.</summary>
    private Vector3 Lighthouse => OnMole(0);

    /// <summary>Beside those who come up at the lighthouse.</summary>
    public Vector3 WayBack => OnMole(StepsAway) - Vector3.UnitY * Travels.AboveKerb;

    /// <summary>Where a visitor stands.</summary>
    public Vector3 PlaceOf(BoothKind kind) => Ground(BoothOf(kind).Visitor);

    /// <summary>Facing the counter.</summary>
    /// <param name="aside">Into the middle of the lane instead.</param>
    public void SendTo(WorldPlayer player, BoothKind kind, bool aside = false)
    {
        var booth = BoothOf(kind);
        // Facing points from the counter to the visitor's side, so adding it moves away from the
        // booth. The kerb height is added because travellers are set down above the ground, while
        // PlaceOf gives the ground itself.
        var place = Ground(booth.Visitor + booth.Facing * (aside ? 3 : 0)) + Vector3.UnitY * Travels.AboveKerb;
        // Both parts are negated to look against the booth's facing: a booth facing (-1, 0) gives
        // Atan2(1, 0), which is 90 degrees.
        travels.Send(player, place, yaw: float.RadiansToDegrees(MathF.Atan2(-booth.Facing.X, -booth.Facing.Y)));
    }

    public void Begin(BoothKind kind, WorldPlayer player)
    {
        switch (kind)
        {
            case BoothKind.Pond:
                // The trip goes through travels.Go, and the alert waits until the player has
                // arrived.
                travels.Go(player, who => travels.Send(who, Lighthouse, arrived: () => who.Alert(Alerts.Lighthouse), yaw: 160));
                break;
            case BoothKind.PaddlingPool:
                if (player.Get<SyncDataFromServer>().IsConvoyer)
                {
                    player.Answer(new("_policeHandsFull")); // nobody climbs out again with a prisoner in hand
                    break;
                }

                travels.Put(player, Ground(FairLane.PoolMiddle) + Vector3.UnitY * FairLane.PoolRim);
                player.Notify(ENotificationType.Success, "_fairPoolDone");
                break;
            case BoothKind.VegetableBed:
                var hands = player.Get<SyncDataFromServer>();
                // The booth works as a switch: whoever holds the can gives it back, anybody else
                // receives one in place of what was in hand.
                var hadCan = hands.HandItem == EPlayerProp.WateringCan;
                hands.Server.HandItem = hadCan ? EPlayerProp.None : EPlayerProp.WateringCan;
                player.Notify(ENotificationType.Log, hadCan ? "_fairCanBack" : "_fairCan");
                // Only handing out starts a watch. Giving back ends the one under way, because the
                // can is no longer in hand.
                if (!hadCan)
                    tasks.Detach(WatchCanAsync(player, hands));
                break;
            case BoothKind.Plates:
                // The count is read before it goes up, so throws 0, 1 and 2 take the three texts
                // in turn and throw 3 takes 3 % 3 = 0, the first again.
                tasks.Detach(TellOfThrowAsync(player, Throws[player.Visit<Plates>().Thrown++ % Throws.Length]));
                break;
            case BoothKind.PhotoCell:
                // The door is the booth's own place, so the visit to the cell ends where it began.
                jail.Show(player, CellSeconds, "_fairSmileBy", "_fairSmile", door: PlaceOf(kind));
                break;
            case BoothKind.Pies:
                bodies.Feed(player, PieSatiety);
                player.Notify(ENotificationType.Success, "_fairPie");
                break;
            case BoothKind.Hats:
                // This booth hands out nothing itself; it marks the way to a clothes shop in the
                // city.
                player.Get<NetworkCommonProvider>().Server.TargetSetNavigationMarkerPath(travels.FindStreet(Places.Named("clothes_1").Position));
                player.Notify(ENotificationType.Log, "_fairHatsWay");
                break;
            case BoothKind.Crates:
                crates.Begin(player);
                break;
            case BoothKind.FirstAid:
                tasks.Detach(FaintAsync(player));
                break;
            case BoothKind.Wheels:
                car.Lend(player, BoothOf(kind));
                break;
        }
    }

    private static Booth BoothOf(BoothKind kind) => FairLane.Booths.First(booth => booth.Kind == kind);

    /// <summary>
    /// The map's Y becomes the world's Z, and the height is the land there plus the thickness of
    /// the paving.
    /// </summary>
    private Vector3 Ground(Vector2 place) => new(place.X, city.Plan.Terrain.LandAt(place) + FairLane.Paving, place.Y);

    /// <summary>It stays at the fair when its visitor goes away, or gets into a car.</summary>
    private async Task WatchCanAsync(WorldPlayer player, SyncDataFromServer hands)
    {
        var bed = PlaceOf(BoothKind.VegetableBed);
        // Four things end the wait: the player is gone, the can is out of hand, a vehicle is
        // entered, or the bed is more than 40 metres away.
        await tasks.Until(() => player.Object is null || hands.HandItem != EPlayerProp.WateringCan || hands.VehicleNetId != 0
            || Vector3.Distance(player.Position, bed) > CanMetres);
        // After the player has left there are no hands to empty.
        if (player.Object is not null)
            hands.Server.HandItem = EPlayerProp.None;
    }

    private sealed class Plates
    {
        public int Thrown { get; set; }
    }

    private async Task TellOfThrowAsync(WorldPlayer player, string what)
    {
        // Gives the plate time to fly, so the text doesn't come before the throw is over.
        await tasks.Delay(ThrowSeconds);
        player.Notify(ENotificationType.Log, what);
    }

    /// <summary>Only who agrees is laid out, and is helped up on the spot.</summary>
    private async Task FaintAsync(WorldPlayer player)
    {
        // Saying no ends it here, before any harm is done.
        if (!await popUps.ConfirmAsync(player, new("_fairFaintTitle", "_fairFaintText")))
            return;

        // The largest possible harm, so the visitor goes down whatever their health is.
        bodies.Hurt(player, int.MaxValue, EHitType.None);
        await tasks.Delay(FaintSeconds);
        // Ten seconds are long enough to leave the game, and then there is nobody to help up.
        if (!player.Connection.IsOpen)
            return;

        knockdowns.Revive(player);
        bodies.SetHealth(player, int.MaxValue);
    }

    /// <summary>
    /// Counts steps along the mole from the lighthouse end, finds the street's height there and
    /// moves over to the pavement. Zero is where visitors arrive and six is the way back, so nobody
    /// arrives on top of that point.
    /// </summary>
    private Vector3 OnMole(float steps) => travels.FindStreet(Places.Named("mark_1").Position + new Vector2(-38, 108) + AlongMole * steps) + ToPavement;
}
