namespace Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;

/// <summary>Shows a button with the icon of a class of markers.</summary>
public interface IInteractionButtonDisplayer
{
    void DisplayButton(bool isActive, Type? triggerType);
}

/// <summary>Shows a button that always looks the same.</summary>
public interface IInputButtonDisplayer
{
    void DisplayButton(bool isActive);
}
