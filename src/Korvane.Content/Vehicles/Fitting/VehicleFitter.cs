/*
 * Turns a newly built vehicle into one to drive, in a fixed row of steps. Fit sets the layer, has
 * the lamps and then the parts of a car or motorcycle fitted, and adds plate texts, seats and a
 * marker around it all. A null Model.Car means a motorcycle throughout. The seat indices from
 * LayoutOf also pick from the vehicle's Seats and Entries, so both need an element for each seat.
 */
using System.Numerics;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Seat;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>Makes the object of a vehicle one that the game can drive: what a person, a blow or a key does to which part.</summary>
internal static class VehicleFitter
{
    /// <summary>Metres around a vehicle from which somebody can get in.</summary>
    private const float Reach = 1;

    public static GameObject Fit(GameObject root)
    {
        var vehicle = root.Get<Vehicle>();
        root.SetLayer(Layers.Vehicles);
        LampFitter.Fit(root, vehicle);
        if (vehicle.Model.Car is null)
            BikeFitter.Fit(root, vehicle);
        else
            CarFitter.Fit(root, vehicle);
        foreach (var plate in root.FindAllInChildren<MeshRenderer>().Where(static part => part.Object.Name == "NumberPlate"))
            plate.Object.Add(new PlateText { IsSquare = vehicle.Model.Car is null });
        AddSeats(vehicle);
        // Comes after SetLayer, so that the marker keeps its own Trigger layer.
        AddMarker(root, vehicle);
        return root;
    }

    /// <summary>Known to both sides, see <see cref="VehicleLayout"/>.</summary>
    public static VehicleLayout LayoutOf(VehicleModel model) => new(
        [.. Enumerable.Range(0, model.SeatCount).Select(i => new SeatLayout(i, i == 0, model.Car?.DoorOf(i), model.EntryOf(i)))]);

    /// <summary>
    /// The hull alone ends above the ground. The extra point pulls the box down to 0.1: a hull from
    /// 0.3 to 1.4 high gives bounds from 0.1 to 1.4.
    /// </summary>
    public static Bounds BoundsOf(VehicleModel model)
    {
        var bounds = Bounds.Empty;
        foreach (var corner in VehicleMeshes.HullOf(model))
            bounds = bounds.Include(corner);
        return bounds.Include(new Vector3(0, 0.1f, 0)); // wheels and all
    }

    private static void AddSeats(Vehicle vehicle)
    {
        var (layout, isBike) = (LayoutOf(vehicle.Model), vehicle.Model.Car is null);
        foreach (var seat in layout.Seats)
        {
            var place = vehicle.Seats[seat.Index];
            if (seat.IsDriver && isBike)
                BikeFitter.AddRider(place.Object, vehicle);
            else if (seat.IsDriver)
                place.Object.Add(new SteeringWheelIK { LeftHandTarget = vehicle.Grips[0], RightHandTarget = vehicle.Grips[1] });
            // In a car, a seat exactly in the middle (X is 0) counts as left.
            var side = isBike ? ESitSide.Both : place.LocalPosition.X > 0 ? ESitSide.Right : ESitSide.Left;
            place.Object.Add(new VehicleSeat
            {
                Index = seat.Index,
                IsDriver = seat.IsDriver,
                DoorIndex = seat.DoorIndex,
                SeatBefore = layout.FindSeatBefore(seat.Index)?.Index,
                SitSide = side,
                KeyPoints = KeyPoints(vehicle.Entries[seat.Index]),
                AnimationsConfig = (isBike, seat.IsDriver) switch
                {
                    (false, true) => SeatAnimations.Driver,
                    (false, false) => SeatAnimations.Passenger,
                    (true, true) => SeatAnimations.Rider,
                    (true, false) => SeatAnimations.Pillion,
                },
            });
        }
    }

    /// <summary>The point beside the seat, and its twin on the far side for when there is a wall.</summary>
    private static BoardingKeyPoint[] KeyPoints(Transform entry)
    {
        // The twin mirrors X under the same parent, so the entry must have one. An entry at X -1.1
        // is the left point and its twin at 1.1 the right one. The near point comes first in the
        // array.
        var far = new GameObject($"{entry.Object.Name}Far");
        entry.Object.Parent!.Add(far);
        far.Transform.LocalPosition = entry.LocalPosition with { X = -entry.LocalPosition.X };
        var isLeft = entry.LocalPosition.X < 0;
        return
        [
            entry.Object.Add(new BoardingKeyPoint { SitSide = isLeft ? ESitSide.Left : ESitSide.Right }),
            far.Add(new BoardingKeyPoint { SitSide = isLeft ? ESitSide.Right : ESitSide.Left }),
        ];
    }

    private static void AddMarker(GameObject root, Vehicle vehicle)
    {
        var bounds = BoundsOf(vehicle.Model);
        var marker = new GameObject("TriggerMarker") { Layer = Layers.Trigger };
        marker.Transform.LocalPosition = bounds.Center;
        // Reach counts twice because it is added on both sides: a car of 1.8 by 4.4 metres gets a
        // box of 3.8 by 6.4. The height stays as it is.
        marker.Add(new BoxCollider { IsTrigger = true, Size = bounds.Size + new Vector3(2 * Reach, 0, 2 * Reach) });
        marker.Add(new VehicleTriggerMarker { NameKey = $"_vehicle{vehicle.Model.Id}" });
        root.Add(marker);
    }
}
