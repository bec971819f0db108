using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Tasks;

namespace Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;

/// <summary>
/// Selects the marker nearest to the middle of the picture, and shows the button and the sign that belong to it. When it
/// is stopped, the choice and its button stay as they are.
/// </summary>
public sealed class InteractionButtonController(
    InteractionButtonControllerConfig config,
    CameraAngleSelector cameraAngleSelector,
    ISelectionMarkerService selectionMarkerService,
    IInteractionButtonDisplayer displayer,
    FrameTasks tasks,
    Clock clock,
    Func<ITriggerMarker, bool>? isOffered = null,
    Func<Vector3?>? findTaskGoal = null) : IDisposable
{
    private const float Hold = 3, PeopleFirst = 6, TaskFirst = 6, DoorFirst = 60, DoorLast = -25, PassingLast = -180; // degrees
    private const float Doormat = 1.2f, AsNear = 0.3f; // metres around a door's place; by which a door must be nearer than a person
    private const float AtGoal = 2; // metres; a task leads to the place before somebody

    private const double HabitSeconds = 0.3; // nobody reads a button that changes as they press

    private ITriggerGroupHandler? _triggerGroupHandler; // null until it has a detector
    private Transform? _visitor; // likewise
    private CancellationTokenSource? _cts; // null while it is stopped
    private Type? _currentType; // of the marker whose button is shown
    private string? _currentOffer; // likewise
    private ITriggerMarker? _before; // was selected until then
    private double _changed;

    public ITriggerMarker? Selected { get; private set; }

    /// <summary>What a press acts on: for a moment still what the button said before, if that is in reach.</summary>
    public ITriggerMarker? Meant => _before is { } before && clock.ScaledTime < _changed + HabitSeconds
        && isOffered?.Invoke(before) != false && _triggerGroupHandler!.GetDetectedTriggersMap().Values.Contains(before) ? before : Selected;

    public void Start()
    {
        if (_triggerGroupHandler is null)
            return;

        Stop();
        _triggerGroupHandler.DetectedChanged += SelectAtOnce;
        _cts = new();
        tasks.Detach(SelectAgainAndAgainAsync(_cts.Token));
        if (Selected is { } marker)
            selectionMarkerService.TryShow(marker.Transform, marker.GetType());
    }

    public void Stop()
    {
        _cts = _cts.CancelToNull();
        _triggerGroupHandler?.DetectedChanged -= SelectAtOnce;
        selectionMarkerService.Hide();
        if (Selected is { } marker && marker.GetType() == _currentType)
            Toggle(_currentType, marker.OfferKey); // which may lead back now
    }

    /// <summary>Changes what a press acts on, and nothing that is seen.</summary>
    public void SetSelectedMarker(ITriggerMarker? marker) => (Selected, _before) = (marker, null);

    public void SetTriggerDetector(ITriggerDetector detector)
    {
        _triggerGroupHandler?.Dispose();
        _visitor = detector.Transform;
        _triggerGroupHandler = detector.CreateGroupHandler(config.TriggerTypes);
        if (_cts is not null)
            _triggerGroupHandler.DetectedChanged += SelectAtOnce;
    }

    public void Dispose()
    {
        _cts = _cts.CancelToNull();
        Toggle(null);
        _triggerGroupHandler?.Dispose();
        selectionMarkerService.Dispose();
    }

    private async Task SelectAgainAndAgainAsync(CancellationToken token)
    {
        do
            Select();
        while (await tasks.Delay(config.UpdateStateCooldown, token).Quietly());
    }

    private void SelectAtOnce()
    {
        if (_cts is not null && cameraAngleSelector.IsActive)
            Select();
    }

    private void Select()
    {
        var marker = FindNearestToView();
        if (marker is null)
        {
            if (_currentType is null)
                return;

            Toggle(null);
            selectionMarkerService.Hide();
            Selected = null;
            return;
        }

        var (type, offer) = (marker.GetType(), marker.OfferKey);
        if (type == _currentType && marker == Selected && offer == _currentOffer)
            return;

        Toggle(type, offer);
        selectionMarkerService.TryShow(marker.Transform, type);
        if (marker != Selected)
            (Selected, _before, _changed) = (marker, Selected, clock.ScaledTime);
    }

    /// <summary>
    /// Of equally near ones the first, of a door and a person before it the person, and of two neighbours the one to whom a task leads.
    /// What is selected stays until something else lies clearly nearer to the middle, since the choice would flicker.
    /// </summary>
    private ITriggerMarker? FindNearestToView()
    {
        var markers = _triggerGroupHandler!.GetDetectedTriggersMap();
        var (toSomebody, angleToSomebody, angleToThing) = (float.MaxValue, float.MaxValue, float.MaxValue);
        foreach (var (_, marker) in markers)
        {
            if (marker is { IsSomebody: true, IsPassing: false })
            {
                toSomebody = Math.Min(toSomebody, GetDistanceTo(marker));
                if (isOffered?.Invoke(marker) != false)
                    angleToSomebody = Math.Min(angleToSomebody, GetAngleTo(marker));
            }
            else if (marker.IsOnGround || (!marker.IsPassing && IsAtGoal(marker)))
            {
                angleToThing = Math.Min(angleToThing, GetAngleTo(marker));
            }
        }

        var (nearest, smallest) = ((ITriggerMarker?)null, float.MaxValue);
        foreach (var (_, marker) in markers)
        {
            if (isOffered?.Invoke(marker) == false)
                continue;

            var angle = GetAngleTo(marker);
            var isLookedPast = angleToThing < angle || (marker.IsDoor && angleToSomebody < angle);
            angle -= marker switch
            {
                { IsPassing: true } => PassingLast,
                { IsSomebody: true } => PeopleFirst,
                { IsDoor: true } => GetLeadOfDoor(GetDistanceTo(marker), toSomebody, isLookedPast),
                { IsRing: true } => Math.Max(GetLeadOfDoor(GetDistanceTo(marker), toSomebody, isLookedPast), 0),
                _ => 0,
            };
            if (angle < smallest)
                (nearest, smallest) = (marker, angle);
        }

        return nearest;
    }

    /// <summary>
    /// Its mat reaches up to whoever stands beside it: there one wants to talk, and on its middle to go in, unless one looks at them
    /// or at something on the ground.
    /// </summary>
    private static float GetLeadOfDoor(float distance, float toSomebody, bool isLookedPast) =>
        distance + AsNear > toSomebody ? DoorLast : distance < Doormat && !isLookedPast ? DoorFirst : 0;

    private float GetAngleTo(ITriggerMarker marker) =>
        cameraAngleSelector.GetAngleTo(marker.Middle) - (marker == Selected ? Hold : 0) - (IsAtGoal(marker) ? TaskFirst : 0);

    private bool IsAtGoal(ITriggerMarker marker) => findTaskGoal?.Invoke() is { } goal && Vector3.Distance(marker.Position, goal) < AtGoal;

    private float GetDistanceTo(ITriggerMarker marker) => (marker.Position - _visitor!.Position).X0Z().Length();

    private void Toggle(Type? type, string? offerKey = null)
    {
        displayer.DisplayButton(type is not null, type, offerKey);
        (_currentType, _currentOffer) = (type, offerKey);
    }
}
