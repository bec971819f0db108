namespace Korvane.Game.Core.Player.Network;

/// <summary>One blow, shot or cure. The order of the fields is protocol.</summary>
/// <param name="Instigator">Network id of who did it, 0 for nobody.</param>
/// <param name="Receiver">Network id of whom it met.</param>
/// <param name="Amount">What a client asks to take away; the server answers with the change, which is negative.</param>
/// <param name="Direction">Of a blow: from the receiver to where it came from. Of a shot: the way it flew.</param>
public readonly record struct NetworkHitData(
    uint Instigator, uint Receiver, EHitAction HitAction, EHitType HitType, int Amount, Vector3 Point, Vector3 Direction);

/// <summary>Sent over the network, hence the fixed numbers.</summary>
public enum EHitAction : byte
{
    None = 0,
    Damage = 1,
    Heal = 2,
}

/// <summary>Sent over the network, hence the fixed numbers.</summary>
public enum EHitType
{
    None = 0,
    Melee = 1,
    Firearm = 2,
    Environment = 3,
    Hunger = 4,
}
