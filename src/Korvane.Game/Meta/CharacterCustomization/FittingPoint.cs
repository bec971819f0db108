namespace Korvane.Game.Meta.CharacterCustomization;

/// <summary>Where people stand in a room while they try things on, facing the camera.</summary>
public sealed class FittingPoint : Component;
