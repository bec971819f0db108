using System.Numerics;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Fraction.Medic;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Extras;
using Quillon;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Health;

/// <summary>A medic runs to whoever has called, kneels down, helps, and walks off again.</summary>
public sealed class Ambulance(Errands errands, MedicCalls calls, FrameTasks tasks)
{
    private const double CallSeconds = 4, PartingSeconds = 2.5;
    private const float RunSpeed = 4, WalkSpeed = 1.5f; // metres a second
    private const float BesideMetres = 0.62f, LyingHips = 0.13f;

    /// <param name="helped">Called when the help has lasted long enough.</param>
    /// <param name="needed">Cancelled when the patient is up again, or gone.</param>
    public async Task SendAsync(WorldPlayer patient, float helpSeconds, Action helped, CancellationToken needed)
    {
        if (!await calls.OfferAsync(patient, needed).Quietly() || !await tasks.Delay(CallSeconds, needed).Quietly())
            return;

        var way = errands.FindWayTo(patient.Position - Vector3.UnitY * LyingHips);
        var body = way[^1];
        way = [.. way.TakeWhile(corner => Vector3.Distance(corner, body) > BesideMetres)];
        using var medic = errands.Call(way[0]);
        medic.Dress(Uniform.Medic);
        try
        {
            await medic.GoAsync([.. way, body + Vector3.Normalize(way[^1] - body) * BesideMetres], RunSpeed, needed);
            await medic.TurnToAsync(body, needed);
            medic.Body.ShowDoing("reanimation");
            await tasks.Delay(helpSeconds, needed);
            helped();
        }
        catch (OperationCanceledException)
        {
            // Somebody was faster.
        }

        medic.Body.ShowStanding();
        await tasks.Delay(PartingSeconds);
        var passed = way.Where(corner => Vector3.Distance(corner, body) >= Vector3.Distance(medic.Body.Position, body));
        await medic.GoAsync(passed.Reverse(), WalkSpeed, CancellationToken.None);
    }
}
