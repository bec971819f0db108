/*
 * Switches four audio snapshots on and off to suit the local player's situation. At intervals
 * Update works out the condition for each and hands it to Turn, which compares it with the set of
 * playing snapshots and calls the snapshot service only on a change. That set is the record of
 * what was started here, so Dispose uses it to stop whatever is left.
 */
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Physics;

namespace Korvane.Game.Core.SoundServices;

/// <summary>The world sounds otherwise behind the windows of a car, under water, to somebody who lies there wounded, and behind the menu.</summary>
public sealed class SituationSounds(IAudioSnapshotService snapshots, IVehicleInteractionService vehicles, ILocalPlayerProvider players,
    IViewService views, PhysicsWorld physics) : IUpdate, IDisposable
{
    private const float SecondsBetweenLooks = 0.1f;

    private static readonly QueryFilter Water = new(LayerMask.Of(Layers.Water)) { Triggers = true };

    private readonly MenuViewProvider _menu = views.GetViewProvider<MenuViewProvider>();
    private readonly SettingsViewProvider _settings = views.GetViewProvider<SettingsViewProvider>();
    private readonly HashSet<ESnapshot> _playing = [];
    /// <summary>
    /// One slot is enough, since only whether anything overlaps counts, not what or how much.
    /// </summary>
    private readonly Collider[] _around = new Collider[1];
    private float _toLook;

    public void Update(float delta)
    {
        _toLook -= delta;
        if (_toLook > 0)
            return;

        // Set afresh, not added to, so a long frame isn't made up for: after 0.35 s there is one
        // look, and the next is due 0.1 s later.
        _toLook = SecondsBetweenLooks;
        Turn(ESnapshot.Car, vehicles is { InVehicle: true, Vehicle: Car });
        Turn(ESnapshot.Dive, IsUnderWater());
        Turn(ESnapshot.Violin, players.Player is { SyncDataFromServer.IsKnocked: true });
        Turn(ESnapshot.Piano, _menu.IsReady && !_settings.IsReady); // who sets volumes wants to hear them
    }

    public void Dispose()
    {
        foreach (var snapshot in _playing)
            snapshots.StopParallel(snapshot, slowly: false);
        _playing.Clear();
    }

    private void Turn(ESnapshot snapshot, bool isOn)
    {
        // Add and Remove return true only if the set changes, so a condition that lasts for many
        // looks starts its snapshot once.
        if (isOn && _playing.Add(snapshot))
            snapshots.PlayParallel(snapshot);
        else if (!isOn && _playing.Remove(snapshot))
            snapshots.StopParallel(snapshot, slowly: true);
    }

    /// <summary>The head, that is: the ears stay with the camera, above.</summary>
    private bool IsUnderWater() => players.Player is { } player && physics.OverlapSphere(player.CameraTarget.Position, 0.05f, _around, Water) > 0;
}
