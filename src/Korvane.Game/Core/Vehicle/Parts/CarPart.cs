using Korvane.Game.Core.Vehicle.CarPhysics;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Parts;

/// <summary>
/// One piece of a vehicle's model. The vehicle finds lamps, exhausts, doors and whatever else matters to it below its
/// parts by itself.
/// </summary>
public class CarPart : Component
{
    /// <summary>It has just been mounted.</summary>
    public virtual void Mount(CarPartPlace place) { }
}

public sealed class CarBody : CarPart
{
    /// <summary>What others bump into.</summary>
    public required Collider Collider { get; init; }

    /// <summary>As the model is made. The server's own numbers come on top.</summary>
    public required CarHandling Handling { get; init; }

    /// <summary>How the tyres hold on each ground.</summary>
    public required GroundTable Grounds { get; init; }

    /// <summary>Null leaves nothing behind.</summary>
    public CarTracesConfig? Traces { get; init; }
}

public sealed class CarInterior : CarPart
{
    public Transform? SteeringWheel { get; init; }

    /// <summary>Where the driver's hands are.</summary>
    public Transform? LeftIK { get; init; }

    public Transform? RightIK { get; init; }
}

/// <summary>Made for the right side, where its good side faces outwards.</summary>
public sealed class CarWheelPart : CarPart
{
    /// <summary>All that is seen of it.</summary>
    public required Transform Face { get; init; }

    public override void Mount(CarPartPlace place) =>
        Face.LocalEuler = new(0, place.LocationLabel.X == LocationLabel.XDirection.Left ? 180 : 0, 0);
}

/// <summary>Looks different at each place. What no place asks for is taken away. For models that bring the pieces of all places in one.</summary>
public sealed class MultiplePart : CarPart
{
    public override void Mount(CarPartPlace place)
    {
        foreach (var piece in Object.Children.ToArray())
        {
            if (LocationLabel.FromName(piece.Name) != place.LocationLabel)
                piece.Destroy();
        }
    }
}
