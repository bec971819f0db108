/*
 * Creates work for medics by letting residents fall ill near one who is on duty, by timer or by
 * console word. FallIll picks a place on a street and starts one of two detached stories: LieAsync
 * for somebody who has collapsed, WaitAsync for somebody who stands and waits for a pill. Both
 * open a call in MedicCalls and must remove its sender at the end, or it would stay on the medics'
 * list.
 */
using System.Numerics;
using Korvane.Game.Meta.Fraction.Medic;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Extras;
using Quillon;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Medic;

/// <summary>Whoever lives here falls ill now and then, while there are medics among the players who could come.</summary>
public sealed class Patients(MedicCalls calls, Casualties casualties, Errands errands, Travels travels, ConsoleWords words, FrameTasks tasks,
    RandomSource random, Clock time) : IScopeStart, IDisposable
{
    private const double SecondsBetween = 15, PatienceSeconds = 600, TreatmentSeconds = 60, ThanksSeconds = 2.5;
    private const int MostFree = 2;
    private const float Nearest = 90, Farthest = 320, WalkSpeed = 1.3f; // metres; metres a second

    private readonly CancellationTokenSource _end = new();

    public void OnScopeStart()
    {
        tasks.Every(SecondsBetween, () =>
        {
            // Calls that a medic has taken do not count, so new patients can still appear while
            // others are being helped.
            if (calls.FreeCount < MostFree && calls.OnDuty.FirstOrDefault() is { } medic)
                FallIll(medic, random.Chance(0.5f), random.Range(Nearest, Farthest));
        }, _end.Token);
        words.Add("patient", "patient urgent 40, patient ill 40: somebody calls for a medic so many metres away", call =>
            FallIll(call.Player, call.Text(0) == "urgent", (float)call.Number(1)));
    }

    public void Dispose() => _end.Cancel();

    private void FallIll(WorldPlayer near, bool isUrgent, float metres)
    {
        // A vector as long as the wanted distance, turned to a random side. FindStreet then picks
        // the place, so the final distance can differ from the one asked for.
        var way = Vector3.Transform(Vector3.UnitZ * metres, Rotations.FromEuler(0, random.Range(0f, 360), 0));
        var place = travels.FindStreet(near.Place + new Vector2(way.X, way.Z)) - Vector3.UnitY * Travels.AboveKerb;
        tasks.Detach(isUrgent ? LieAsync(place) : WaitAsync(place));
    }

    private async Task LieAsync(Vector3 place)
    {
        MedicCall? call = null;
        // The last callback uses call!, so it relies on the one before it having run and opened
        // the call.
        await casualties.CollapseAsync(errands.Call(place), PatienceSeconds, person => call = calls.Open(person, isEmergency: true), () => call!.RemoveSender());
    }

    /// <summary>On their feet, until a medic has come and has given them something.</summary>
    private async Task WaitAsync(Vector3 place)
    {
        using var patient = errands.Call(place, random.Range(0f, 360));
        patient.Body.ShowDoing("facepalm");
        var (call, end, treatment) = (calls.Open(patient.Person, isEmergency: false), time.RealTime + PatienceSeconds, patient.Person.Visit<Treatment>());
        treatment.IsAwaited = true;
        // Three ways out: the call has lost its sender, the pill was given, or 600 seconds have
        // passed. The patient then stays treatable for up to 60 seconds more, so a medic who is
        // just arriving can still help.
        await tasks.Until(() => call.Sender is null || !treatment.IsAwaited || time.RealTime > end);
        call.RemoveSender();
        patient.Body.ShowDoing("wave");
        end = time.RealTime + TreatmentSeconds;
        await tasks.Until(() => !treatment.IsAwaited || time.RealTime > end);
        patient.Body.ShowDoing(treatment.IsAwaited ? "shrug" : "thumbs_up");
        // Nobody can give a pill to a patient who is walking off, because IsIll reads this flag.
        treatment.IsAwaited = false;
        await tasks.Delay(ThanksSeconds);
        await patient.GoAsync(errands.FindWayTo(patient.Body.Position).Reverse(), WalkSpeed, CancellationToken.None);
    }
}
