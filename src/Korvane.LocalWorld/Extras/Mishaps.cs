/*
 * Lets somebody on an errand reel from blows, shots and passing cars, and then go on. The
 * constructor hooks into the resident's Struck and, given a roadway, starts a watch on cars that
 * lasts until the body is gone. Both lead to Strike, which begins a Beating or adds to the one
 * under way. ReelAsync plays it out frame by frame while the body is paused, and clears the shared
 * field at its end.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Traffic;
using Quillon;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Extras;

/// <summary>Whoever came for an errand takes blows, shots and cars like those on the street, and then goes on.</summary>
internal sealed class Mishaps
{
    private readonly Inhabitant _body;
    private readonly FrameTasks _tasks;
    private readonly Clock _time;
    private Beating? _beating; // null while nothing has happened

    /// <param name="roadway">Null where no car comes.</param>
    public Mishaps(Resident who, Inhabitant body, FrameTasks tasks, Clock time, Roadway? roadway)
    {
        (_body, _tasks, _time) = (body, tasks, time);
        who.Struck = Take;
        if (roadway is not null)
            tasks.Detach(MindCarsAsync(who, roadway));
    }

    /// <summary>Reels, or lies there.</summary>
    public bool IsBeaten => _beating is not null;

    private bool IsGone => _body.Networked.Object.IsDestroyed;

    private void Take(NetworkHitData hit)
    {
        _body.ShowHit(hit);
        // Only firearms strike heavily here; other hits are light. Cars count as heavy in
        // MindCarsAsync.
        Strike(isHeavy: hit.HitType == EHitType.Firearm);
    }

    private void Strike(bool isHeavy)
    {
        if (!IsBeaten)
        {
            // Whoever is led, lies or sits stays so.
            if (_body.IsSeated || _body.Networked.Object.Get<SyncDataFromServer>().IsHandcuffed
                || _body.Networked.Object.Get<SyncDataFromClient>().AnimationState is EAnimationState.Vehicle or EAnimationState.Ragdoll)
                return;

            // The field is filled before ReelAsync is called, so further strikes join this beating
            // instead of starting a second loop.
            _tasks.Detach(ReelAsync(_beating = new()));
        }

        _beating!.Strike(isHeavy);
    }

    private async Task ReelAsync(Beating beating)
    {
        _body.IsPaused = true;
        // Whether the body is gone is asked first in each round, so a destroyed one isn't moved
        // any more.
        for (var seen = new Inhabitant(_body.Networked); !IsGone && beating.GoOn(seen, _time.Delta);)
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
                // Cars count only while Struck still leads to this object; once another handler is
                // set there, the watch goes on without striking.
                if (velocity.Length() > Manners.HurtingSpeed && shape.IsWithin(Steering.Shoulders, _body.Place) && who.Struck == Take)
                    Strike(isHeavy: true);
            }
        }
    }
}
