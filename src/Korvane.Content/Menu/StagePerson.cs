using System.Numerics;
using Korvane.Content.People;
using Korvane.Content.People.Clips;
using Korvane.Content.People.Players;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Menu;

/// <summary>Somebody who stands for a mirror: each new look is put on within a moment, and a drag turns the person.</summary>
public sealed class StagePerson(PlayerWardrobe wardrobe) : Component, IUpdate
{
    private const float DegreesPerPixel = 1.5f;
    private const float TurnSeconds = 0.12f;
    private const float CosineOfSide = 0.82f;

    private static readonly ClipBook[] Clips = [new(isWoman: false), new(isWoman: true)];

    private PersonLook? _wanted; // both are null while nobody stands there
    private PersonLook? _worn;
    private bool _isDressing;
    private GameObject? _person;
    private Playback? _standing;
    private float _turn;
    private float _turnSpeed;
    private float _shownTurn;

    public bool IsComplete => _wanted == _worn;

    /// <summary>The weight stays on one leg, or a face that somebody chooses would move away under their eyes.</summary>
    public bool StandsStill
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Breathe();
        }
    }

    public void Wear(PersonLook? look)
    {
        _wanted = look;
        if (IsOn && !_isDressing)
            DressAsync().Forget();
    }

    public void Turn(float pixels) => _turn -= pixels * DegreesPerPixel;

    public void Update(float delta)
    {
        _shownTurn = Smooth.Damp(_shownTurn, _turn, ref _turnSpeed, TurnSeconds, delta);
        _person?.Transform.LocalEuler = new(0, _shownTurn, 0);
    }

    protected override void OnEnabled() => Wear(_wanted);

    /// <summary>One look after the other; those that were changed meanwhile are left out.</summary>
    private async Task DressAsync()
    {
        _isDressing = true;
        while (_wanted != _worn && !IsDestroyed)
        {
            var look = _wanted;
            var person = look is null
                ? null
                : PersonBuilder.Build(look, await wardrobe.DressAsync(look, isBeforeMirror: true), Host.Time, interest: FindMirror);
            if (IsDestroyed)
                return;

            _person?.Destroy();
            (_person, _worn) = (person, look);
            if (person is not null)
                Stand(person);
        }

        _isDressing = false;
    }

    /// <summary>Whoever shows their side to it looks ahead, or nobody would see the profile.</summary>
    private Vector3? FindMirror()
    {
        if (_person is null || Host.Get<RenderWorld>().MainCamera is not { } camera)
            return null;

        var way = camera.Transform.Position - _person.Transform.Position;
        return Vector3.Dot(Vector3.Normalize(way with { Y = 0 }), _person.Transform.Forward) > CosineOfSide ? camera.Transform.Position : null;
    }

    private void Stand(GameObject person)
    {
        person.Transform.LocalEuler = new(0, _shownTurn, 0);
        Object.Add(person);
        Breathe();
    }

    private void Breathe()
    {
        if (_person is null)
            return;

        var breath = _standing?.Time ?? 0; // goes on where the last look was
        _standing = _person.Get<SkeletonAnimator>().Base.Play(new ClipMotion(Clips[_worn!.IsWoman ? 1 : 0][StandsStill ? "idle_still" : "idle"]));
        _standing.Time = breath;
    }
}
