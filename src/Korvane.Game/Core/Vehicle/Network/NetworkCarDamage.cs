using Korvane.Game.Core.Props.Destructible;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>
/// Shows everybody the same dents. Each blow is told by the client that moves the car, or by the one whose own vehicle has
/// hit it.
/// </summary>
public sealed partial class NetworkCarDamage : NetworkComponent, ICustomInitializable
{
    private const float Edge = 8; // times deeper than a wall, which presses on the whole nose, small things go with the same blow

    private CarController _controller = null!; // both are set when the car's model stands
    private IOwnershipStreamable _streamable = null!;

    /// <summary>Since the last repair, also for those who arrive later.</summary>
    public readonly SyncList<CarBlow> Blows = new();

    public void Initialize()
    {
        (_controller, _streamable) = (Object.Get<CarController>(), Object.Get<IOwnershipStreamable>());
        _controller.Marked = Tell;
        Object.Get<IVehicle>().GetInitialized(TakeAll);
    }

    /// <summary>Last of all: what falls off is no longer among the parts that get their paint, lamps and letters.</summary>
    private void TakeAll(IVehicle _)
    {
        foreach (var blow in Blows)
            _controller.Take(blow);
        Blows.Changed += OnChanged;
    }

    [Command(RequiresOwner = false)] private partial void CmdTakeBlow(CarBlow blow);

    private void Tell(CarBlow blow, Contact contact)
    {
        var (impulse, most) = (blow.Impulse.Length(), Edge * PropProxy.FeltBy(_controller.Body, contact));
        if (most < CarBlow.Weakest)
            return;

        if (most < impulse)
            blow = blow with { Impulse = blow.Impulse * (most / impulse) };
        if (_streamable.IsMovedHere || contact.Other.Object.Root.Find<IOwnershipStreamable>() is { IsMovedHere: true })
            CmdTakeBlow(blow);
    }

    /// <summary>What the world forgets one by one stays on a car that already has it.</summary>
    private void OnChanged(SyncListOperation operation, int place, CarBlow before, CarBlow now)
    {
        if (operation == SyncListOperation.OP_ADD)
            _controller.Take(now);
        else if (operation == SyncListOperation.OP_CLEAR)
            _controller.Repair();
    }
}
