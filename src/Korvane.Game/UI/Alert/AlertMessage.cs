namespace Korvane.Game.UI.Alert;

/// <summary>Publish one to show an alert of the game's list.</summary>
public readonly record struct AlertMessage(string AlertId);
