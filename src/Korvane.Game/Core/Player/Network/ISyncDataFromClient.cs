/*
 * Describes the state that a player's own machine decides, split into one interface per concern
 * and joined in ISyncDataFromClient, so that a system can depend on its own part alone. Many
 * values come with an event for their change; direction, speeds and the ground flag have none and
 * must be read when needed. MovementBehaviour does so: it turns the direction into speeds and
 * writes these back here.
 */
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.Parkour.Actions;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Weapon.System;
using VehicleState = Korvane.Game.Core.Player.States.VehicleState.VehicleState;

namespace Korvane.Game.Core.Player.Network;

/// <summary>What a player does, as decided on the player's own machine. Only the local player's may be written.</summary>
public interface ISyncDataFromClient : IAnimationSyncData, IScriptedAnimationSyncData, IVehicleStateSyncData,
    IWeaponSystemSyncData, ICarrySystemSyncData
{
    /// <summary>Where to, in the world; up to length 1.</summary>
    Vector3 MovementDirection { get; set; }

    /// <summary>Metres a second, like the other speeds.</summary>
    float ForwardSpeed { get; set; }

    /// <summary>
    /// Length of MovementDirection times the configured top speed, so a direction of length 0.5
    /// asks for half of it. ForwardSpeed moves towards this value by acceleration or deceleration.
    /// </summary>
    float DesiredForwardSpeed { get; set; }
    bool isJumpAvailable { get; set; }
    /// <summary>
    /// Negative means down. Gravity lowers it step by step in the air; on the ground it is held at
    /// a fixed configured value, a hit ceiling cuts it to 0 at most, and being attached resets it
    /// to 0.
    /// </summary>
    float VerticalSpeed { get; set; }
    EParkourType ParkourType { get; set; }
    /// <summary>
    /// Stops the fall only together with a character state that sticks to the ground.
    /// </summary>
    bool IsGrounded { get; set; }
    bool IsJumping { get; set; }
    bool IsSwimming { get; set; }
    byte MeleeCombatAnimationId { get; set; }

    /// <summary>−1, 0 or 1.</summary>
    int TurnDirection { get; set; }

    EActiveRagdollAnimation RagdollAnimation { get; set; }
    ESwimmingState SwimmingState { get; set; }
    bool IsMicrophoneEnabled { get; set; }

    event Action<byte>? MeleeCombatChanged;
    event Action<EActiveRagdollAnimation>? RagdollAnimationChanged;
    event Action<ESwimmingState>? SwimmingStateChanged;
}

public interface IAnimationSyncData
{
    EAnimationState AnimationState { get; set; }

    /// <summary>Old and new.</summary>
    event Action<EAnimationState, EAnimationState>? AnimationStateChanged;
}

public interface IScriptedAnimationSyncData
{
    /// <summary>Empty for none, like the other.</summary>
    string ScriptedAnimationId { get; set; }
    string AdditiveAnimationId { get; set; }

    event Action<string>? ScriptedAnimationChanged;
    event Action<string>? AdditiveAnimationChanged;
}

public interface IVehicleStateSyncData
{
    VehicleState.SyncData VehicleStateData { get; set; }

    event Action<VehicleState.SyncData>? VehicleStateChanged;
}

public interface IWeaponSystemSyncData
{
    bool IsObstacleDetected { get; set; }
    EWeaponAnimationStateType WeaponAnimationState { get; set; }

    event Action<bool>? ObstacleDetectedChanged;

    /// <summary>Old and new.</summary>
    event Action<EWeaponAnimationStateType, EWeaponAnimationStateType>? WeaponStateTypeChanged;
}

public interface ICarrySystemSyncData
{
    EItemState CarryItemState { get; set; }
    ECarryState CarryState { get; set; }

    event Action<EItemState>? ItemStateChanged;
    event Action<ECarryState>? CarryStateChanged;
}
