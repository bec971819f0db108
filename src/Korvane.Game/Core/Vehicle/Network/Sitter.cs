using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Meta.CharacterCustomization;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>Somebody on the way in, seated or on the way out, as this client shows them.</summary>
internal readonly record struct Sitter(IPlayer Player, VehicleSeatData Entry, VehicleSeat? Seat, Transform Vehicle)
{
    /// <summary>Seconds after which those who got out and stand still can be touched again.</summary>
    private const float ShowTimeout = 2;

    private const float LooseMetres = 0.01f, LooseDegrees = 0.5f;

    private Transform Place => Seat?.Transform ?? Vehicle;

    /// <summary>Does what the entry says.</summary>
    public void Follow()
    {
        Seat?.ChangeUsedState(Entry.State is EVehicleSeatState.GetIn or EVehicleSeatState.GotIn);
        SetSolid(Player, false);
        if (Seat is not null || Entry.State != EVehicleSeatState.GotIn)
            Show();
        if (Entry.State == EVehicleSeatState.GotIn)
        {
            Player.AttachTo(Place, true);
            Seat?.EnableAnimator(Player);
        }
        else if (Entry.State == EVehicleSeatState.GetOut)
        {
            Player.AttachTo(null, false);
            Seat?.DisableAnimator(Player);
        }
    }

    /// <summary>The local player moves by itself, and must not be pulled back into a seat it has left.</summary>
    public void StaySeated()
    {
        if (Entry.State != EVehicleSeatState.GotIn || Player.IsLocalPlayer && Player.Transform.Parent != Place)
            return;

        if (Player.Transform.Parent != Place || Player.Transform.LocalPosition.Length() > LooseMetres
            || Rotations.Angle(Player.Transform.LocalRotation, Quaternion.Identity) > LooseDegrees)
            Player.AttachTo(Place, true);
    }

    public void LeaveSeat()
    {
        Seat?.ChangeUsedState(false);
        Seat?.DisableAnimator(Player);
    }

    public void LeaveVehicle()
    {
        LeaveSeat();
        if (Player.Transform.Object.IsDestroyed)
            return;

        Show();
        if (Player.Transform.Parent is { } parent)
        {
            if (parent.Object.Root != Vehicle.Object.Root)
                return; // sits in another vehicle already

            Player.AttachTo(null, false);
        }

        if (Player.IsLocalPlayer)
            SetSolid(Player, true);
        else
            ShowWhenMovedAsync(Player).Forget();
    }

    /// <summary>Others arrive beside the car a moment later; solid before, they would push it.</summary>
    private static async Task ShowWhenMovedAsync(IPlayer player)
    {
        var (place, token) = (player.Transform.Position, player.Transform.Object.LifeToken);
        var end = Host.Current.Time.ScaledTime + ShowTimeout;
        await Host.Current.Tasks.Until(() => player.Transform.Position != place || Host.Current.Time.ScaledTime > end, token: token);
        // They get in again, or the news that this ride came to nothing is still on its way.
        await Host.Current.Tasks.Until(() => player.SyncClientData.VehicleStateData.State is not (EVehicleAnimationState.GetIn or EVehicleAnimationState.CloseDoorInside), token: token);
        if (player.Transform.Parent is null)
            SetSolid(player, true);
    }

    /// <summary>Who came before the vehicle has waited unseen for their seat.</summary>
    private void Show()
    {
        if (!Player.IsLocalPlayer)
            Player.NetworkSystems.Get<ICustomizationBehaviour>()?.SetLocalModelHidden(false);
    }

    private static void SetSolid(IPlayer player, bool isSolid)
    {
        // Physics needn't know of somebody else who only rides along. The body is there before its colliders, and after them.
        var body = player.IsLocalPlayer ? null : player.Transform.Object.Find<Body>();
        if (isSolid)
            body?.Enabled = true;
        player.ToggleVehicleCollision(isSolid);
        player.ToggleCollider(isSolid);
        player.ToggleTriggerMarker(isSolid);
        if (body is null)
            return;

        player.Ragdoll.SetActiveImpactDetector(isSolid && !player.Ragdoll.Enabled);
        body.Enabled = isSolid;
    }
}
