namespace Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;

/// <summary>Shows a button with the icon of a class of markers.</summary>
public interface IInteractionButtonDisplayer
{
    /// <param name="offerKey">Words instead of those of the class.</param>
    void DisplayButton(bool isActive, Type? triggerType, string? offerKey = null);
}

/// <summary>Shows a button that always looks the same.</summary>
public interface IInputButtonDisplayer
{
    void DisplayButton(bool isActive);
}
