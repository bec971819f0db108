using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.LocalWorld.Traffic;
using Quillon;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Inhabitants.Extras;

/// <summary>Whoever came for an errand takes blows, shots and cars like those on the street, and then goes on.</summary>
internal sealed class Mishaps
{
    private readonly Inhabitant _body;
    private readonly FrameTasks _tasks;
    private readonly Clock _time;
    private readonly Roadway? _roadway;
    private Beating? _beating; // null while nothing has happened

    /// <param name="roadway">Null where no car comes.</param>
    public Mishaps(Resident who, Inhabitant body, FrameTasks tasks, Clock time, Roadway? roadway)
    {
        (_body, _tasks, _time, _roadway) = (body, tasks, time, roadway);
        (who.Struck, who.Startled) = (Take, Startle);
        if (roadway is not null)
            tasks.Detach(MindCarsAsync(who, roadway));
    }

    /// <summary>Reels, or lies there.</summary>
    public bool IsBeaten => _beating is not null;

    private bool IsGone => _body.Networked.Object.IsDestroyed;

    private void Take(NetworkHitData hit)
    {
        _body.ShowHit(hit);
        Strike(isHeavy: hit.HitType == EHitType.Firearm);
    }

    /// <summary>Starts back, and says what there is to say. Whoever runs to somebody runs on.</summary>
    private void Startle()
    {
        const float Hurry = 2; // metres a second
        if (_body.Networked.Object.Get<SyncDataFromClient>().ForwardSpeed < Hurry)
            TryReel();
    }

    private void Strike(bool isHeavy)
    {
        TryReel();
        _beating?.Strike(isHeavy);
    }

    /// <summary>Whoever is led, lies or sits stays so.</summary>
    private void TryReel()
    {
        if (!IsBeaten && !_body.IsSeated && !_body.Networked.Object.Get<SyncDataFromServer>().IsHandcuffed
            && _body.Networked.Object.Get<SyncDataFromClient>().AnimationState is not (EAnimationState.Vehicle or EAnimationState.Ragdoll))
            _tasks.Detach(ReelAsync(_beating = new()));
    }

    private async Task ReelAsync(Beating beating)
    {
        _body.IsPaused = true;
        for (var seen = new Inhabitant(_body.Networked); !IsGone && beating.GoOn(seen, _time.Delta, _roadway?.VehicleWithin(0, _body.Place));)
            await _tasks.NextFrame();
        _beating = null;
        if (!IsGone)
            _body.IsPaused = false;
    }

    private async Task MindCarsAsync(Resident who, Roadway roadway)
    {
        for (; !IsGone; await _tasks.NextFrame())
        {
            foreach (var (shape, velocity) in roadway.Moving)
            {
                if (velocity.Length() > Manners.HurtingSpeed && shape.IsWithin(Steering.Shoulders, _body.Place) && who.Struck == Take)
                    Strike(isHeavy: true);
            }
        }
    }
}
