/*
 * Builds the controllers that choose a marker and show its button, giving each a sign of its own
 * but the displayer of its kind.
 */
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.ViewService;
using Quillon.Tasks;

namespace Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;

public sealed class InteractionButtonControllerFactory(
    IViewService views, CameraAngleSelector cameraAngleSelector, SceneManager scenes, MapSystem map, FrameTasks tasks, Clock clock)
{
    /// <summary>
    /// Made once and shared, so two controllers of the same kind would write to the same button.
    /// None has no entry, and Create throws for it.
    /// </summary>
    private readonly Dictionary<EInteractionController, IInteractionButtonDisplayer> _displayersMap = new()
    {
        [EInteractionController.Player] = new InteractionButtonDisplayer(views),
        [EInteractionController.Special] = new SpecialInteractionButtonDisplayer(views),
        [EInteractionController.Vehicle] = new VehicleInteractionButtonDisplayer(views),
    };

    /// <summary>
    /// The goal is passed as a function, so that a controller reads the current one whenever it
    /// chooses.
    /// </summary>
    public InteractionButtonController Create(EInteractionController controller, InteractionButtonControllerConfig config, Func<ITriggerMarker, bool> isOffered) => new(
        config, cameraAngleSelector, new SelectionMarkerService(config.SelectionMarkerConfig, scenes.Active),
        _displayersMap[controller], tasks, clock, isOffered, () => map.TaskGoal);
}
