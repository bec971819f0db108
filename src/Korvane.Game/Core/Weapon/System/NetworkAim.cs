/*
 * Carries the pitch from the owning client to the others, where it ends in the AimPitch of the
 * body's WeaponState.
 */
using Korvane.Game.Core.Weapon.Animation;
using Quillon.Network;

namespace Korvane.Game.Core.Weapon.System;

/// <summary>Tells the others how high a player aims.</summary>
public sealed partial class NetworkAim : NetworkComponent
{
    private const sbyte Steepest = 80;

    public NetworkAim() => SyncDirection = SyncDirection.ClientToServer;

    /// <summary>Degrees below the horizon.</summary>
    [SyncVar(nameof(OnPitchChanged), Check = nameof(CheckPitch))] public partial sbyte Pitch { get; set; }

    protected override void OnStartClient() => OnPitchChanged(0, Pitch);

    /// <summary>
    /// Keeps the pitch within 80 degrees either way: 95 becomes 80.
    /// </summary>
    private static sbyte CheckPitch(sbyte pitch) => Math.Clamp(pitch, (sbyte)-Steepest, Steepest);

    private void OnPitchChanged(sbyte old, sbyte pitch)
    {
        // The local body is where the pitch comes from; writing it back would replace it with the
        // rounded one.
        if (!IsLocalPlayer && Object.Find<WeaponState>() is { } body)
            body.AimPitch = pitch;
    }
}
