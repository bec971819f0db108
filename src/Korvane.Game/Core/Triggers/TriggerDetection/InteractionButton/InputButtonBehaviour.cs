using Korvane.Game.Core.Player;

namespace Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;

/// <summary>Buttons of the local player that need no choice between markers, such as the one for getting in.</summary>
public interface IInputButtonBehaviour : ILocalSystem
{
    ITriggerDetector TriggerDetector { get; }

    /// <summary>It is enabled already.</summary>
    InputButtonController InitializeController(Type markerType, IInputButtonDisplayer displayer);
}

/// <summary>On the player, above the detector.</summary>
public sealed class InputButtonBehaviour : Component, IInputButtonBehaviour
{
    public ITriggerDetector TriggerDetector => field ??= Object.FindInChildren<ITriggerDetector>(includeInactive: true)
        ?? throw new InvalidOperationException($"'{Object}' has no detector");

    public InputButtonController InitializeController(Type markerType, IInputButtonDisplayer displayer)
    {
        var controller = new InputButtonController(displayer, TriggerDetector.GetHandler(markerType));
        controller.Enable();
        return controller;
    }
}
