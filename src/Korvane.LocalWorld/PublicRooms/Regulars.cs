/*
 * Says who is found in each kind of room, at which spot, in what clothes and doing what. RoomLife
 * asks for the list when a room fills, places everybody and leads them through their doings;
 * DoorKeeper reads it only to learn where the host stands. Nothing is kept here between calls.
 * Each spot has to be one that the room's template knows, because RoomLife looks it up by that
 * name.
 */
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.Plan;

namespace Korvane.LocalWorld.PublicRooms;

/// <summary>Somebody who is always there when the door opens.</summary>
/// <param name="Spot">A named place of the room.</param>
/// <param name="Doings">Animations, one after the other.</param>
public sealed record Regular(string Spot, string[] Doings, Uniform? Uniform = null)
{
    /// <summary>Waves at whoever comes in.</summary>
    public bool IsHost { get; init; }
}

/// <summary>
/// A room has one host at most, since both readers take the first they find. A kind that isn't
/// listed gets an empty array, and so a room without people. The spot called "host" in the studio
/// doesn't make a host; only Host does.
/// </summary>
public static class Regulars
{
    /// <summary>
    /// RoomLife shows entry turn % Length and moves everybody on together every five seconds, so no
    /// array may be empty, and a single entry is simply held. That shared beat makes pairs fit:
    /// while Speaking does "talk", Answering does "listen", and a turn later they swap; Telling and
    /// Sipping swap in the same way. An animation listed twice is seen twice as long. Three dances
    /// against two repeat the same pairing only after six turns, half a minute.
    /// </summary>
    private static readonly string[]
        Serving = ["listen", "write", "idle_hands_on_hips", "browse"],
        Browsing = ["browse", "idle_arms_crossed", "browse", "phone"],
        Speaking = ["talk", "listen", "talk_big", "laugh"],
        Answering = ["listen", "talk", "listen", "shrug"],
        Telling = ["sit_talk", "sit_drink"],
        Sipping = ["sit_drink", "sit_talk"],
        Asking = ["sit_talk", "sit_relaxed"],
        Hearing = ["sit_relaxed", "sit_talk"],
        Reading = ["sit_read"],
        Waiting = ["sit_phone", "sit_relaxed"],
        Dancing = ["dance_groove", "dance_disco", "dance_shuffle"],
        DancingAlong = ["dance_shuffle", "dance_groove"];

    /// <summary>Nobody in homes: those belong to players.</summary>
    public static Regular[] Of(InteriorKind kind) => kind switch
    {
        InteriorKind.Grocery => [Host("till"), new("shelf", Browsing), new("freezer", Browsing)],
        InteriorKind.ClothesShop => [Host("till"), new("rail", Browsing), new("seat", Waiting)],
        InteriorKind.Boutique => [Host("till"), new("rail", Browsing), new("seat", Waiting)],
        InteriorKind.Barber => [Host("till"), new("seat 2", Asking), new("barber", Answering), new("waiting 2", Reading)],
        InteriorKind.GunShop => [Host("till"), new("seat", Reading)],
        InteriorKind.FishMarket => [Host("till"), new("fish 2", Browsing), new("fish 4", Browsing)],
        InteriorKind.TackleShop => [Host("till"), new("rods", Browsing), new("seat", Reading)],
        InteriorKind.Showroom => [Host("till"), new("seat", Reading), new("admirer", Speaking), new("admirer 2", Answering)],
        InteriorKind.Rental => [Host("till"), new("scooter", Browsing), new("seat", Waiting)],
        InteriorKind.BankHall => [Host("till 2"), new("till 4", Answering), new("counter 4", Speaking), new("adviser", Asking), new("client", Hearing), new("seat", Reading)],
        InteriorKind.TownHall => [Host("till 2"), new("seat", Reading), new("seat 5", Waiting), new("seat 8", Waiting)],
        InteriorKind.Office => [new("manager", Reading), new("seat", Asking), new("seat 2", Hearing), new("files", Browsing)],
        InteriorKind.Studio => [new("host", Asking), new("guest", Hearing), new("camera", Browsing, Uniform.Media), new("editor", Reading)],
        InteriorKind.HospitalWard => [Host("doctor", Uniform.Medic), new("cupboard", Serving, Uniform.Medic), new("waiting", Waiting)],
        InteriorKind.PoliceStation => [Host("till", Uniform.Police), new("desk", Hearing, Uniform.Police), new("witness", Asking), new("cell", Reading)],
        InteriorKind.Jail => [new("guard", Reading, Uniform.Police)],
        InteriorKind.Garage => [Host("till"), new("workbench", Browsing, Uniform.Carry), new("seat", Waiting)],
        InteriorKind.Warehouse => [Host("till", Uniform.Carry), new("loads 2", Serving, Uniform.Carry)],
        InteriorKind.Barn => [Host("till", Uniform.Farm), new("harvest", Browsing)],
        InteriorKind.Hideout => [Host("till"), new("seat", Asking), new("seat 4", Hearing), new("sofa", Waiting)],
        InteriorKind.Cafe =>
        [
            Host("till"), new("kitchen", Browsing), new("seat", Telling), new("seat 2", Sipping), new("seat 3", Waiting),
            new("seat 5", Telling), new("seat 6", Sipping), new("seat 9", Reading), // the long table waits for its nine
        ],
        InteriorKind.Club =>
        [
            Host("till"), new("deck", DancingAlong), new("dance floor", Dancing), new("dance floor 2", DancingAlong),
            new("dance floor 3", Dancing), new("seat", Telling), new("seat 2", Sipping),
        ],
        _ => [],
    };

    /// <summary>
    /// Serves until somebody enters, when RoomLife puts a wave in place of the current doing. If a
    /// clerk from Hosts takes the spot, this part is left out of the cast, and its doings and
    /// uniform go unused.
    /// </summary>
    private static Regular Host(string spot, Uniform? uniform = null) => new(spot, Serving, uniform) { IsHost = true };
}
