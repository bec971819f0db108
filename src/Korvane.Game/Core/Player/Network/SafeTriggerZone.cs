using Korvane.Game.Core.Triggers.TriggerZones;

namespace Korvane.Game.Core.Player.Network;

/// <summary>Tells that the player is where nobody can be hurt.</summary>
public sealed class SafeTriggerZone : TriggerZone;
