using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Meta.CharacterCustomization;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>Somebody on the way in, seated or on the way out, as this client shows them.</summary>
internal sealed record Sitter(IPlayer Player, VehicleSeatData Entry, VehicleSeat? Seat, Transform Vehicle)
{
    /// <summary>Seconds after which those who got out and stand still can be touched again.</summary>
    private const float ShowTimeout = 2;

    private const float LooseMetres = 0.01f, LooseDegrees = 0.5f;

    private Transform Place => Seat?.Transform ?? Vehicle;

    /// <summary>Does what the entry says.</summary>
    public void Follow()
    {
        Seat?.ChangeUsedState(Entry.State is EVehicleSeatState.GetIn or EVehicleSeatState.GotIn);
        SetSolid(false);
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
            SetSolid(true);
        else
            ShowWhenMovedAsync().Forget();
    }

    /// <summary>Others arrive beside the car a moment later; solid before, they would push it.</summary>
    private async Task ShowWhenMovedAsync()
    {
        var (place, token) = (Player.Transform.Position, Player.Transform.Object.LifeToken);
        var end = Host.Current.Time.ScaledTime + ShowTimeout;
        await Host.Current.Tasks.Until(() => Player.Transform.Position != place || Host.Current.Time.ScaledTime > end, token: token);
        var isBoardingAgain = Player.SyncClientData.VehicleStateData.State is EVehicleAnimationState.GetIn or EVehicleAnimationState.CloseDoorInside;
        if (Player.Transform.Parent is null && !isBoardingAgain)
            SetSolid(true);
    }

    /// <summary>Who came before the vehicle has waited unseen for their seat.</summary>
    private void Show()
    {
        if (!Player.IsLocalPlayer)
            Player.NetworkSystems.Get<ICustomizationBehaviour>()?.SetLocalModelHidden(false);
    }

    private void SetSolid(bool isSolid)
    {
        // Physics needn't know of somebody else who only rides along. The body is there before its colliders, and after them.
        var body = Player.IsLocalPlayer ? null : Player.Transform.Object.Find<Body>();
        if (isSolid)
            body?.Enabled = true;
        Player.ToggleVehicleCollision(isSolid);
        Player.ToggleCollider(isSolid);
        Player.ToggleTriggerMarker(isSolid);
        if (body is null)
            return;

        Player.Ragdoll.SetActiveImpactDetector(isSolid && !Player.Ragdoll.Enabled);
        body.Enabled = isSolid;
    }
}
