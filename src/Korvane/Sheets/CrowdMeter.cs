/*
 * Compares the cost of frames with two crowds of sixty who walk on the same spots. Print clears
 * the scene, lays a floor, sets up a camera and has Gather build both crowds, switched off.
 * Measure then switches on one crowd at a time, so the other never adds to its costs. The rounds
 * alternate between the two, so a change in the machine's speed falls on both.
 */
using Korvane.Content.People;
using Korvane.Content.People.Clips;
using Korvane.Measuring;
using Korvane.Showing;
using Quillon;
using Quillon.Animation;
using Quillon.Rendering;

namespace Korvane.Sheets;

/// <summary>What it costs that everybody wears something else: the same crowd, dressed alike and each in clothes of their own, in turn.</summary>
internal sealed class CrowdMeter(Display display)
{
    private const int People = 60, Columns = 10, Rounds = 4;

    public void Print(int frames)
    {
        var floor = new MeshBuilder();
        floor.Box(new(-60, -1, -10), new(60, 0, 110));
        var (place, eye) = (new GameObject("Place"), new GameObject("Eye"));
        place.Add(new MeshRenderer(floor.ToMesh("Floor"), new Material("Floor") { BaseColor = Color.FromHex("8F8A82") }));
        eye.Transform.LocalPosition = new(0, 1.7f, 0);
        eye.Add(new Camera());
        place.Add(eye);
        // The new place joins the scene only after this loop, and so stays switched on.
        foreach (var other in display.Host.Scenes.Active.Roots.ToArray())
            other.Active = false;
        display.Host.Scenes.Active.Add(place);

        var meshes = new PersonMeshes();
        // Only the numbers 0 and 1 occur here, one man and one woman, each asked for thirty times.
        // The other crowd has a number for each person.
        var alike = Gather(meshes, static i => Crowd.Stranger((uint)(i % 2), isWoman: i % 2 == 1));
        var different = Gather(meshes, static i => Crowd.Stranger((uint)i, isWoman: i % 2 == 1));
        Console.WriteLine($"{People} people dressed alike | each in clothes of their own, {Rounds} times in turn");
        // Five passes for four printed rounds, as round 0 only warms up.
        for (var round = 0; round <= Rounds; round++)
        {
            var (same, own) = (Measure(alike, frames), Measure(different, frames));
            if (round > 0) // in the first one all clothes are written out
            {
                Console.WriteLine($"  all cores {same.Drawn.Work:0} | {own.Drawn.Work:0} ms a frame, " +
                    $"without the driver {same.Muted.Median:0.00} | {own.Muted.Median:0.00} ms, {same.Muted.Calls} | {own.Muted.Calls} calls");
            }
        }
    }

    /// <summary>Processor time, since other programs hardly disturb it.</summary>
    private (FrameCosts Drawn, FrameCosts Muted) Measure(GameObject crowd, int frames)
    {
        crowd.Active = true;
        // This frame passes before the meter exists, so what switching the crowd on brings with it
        // isn't measured.
        display.Frame(0.1);
        var meter = new FrameMeter(display);
        // Drawn frames are capped at eight, while those without drawing run for the full number.
        var costs = (meter.Measure(Math.Min(frames, 8)), meter.Measure(frames, isDrawn: false));
        crowd.Active = false;
        return costs;
    }

    private GameObject Gather(PersonMeshes meshes, Func<int, PersonLook> lookOf)
    {
        var (crowd, dressed) = (new GameObject("Crowd") { Active = false }, new Dictionary<PersonLook, PersonMesh>());
        for (var i = 0; i < People; i++)
        {
            var look = lookOf(i);
            // Dress runs only for a look not met before, and people with equal looks share its
            // mesh.
            if (!dressed.TryGetValue(look, out var mesh))
                dressed[look] = mesh = meshes.Dress(look);
            var person = PersonBuilder.Build(look, mesh, display.Host.Time, i);
            // Rows grow wider with distance, as the view does: the first stands 3.5 m away and
            // reaches 3.6 m to each side, the sixth 18.5 m away and 10.35 m.
            person.Transform.LocalPosition = new((i % Columns - (Columns - 1) / 2f) * (0.8f + i / Columns * 0.3f), 0, 3.5f + i / Columns * 3);
            // The turn lies between 150 and 209 degrees, scattered around facing the camera:
            // person 1 gets 167, person 4 gets 158. The start of the walk is spread in a like way,
            // so they don't step in time.
            person.Transform.LocalEuler = new(0, 150 + i * 17 % 60, 0);
            person.Get<SkeletonAnimator>().Base.Play(new ClipMotion((look.IsWoman ? ClipBook.Women : ClipBook.Men)["walk"]) { Start = i * 0.13f % 1 });
            crowd.Add(person);
        }

        display.Host.Scenes.Active.Add(crowd);
        return crowd;
    }
}
