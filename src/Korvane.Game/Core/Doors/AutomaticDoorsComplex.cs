/*
 * Keeps a set of the solid colliders inside the trigger and moves the child doors by it. The first
 * arrival opens them, and the last departure starts the timer, whose end closes them.
 */
using Korvane.Game.Infrastructure.Audio;
using Quillon.Physics;
using Timer = Korvane.Game.Infrastructure.Timer.Timer;

namespace Korvane.Game.Core.Doors;

/// <summary>Opens the doors below its object as long as somebody is in its trigger, and for a moment longer.</summary>
public sealed class AutomaticDoorsComplex(float openedPause) : Component
{
    private readonly HashSet<Collider> _obstacles = [];
    private readonly Timer _timer = new(openedPause);
    private List<AutomaticDoor> _doors = [];
    private Collider _volume = null!; // set when it is created
    private bool _isOpen;

    protected override void OnCreated()
    {
        _doors = Object.FindAllInChildren<AutomaticDoor>();
        _volume = Object.Get<Collider>();
        _volume.OverlapStarted += OnEntered;
        _volume.OverlapEnded += OnLeft;
        _timer.Elapsed += StartClose;
    }

    protected override void OnDestroyed()
    {
        _volume.OverlapStarted -= OnEntered;
        _volume.OverlapEnded -= OnLeft;
        _timer.Stop();
    }

    private void OnEntered(Overlap overlap)
    {
        if (overlap.Other.IsTrigger || !_obstacles.Add(overlap.Other))
            return;

        // Whoever comes back during the pause cancels the closing; _isOpen is still true then, so
        // Move returns without a second sound.
        _timer.Stop();
        Move(isOpen: true);
    }

    private void OnLeft(Overlap overlap)
    {
        // Triggers were never added, so Remove returns false for them and their leaving can't
        // start the timer.
        if (_obstacles.Remove(overlap.Other) && _obstacles.Count == 0)
            _timer.Start();
    }

    private void StartClose() => Move(isOpen: false);

    private void Move(bool isOpen)
    {
        if (isOpen == _isOpen)
            return;

        _isOpen = isOpen;
        _doors.ForEach(isOpen ? static door => door.Open() : static door => door.Close());
        Host.Audio?.PlayInstanceOnce("event:/Door/Sliding", Transform.Position);
    }
}
