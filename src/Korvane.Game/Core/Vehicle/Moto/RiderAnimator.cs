/*
 * Ties an animator on a motorcycle to one rider at a time. Enable stores rider and motorcycle,
 * joins the motorcycle's update list and calls OnMounted; Disable reverses this and calls
 * OnDismounted. Subclasses do their work in BatchedUpdate, between the two.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Korvane.Game.Infrastructure.Update;

namespace Korvane.Game.Core.Vehicle.Moto;

/// <summary>On a saddle: moves whoever rides, once a frame with the motorcycle.</summary>
public abstract class RiderAnimator : Component, IVehiclePlayerAnimator, IUpdatable
{
    private Motorcycle? _motorcycle; // null while nobody rides

    /// <summary>Null while nobody rides.</summary>
    protected IPlayer? Rider { get; private set; }

    /// <summary>
    /// Usable only between Enable and Detach; without a motorcycle it throws.
    /// </summary>
    protected BaseMotoController Moto => _motorcycle!.Controller;

    public void Enable(IPlayer player)
    {
        if (Rider is not null || Object.FindInParent<Motorcycle>() is not { } motorcycle)
            return;

        (Rider, _motorcycle) = (player, motorcycle);
        // A rider who is destroyed is only detached: OnDismounted, which would still pose that
        // rider, isn't called.
        player.Destroying += Detach;
        motorcycle.ClientUpdatables.Add(this);
        OnMounted(player);
    }

    public void Disable(IPlayer player)
    {
        if (Rider != player)
            return;

        // Detaching comes first, so in OnDismounted Rider is already null and Moto can't be used;
        // the rider comes as the argument.
        Detach(player);
        OnDismounted(player);
    }

    public abstract void BatchedUpdate();

    protected abstract void OnMounted(IPlayer rider);
    protected virtual void OnDismounted(IPlayer rider) { }

    protected override void OnDestroyed()
    {
        if (Rider is { } rider)
            Disable(rider);
    }

    private void Detach(IPlayer rider)
    {
        rider.Destroying -= Detach;
        _motorcycle!.ClientUpdatables.Remove(this);
        (Rider, _motorcycle) = (null, null);
    }
}
