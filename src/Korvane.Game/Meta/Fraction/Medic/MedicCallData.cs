namespace Korvane.Game.Meta.Fraction.Medic;

/// <summary>Known by its sender; assigned is the name of the medic who has taken it.</summary>
public readonly record struct MedicCallData(
    bool IsEmergency, int Distance, string? Assigned, uint SenderId, string? Sender, bool IsAssigned, Vector3 Position);
