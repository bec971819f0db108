using Korvane.Game.Meta.NPC.Action;

namespace Korvane.Game.Meta.Fraction;

/// <summary>Takes whoever meets its needs into the faction.</summary>
public sealed record JoinFractionActionAsset(EFraction Code) : BaseNpcActionAsset;

/// <summary>Begins a member's working day, or ends it.</summary>
public sealed record ToggleShiftActionAsset(EFraction Code) : BaseNpcActionAsset;
